/*
 * Checks the balance of the shipped levels by having them played automatically, once per level
 * number. A session is driven by a bot, by an order read from a text file, or left alone, and the
 * result is held against the FullTime of the level's settings. Trials takes the place of the
 * session where waiting is measured.
 */
#include "engine/assets/Archive.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/drive/Trials.h"
#include "tests/play/GameFixture.h"

namespace {

// Each level of the game, as it is shipped.
class LevelsTest : public GameFixture, public testing::WithParamInterface<int> {
protected:
    // The order file is named after the level number, so parameter 7 reads 7.txt.
    static Drive::Order ReadGoodOrder() {
        return Drive::Order::Read(GAME_ORDERS "/" + std::to_string(GetParam()) + ".txt");
    }
    const auto& Settings() {
        return Get<Game::Managers::LevelSettingsManager::LevelSettingsManager>().GetLevelSettings();
    }
};

TEST_P(LevelsTest, IsWonByABotThatDoesNotPlan) {
    Begin();
    Drive::LevelPlay play(Session(), GetParam());
    const auto outcome = play.Watch(static_cast<float>(Settings().FullTime));
    EXPECT_TRUE(outcome.isWon) << "after " << outcome.seconds << " s";
}

TEST_P(LevelsTest, GivesItsStarToAGoodOrder) {
    Begin();
    Drive::LevelPlay play(Session(), GetParam());
    const auto outcome = play.Play(ReadGoodOrder(), static_cast<float>(Settings().FullTime));
    EXPECT_TRUE(outcome.isWon);
    EXPECT_TRUE(outcome.hasStar) << "after " << outcome.seconds << " s";
    EXPECT_EQ(outcome.missed, 0) << "a finger did not reach what it tapped";
}

TEST_P(LevelsTest, GivesBackLessTimeThanGatheringTakes) {
    Drive::Trials trials(GAME_CONTENT, GetParam(), 1);
    const auto good = trials.Run({{.order = ReadGoodOrder()}}).front();
    // The waiting is measured on this run, so a lost one ends the test here.
    ASSERT_TRUE(good.outcome.isWon) << good.problem;
    EXPECT_LT(Drive::MeasureWaiting(trials, good), 0.75f);
}

TEST_P(LevelsTest, IsLostByWhoeverDoesNothing) {
    Begin();
    Drive::LevelPlay play(Session(), GetParam());
    // Five seconds past the end, so that the loss has happened; the window then tells a loss from
    // a level still running.
    EXPECT_FALSE(play.Wait(static_cast<float>(Settings().FullTime) + 5).isWon);
    auto* windows = Get<Game::UI::GameWindowManagerMirror>().GetManager();
    EXPECT_TRUE(windows->GetWindow<Game::UI::FailPromoWindow>().IsShowing()) << "the time has not run out";
}

int CountLevels() {
    const auto list = Engine::Archive(GAME_CONTENT "/empty").Read("levels/list.json");
    return Drive::Json::parse(list)["Count"];
}

// Range leaves out its end: a Count of 3 gives the levels 0, 1 and 2.
INSTANTIATE_TEST_SUITE_P(All, LevelsTest, testing::Range(0, CountLevels()));

}  // namespace
