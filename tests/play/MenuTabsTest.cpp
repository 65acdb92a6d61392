/*
 * Leads a player through the pages of the menu, by swipes, by buttons and by the game itself when
 * his energy runs out. Swipe plays a whole gesture and waits for the strip to come to rest; Strip
 * and OpenPage then tell where it stands and which page counts as open. The later tests look at
 * the energy storage and at which window goes first when the player comes back from a level.
 */
#include "game/core/flow/GameManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabWindow.h"
#include "tests/play/GameFixture.h"

namespace {

class MenuTabsTest : public GameFixture {
protected:
    void BeginWith(int width) {
        auto options = Options();
        options.launch.width = width;
        options.launch.height = 1920;
        BeginInMenu(options);
        // A fresh save has to stay on its page. Level 2 and its signal, sent below, open the
        // others for the swipes that follow.
        Swipe(-400);
        EXPECT_EQ(OpenPage(), "HomeTab") << "who is new sees no other page";
        Session().Execute({"level", "2"});
        Root().Signals().Fire(Game::Managers::LevelSettingsManager::LevelSettingsUpdatedSignal{2});
    }
    // The finger's way in pixels.
    void Swipe(float way) {
        // A negative way draws the finger to the left and brings the next page. The last 60 frames
        // let the strip slide home before anybody measures it.
        Session().Press({500, 300});
        Session().Step(2);
        Session().Move({500 + way, 300});
        Session().Step(2);
        Session().Release();
        Session().Step(60);
    }
    void GoToFirstPage() {
        // Swipes beyond the first page change nothing, so five of them lead there from wherever
        // the strip stands.
        for (int i = 0; i < 5; ++i) Swipe(400);
    }
    float Strip() { return Session().Find("Tabs")->GetTransform().Position().x; }
    std::string OpenPage() {
        // Names are joined, so two pages showing at once give a string that equals neither name,
        // and the comparison fails.
        std::string open;
        for (auto* tab : Session().Find("Tabs")->FindAll<Game::UI::TabWindow>(false)) {
            if (tab->IsShowing()) open += tab->GetObject().Name();
        }
        return open;
    }
};

TEST_F(MenuTabsTest, SwipesLeadFromPageToPageAndNotBeyond) {
    BeginWith(1081);
    EXPECT_EQ(OpenPage(), "HomeTab");
    GoToFirstPage();
    std::vector<float> rests{Strip()};
    for (int i = 0; i < 2; ++i) {
        Swipe(-400);
        rests.push_back(Strip());
    }
    // The first page rests at half the width in whole pixels, 1081 / 2 = 540, and each further one
    // a full width to the left: 540 - 1081 = -541, then -1622. The odd width would reveal rests at
    // half pixels.
    EXPECT_EQ(rests, (std::vector<float>{540, -541, -1622}));
    for (int i = 0; i < 3; ++i) Swipe(-400);
    EXPECT_EQ(OpenPage(), "LeadersTab");
    Swipe(100);
    EXPECT_EQ(OpenPage(), "LeadersTab") << "that was too short";
}

TEST_F(MenuTabsTest, ThePageStaysInViewWhenTheScreenChanges) {
    BeginWith(1080);
    GoToFirstPage();
    Swipe(-400);
    const auto page = OpenPage();
    Session().Execute({"resize", "600", "900"});
    Session().Step(60);
    // The second page rests one new width left of the new middle, at -300. A strip that kept its
    // old place would stand between pages.
    EXPECT_FLOAT_EQ(Strip(), 300 - 600);
    EXPECT_EQ(OpenPage(), page);
}

TEST_F(MenuTabsTest, WhoRunsOutOfEnergyIsLedToTheStorageOnce) {
    BeginInMenu();
    Session().Execute({"level", "2"});
    auto& energy = Get<Game::Managers::EnergyManager::EnergyManager>();
    auto& game = Get<Game::Managers::GameManager::GameManager>();
    for (const bool isFirstTime : {true, false}) {
        PressPlay();
        Await(GameState::PreGameplay);
        while (energy.HasEnergy()) energy.SpendEnergy();
        game.ChangeState(GameState::Menu);
        Settle();
        EXPECT_EQ(Session().Find("MenuTutorialWindow") != nullptr, isFirstTime);
        // The second round ends the test here, after showing that the lesson does not come again.
        if (!isFirstTime) return;
        TapIn("MenuTutorialWindow", "Touch");
        Session().Step(60);
        EXPECT_EQ(OpenPage(), "EnergyStorageWindow");
        // Gives back enough for one game, as the next round has to get into a level again before
        // it can run dry.
        energy.RestoreEnergy(energy.EnergyPerGame());
        Tap("HomeButton");
        Session().Step(60);
    }
}

TEST_F(MenuTabsTest, AnEmptyStorageSaysSoAndCountsNothing) {
    BeginWith(1080);
    auto& storage = Get<Game::Managers::EnergyStorageManager::EnergyStorageManager>();
    const auto* explanation = Session().Find("EnergyStorageWindow")->FindChild("Content/Empty");
    const auto* badge = Session().Find("EnergyStorageButton")->FindChild("Badge");
    // This is a copy, because ConsumeEnergy changes the stored list while the loop is running.
    const auto parcels = *storage.GetStoredEnergy();
    for (auto& parcel : parcels) {
        EXPECT_FALSE(explanation->IsActiveSelf());
        EXPECT_TRUE(badge->IsActiveSelf());
        storage.ConsumeEnergy(parcel.Id);
    }
    EXPECT_TRUE(explanation->IsActiveSelf());
    EXPECT_FALSE(badge->IsActiveSelf());
}

// He missed a star in the level before the one that unlocks a booster.
TEST_F(MenuTabsTest, ALessonDoesNotOpenOverAGift) {
    BeginInMenu();
    Session().Execute({"level", "4"});
    PressPlay();
    Await(GameState::PreGameplay);
    Session().Execute({"level", "5"});
    Get<Game::Managers::LevelCompletedManager::LevelCompletedManager>().LevelCompleted(4, false, true);
    auto& game = Get<Game::Managers::GameManager::GameManager>();
    // The states are set by hand, so the level need not be played to its end. On the way back to
    // the menu the gift has to go before the lesson.
    game.ChangeState(GameState::Victory);
    game.ChangeState(GameState::Menu);
    Settle();
    EXPECT_TRUE(Session().Find("UnlockBoosterWindow"));
    EXPECT_FALSE(Session().Find("MenuTutorialWindow"));
}

}  // namespace
