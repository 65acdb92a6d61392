/*
 * Checks what chests hold and at which levels they come, against a running game that has reached
 * the menu. The first test builds its own chest manager over a small table whose draws have one
 * possible outcome, but with the session's real services, so the level set in the save decides
 * what is drawn. The second drives the session's own chest target through won levels.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "game/level/Bonuses.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rewards/chests/LevelChestTarget.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "tests/play/GameFixture.h"

namespace {

using namespace Game::Managers::ChestManager;
using Game::Managers::DailyRewardsManager::EDay;
using testing::ElementsAre;
using Type = ChestSetItemType;

constexpr ChestSetItem consolation{30, Type::Coin, 100};

class ChestsTest : public GameFixture {
protected:
    ChestsTest() {
        Begin();
        Await(GameState::Menu);
    }
    Game::Managers::SaveManager::ISaveStorage& Save() {
        return *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    }
    void WinLevel(int level) {
        Get<Game::Managers::LevelCompletedManager::LevelCompletedManager>().LevelCompleted(level, false,
                                                                                           false);
    }
};

TEST_F(ChestsTest, AreDrawnFromTheirTables) {
    const ChestSet coins{{{7, Type::Coin, 1}}}, hammer{{{1, Type::Hammer, 1}}}, nothing{};
    // The entry with -5 must not be drawn, so this set has to give the two of LifeInfinity.
    const ChestSet either{{{1, Type::Coin, -5}, {2, Type::LifeInfinity, 3}}};
    const auto table = std::make_shared<ChestSetSettings>();
    table->LevelChestSets = {{{coins}}, {{coins, hammer}}, {{nothing, either, coins}}};
    // The ad chests get a fourth, empty entry, which makes their cycle four long while the level
    // chests have three.
    table->AdChestSets = table->LevelChestSets;
    table->AdChestSets.push_back({});
    table->RewardDaySets[1] = {hammer};
    table->RewardDaySets[2] = {coins, coins};
    const Engine::Asset<ChestSetSettings> asset(table);
    const ChestSettings settings{asset, asset, asset};
    const ChestManager chests(
        settings, Get<Game::Level::IBonusManager>(), Get<Game::Managers::BoosterManager::BoosterManager>(),
        Get<Game::Managers::SaveManager::ISaveManager>(),
        Get<Game::Managers::RemoteSettingsManager::RemoteSettingsManager>(), Get<Engine::Random>());

    const ChestSetItem seven{7, Type::Coin, 1}, oneHammer{1, Type::Hammer, 1};
    const ChestSetItem infinity{2, Type::LifeInfinity, 3};
    Save().SetCurrentLevel(0);
    EXPECT_THAT(chests.GetLevelChest(1), ElementsAre(seven, ChestSetItem{15, Type::Coin, 100}))
        << "he has no use for a hammer yet";
    // The sole item of this day is the hammer, which is of no use at level 0, so the 30 coins
    // stand in for the whole reward.
    EXPECT_THAT(chests.GetDailyReward(EDay::Day2), ElementsAre(consolation));
    Save().SetCurrentLevel(20);
    EXPECT_THAT(chests.GetLevelChest(1), ElementsAre(seven, oneHammer));
    // Number 7 is past the three entries and takes the last. Its first set is empty and adds no
    // item, so two items come out of three sets.
    EXPECT_THAT(chests.GetLevelChest(7), ElementsAre(infinity, seven)) << "the last one repeats";
    // With four entries, 5 wraps round to 5 - 4 = 1, the coins and the hammer. Number 3 is the
    // empty entry.
    EXPECT_THAT(chests.GetAdChest(5), ElementsAre(seven, oneHammer)) << "they come in turn";
    EXPECT_THAT(chests.GetAdChest(3), ElementsAre(consolation));
    EXPECT_THAT(chests.GetStarChest(0), ElementsAre());
    EXPECT_THAT(chests.GetDailyReward(EDay::Day3), ElementsAre(seven, seven));
}

TEST_F(ChestsTest, LevelChestsComeAtTheirLevels) {
    auto& target = Get<LevelChestTarget>();
    // The count of completed levels is one above the index that WinLevel takes: 4 completed means
    // winning index 3, which makes the chest of level 5 due.
    const auto takeAt = [&](int completed, int expected) {
        WinLevel(completed - 1);
        EXPECT_EQ(target.GetNextAviableLevel(), expected);
        EXPECT_TRUE(target.IsNeedToBeOpened());
        target.SetOpened();
        EXPECT_FALSE(target.IsNeedToBeOpened());
    };
    WinLevel(2);
    EXPECT_EQ(target.GetNextAviableLevel(), 5);
    EXPECT_FALSE(target.IsNeedToBeOpened());
    takeAt(4, 5);
    EXPECT_EQ(target.GetNextAviableLevel(), 10);
    // The chests from 10 on were never opened. After 45 levels the one of 40 is offered, not the
    // one of 10, and opening it moves the target to 50.
    takeAt(45, 40);
    EXPECT_EQ(target.GetNextAviableLevel(), 50) << "those that he passed are gone";
}

}  // namespace
