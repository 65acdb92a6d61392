/*
 * Takes what the menu gives, from chests and the daily gift to stored energy and lives, and
 * compares the managers and the save before and after. The fixture brings each test to a settled
 * menu with twenty levels behind the player. Tests then open a window, tap or call OnGetClick
 * directly, and step through the animations. Kill goes on with a copy of the data as it stands,
 * which shows whether a reward was written at once or only after its animation. Others check that
 * a second tap, a fading window or a full store gives nothing more.
 */
#include "engine/scene/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/GameAccessManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/level/IBonus.h"
#include "game/menu/rate/RateStarButton.h"
#include "game/menu/rate/RateWindow.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/RateSettings.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rewards/chests/LevelChestTarget.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/GameVersion.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/shop/daily/UiDailyRewardMainWindow.h"
#include "game/shop/storages/EnergyStorageWindow.h"
#include "game/shop/storages/LifeStorageWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabsManager.h"
#include "tests/play/GameFixture.h"

namespace Game::Managers {
namespace {

// Where the menu gives something. The player has won twenty levels and belongs to group A.
class RewardWindowsTest : public GameFixture {
protected:
    RewardWindowsTest() {
        auto options = Options();
        Begin(options);
        Await(GameState::Menu);
        Save().SetLevelGroup(VersionManager::GameLevelGroup::A);
        // Levels count from zero here, so 19 is the twentieth.
        Get<LevelCompletedManager::LevelCompletedManager>().LevelCompleted(19, false, false);
        Save().SetCurrentLevel(20);
        // For the next run.
        Save().SetIsTutorialAlreadyVisible("tutorial.daily_rewards_1");
        Settle();
    }
    SaveManager::ISaveStorage& Save() { return *Get<SaveManager::ISaveManager>().GetActiveStorage(); }
    Game::UI::MenuWindowManager& Windows() { return *Get<Game::UI::MenuWindowManagerMirror>().GetManager(); }
    int Coins() { return Get<CoinManager::CoinManager>().GetCount(); }
    int Hammers() {
        return Get<BonusManager::BonusManager>()
            .GetBonus(BonusManager::BonusType::MultifunctionalHammer)
            .Settings()
            .CountBonus;
    }
    // The number of frames to run after the reward is taken. A caller passes fewer to look while
    // the coins are still flying.
    template <class Chest>
    void Take(int framesLater = 90);
    void OpenTodaysGift() {
        Windows().Show<Game::UI::UiDailyRewardMainWindow>();
        Session().Step(30);
        TapIn("DailyRewardMainWindow", "Panel/Get");
        Session().Step(30);
        Tap("OpenButton");
        Session().Step(240);
    }
    // The game is killed right now, and started again.
    void Kill() {
        auto options = Options();
        // Copies while the game is still running, so the new run knows only what has been written
        // by now; a later write goes to the old folder. One call per test: without an overwrite
        // option, copying onto files that exist throws.
        std::filesystem::copy(options.launch.data, _killed.Path(), std::filesystem::copy_options::recursive);
        options.launch.data = _killed.Path();
        Begin(options);
        Await(GameState::Menu);
    }

private:
    TestSupport::TemporaryFolder _killed;
};

TEST_F(RewardWindowsTest, ADoubledChestIsThePlayersWithThePress) {
    // The second one holds 25 coins, a booster and a hammer.
    Save().IncreaseCurrentLevelChestNumber();
    const int coins = Coins(), hammers = Hammers();
    Windows().Show<Game::UI::ChestLevelWindow>();
    Session().Step(30);
    Tap("OpenButton");
    Session().Step(240);
    // Doubling plays an ad first, and Finish below is the button that ends it.
    TapIn("ChestLevelWindow", "Double/Double");
    Session().Step(240);
    Tap("Finish");
    Session().Step(240);
    TapIn("ChestLevelWindow", "Normal/Get");
    // A second take right after the tap must add nothing.
    Windows().GetWindow<Game::UI::ChestLevelWindow>().OnGetClick();
    // Twice the chest: 2 * 25 = 50 coins and 2 * 1 = 2 hammers.
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_EQ(Hammers(), hammers + 2);
    // No frame is stepped in between, so the reward must have been saved with the press and not
    // when its coins land.
    Kill();
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_EQ(Hammers(), hammers + 2);
    // One step was made by hand at the top and one by taking the chest, so 2. A press counted
    // twice would give 3.
    EXPECT_EQ(Save().GetCurrentLevelChestNumber(), 2);
    EXPECT_EQ(Get<ChestManager::LevelChestTarget>().GetNextAviableLevel(), 20)
        << "he has taken that of level 5";
}

// A window can still be touched while it fades.
TEST_F(RewardWindowsTest, AChestThatIsGoingNeitherOpensNorShowsAnAd) {
    Windows().Show<Game::UI::ChestSuperAdWindow>();
    Session().Step(30);
    TapIn("ChestSuperAdWindow", "Safe/Close");
    // The window has been closed but still fades, and an opened chest would bring up a ChestItem.
    TapIn("ChestSuperAdWindow", "OpenButton");
    Session().Step(120);
    EXPECT_FALSE(Session().Find("ChestItem"));

    Windows().Show<Game::UI::ChestLevelWindow>();
    Session().Step(30);
    TapIn("ChestLevelWindow", "OpenButton");
    Session().Step(240);
    TapIn("ChestLevelWindow", "Double/Get");
    // The reward was just taken as it is, so doubling comes too late. If an ad had started, its
    // Finish button would be found.
    TapIn("ChestLevelWindow", "Double/Double");
    Session().Step(30);
    EXPECT_FALSE(Session().Find("Finish"));
}

TEST_F(RewardWindowsTest, AdsFillASuperChestOnce) {
    const int needed = Get<ChestManager::ChestManager>().GetSuperAdChestCount();
    // Exactly as many watched ads as the chest asks for, so taking it once has to use them all up.
    for (int i = 0; i < needed; ++i) Save().IncreaseRewardedAdWatchesCount();
    Get<ABTestManager::ABTestManager>().ToggleTest("SuperAdChest", true);
    Session().Step(30);
    TapIn("SuperAdChest", "OpenChest");
    Session().Step(30);
    TapIn("ChestSuperAdWindow", "OpenButton");
    Session().Step(240);
    TapIn("ChestSuperAdWindow", "Double/Get");
    Session().Step(60);
    // The chest in the menu is closed again, so the same ads cannot fill it twice.
    EXPECT_FALSE(Session().Find("SuperAdChest")->FindChild("OpenChest")->IsActive());
}

TEST_F(RewardWindowsTest, AStarChestTakesTheStars) {
    auto& stars = Get<StarManager::StarManager>();
    stars.Increase(12);
    Windows().Show<Game::UI::ChestStarWindow>();
    Tap("OpenButton");
    Session().Step(240);
    // Opening costs nothing yet. The stars go when the content is taken, 12 - 10 = 2, and the two
    // above the price are kept.
    EXPECT_EQ(stars.GetCount(), 12);
    Windows().GetWindow<Game::UI::ChestStarWindow>().OnGetClick();
    EXPECT_EQ(stars.GetCount(), 2);
}

// Taken by the bot, so to speak.
template <class Chest>
void RewardWindowsTest::Take(int framesLater) {
    Windows().Show<Chest>();
    Session().Step(10);
    // Calls the handler directly and skips the opening, for which the other tests wait 240 frames.
    Windows().GetWindow<Chest>().OnGetClick();
    Session().Step(framesLater);
}

TEST_F(RewardWindowsTest, AStarIsDarkUntilItIsGiven) {
    // The star is built from a small template, so the test rests on the button and its image and
    // not on the rating window around them.
    auto& menu = *Session().Find("Canvas");
    auto& star = menu.GetWorld().Instantiate(*Engine::ObjectTemplate::Parse(R"({"name": "Star",
        "components": [{"type": "RectTransform"}, {"type": "UiImage"}, {"type": "Button"},
            {"type": "RateStarButton", "StarButton": "", "ActiveImage": "Light"}],
        "children": [{"name": "Light", "components": [{"type": "RectTransform"}, {"type": "UiImage"}]}]})",
                                                                            "star"),
                                             {.parent = &menu});
    auto& light = *star.FindChild("Light")->Find<Engine::UiImage>();
    // No frame has run since the star was made, so it has to be dark from the very start and never
    // flash.
    EXPECT_FALSE(light.IsEnabled());
    star.Find<Game::UI::RateStarButton>()->Activate();
    EXPECT_TRUE(light.IsEnabled());
}

TEST_F(RewardWindowsTest, APlayerIsAskedForARatingOnceADay) {
    const auto isAsked = [&] { return Windows().GetWindow<Game::UI::RateWindow>().IsShowing(); };
    Take<Game::UI::ChestStarWindow>();
    EXPECT_FALSE(isAsked()) << "it begins with a level chest";
    // Looks after 40 frames, when it is too early for the question. With the 50 below it comes to
    // 90, the usual wait of Take, so the star chest before had as much time to bring the question.
    Take<Game::UI::ChestLevelWindow>(40);
    EXPECT_FALSE(isAsked()) << "his coins are still flying";
    Session().Step(50);
    EXPECT_TRUE(isAsked());
    Windows().Hide<Game::UI::RateWindow>();
    Session().Step(30);
    Take<Game::UI::ChestStarWindow>();
    EXPECT_FALSE(isAsked());
    const auto asked = Save().GetRateManagerSettings();
    // Moves the last question back by one day, 86400 seconds. The settings are changed through the
    // pointer, without a setter. Now a star chest is enough to be asked again.
    asked->LastTime -= 86400;
    Take<Game::UI::ChestStarWindow>();
    EXPECT_TRUE(isAsked());
}

TEST_F(RewardWindowsTest, TodaysGiftIsTakenOnce) {
    const int coins = Coins();
    OpenTodaysGift();
    TapIn("DailyRewardWindow", "Normal/Get");
    // Right after the tap again: the coins, the step to the second day and the closed gift must
    // all be saved by then.
    Kill();
    auto& daily = Get<DailyRewardsManager::DailyRewardsManager>();
    EXPECT_EQ(Coins(), coins + 10);
    EXPECT_EQ(daily.GetDay(), DailyRewardsManager::EDay::Day2);
    EXPECT_FALSE(daily.IsOpen());
}

TEST_F(RewardWindowsTest, ADoubleTapOnAGiftStartsNothingBehindIt) {
    Save().SetIsTutorialAlreadyVisible("tutorial.daily_rewards_2");
    OpenTodaysGift();
    // On the button, and on "Play" behind it.
    const Engine::Vec2 place(135, 380);
    // The second tap comes 10 frames later, when the window may be going already and the button
    // behind it could catch the finger.
    Session().Tap(place);
    Session().Step(10);
    Session().Tap(place);
    Session().Step(60);
    EXPECT_FALSE(Get<DailyRewardsManager::DailyRewardsManager>().IsOpen()) << "it was taken";
    // An open window here would mean that the second tap had reached the menu.
    EXPECT_FALSE(Windows().IsShowingWindow());
}

TEST_F(RewardWindowsTest, AParcelIsOnlyTakenByWhoNeedsIt) {
    auto& energy = Get<EnergyManager::EnergyManager>();
    auto& storage = Get<EnergyStorageManager::EnergyStorageManager>();
    Windows().GetTabsManager().Show<Game::UI::EnergyStorageWindow>();
    Session().Step(60);
    // A reference, so the checks further down see the rows as they are then and not as they were
    // at first.
    auto& rows = Windows().GetTabsManager().GetWindow<Game::UI::EnergyStorageWindow>().GetItems();
    ASSERT_EQ(rows.size(), 5);
    // Looks up the front row anew with each call, because the rows change after a parcel is taken.
    const auto take = [&] { Tap(rows.front()->GetObject().FindChild("Receive")->Path()); };
    take();
    EXPECT_EQ(storage.GetStoredEnergy()->size(), 5) << "he has all he can hold";
    Session().Step(30);
    TapIn("GenericErrorWindow", "Panel/Ok");
    Session().Step(30);
    // Makes room, so that the same tap which was refused before is now accepted.
    energy.SpendEnergy();
    energy.SpendEnergy();
    take();
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    // Five parcels less the one taken leave 4 of 10 places filled.
    EXPECT_EQ(Session().Find("Count")->Find<Engine::Label>()->GetText(), "4/10");
    // While the row still folds away, it is needed again.
    Session().Step(5);
    Root().Signals().Fire(EnergyStorageManager::PushEnergyToStorageSignal{"new", {}, {}, 5});
    Session().Step(60);
    // The taken row was still folding when the new parcel claimed it. If the fold ran to its end
    // regardless, that row would be switched off, though 4 + 1 = 5 rows are needed.
    for (auto* row : rows) EXPECT_TRUE(row->GetObject().IsActive());
    EXPECT_EQ(rows.size(), 5);
    EXPECT_EQ(rows.front()->GetLifeId(), "new");
}

TEST_F(RewardWindowsTest, WhoPaysWithLivesStoresLives) {
    // The player pays with energy until this call, so it has to come before lives are stored and
    // lost.
    Get<GameAccessManager::GameAccessManager>().ChangeGameAccess();
    for (const char* id : {"a", "b"}) {
        Root().Signals().Fire(LifeStorageManager::PushLifeToStorageSignal{id, {}, {}});
    }
    // One life is missing and two are stored. A single Receive fills him up, and 2 - 1 = 1 stays
    // on the shelf.
    Get<LifesManager::LifesManager>().LoseLife();
    Windows().GetTabsManager().Show<Game::UI::LifeStorageWindow>();
    Session().Step(60);
    Tap("Receive");
    EXPECT_TRUE(Get<LifesManager::LifesManager>().IsFull());
    EXPECT_EQ(Session()
                  .Find("LifeStorageWindow")
                  ->FindChild("Content/Shelf/Count")
                  ->Find<Engine::Label>()
                  ->GetText(),
              "1/10");
}

}  // namespace
}  // namespace Game::Managers
