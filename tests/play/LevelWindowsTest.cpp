/*
 * Walks through the windows around a level as a player does: briefing, energy shop, offer of more
 * time, pause and exit, defeat, victory and ads. The tests tap buttons by name or place, step
 * frames while windows open and close, and then compare game state, wallets, saved values and
 * reports. Many of them first set coins, clock or game state directly to reach the window in
 * question. The order of taps matters, because a window lying on top keeps those below from being
 * used.
 */
#include <chrono>
#include <thread>

#include "engine/net/Reachability.h"
#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiInput.h"
#include "game/core/GameAccessManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/market/CurrencyManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/level/ILevelTime.h"
#include "game/levelwindows/FailWindow.h"
#include "game/levelwindows/RestartWindow.h"
#include "game/levelwindows/WinWindow.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"

namespace {

using Game::Managers::CoinManager::CoinManager;
using Game::Managers::EnergyManager::EnergyManager;

// The windows that a player meets around a level.
class LevelWindowsTest : public GameFixture {
protected:
    void GoToMenu() {
        auto options = Options();
        // Lets a test put its own server in place of the usual one. It has to do so before
        // GoToMenu or Play, as the address is handed over when the game starts.
        options.launch.packServer = _packServer;
        BeginInMenu(options);
    }
    void Play() {
        GoToMenu();
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 300));
        Await(GameState::Gameplay);
    }
    // Finds a window of the level through the mirror, whose manager belongs to the game scene. It
    // can be used only while that scene is loaded.
    template <class Window>
    Window& InLevel() {
        return Get<Game::UI::GameWindowManagerMirror>().GetManager()->GetWindow<Window>();
    }
    Game::Level::ILevelTime& Time() {
        return Session()
            .Find("GameSceneContext")
            ->Find<Engine::Context>()
            ->GetContainer()
            .Resolve<Game::Level::ILevelTime>();
    }
    // Players can only see an ad to its end.
    void SkipAd() {
        // The button that skips an ad is hidden from players. It is switched on here and given one
        // frame before it is tapped.
        Session().Find("LocalAds")->FindChild("Ad/Panel/OtherEnds")->SetActive(true);
        Session().Step(1);
        TapIn("LocalAds", "Ad/Panel/OtherEnds/Skip");
    }
    void SetCoins(int count) {
        auto& coins = Get<CoinManager>();
        // Wallets are changed by a difference, which may be negative: from 120 coins to 50 this
        // adds -70.
        coins.Increase(count - coins.GetCount(), true);
    }
    Game::Managers::SaveManager::ISaveStorage& Save() {
        return *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    }
    bool WaitForNetwork() {
        Session().GetApplication().Services().Resolve<Engine::ReachabilityMonitor>().Override(
            Engine::Reachability::LocalArea);
        auto& network = Get<Game::Managers::NetworkManager::INetworkManager>();
        // The answer comes over a real connection, which stepped frames do not speed up. Each
        // round therefore sleeps a millisecond of real time as well, and after 2000 rounds the
        // wait is given up.
        for (int i = 0; i < 2000 && !network.IsNetworkAviability(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Session().Step(1);
        }
        return network.IsNetworkAviability();
    }
    // What was last reported by that name.
    Drive::Json Report(const std::string& event) {
        Drive::Json found;
        for (auto& record : ReportsTo("Engine")) {
            if (record["event"] == event) found = record["parameters"];
        }
        return found;
    }
    bool IsPaused() { return Get<Game::Managers::GameManager::GamePauseManager>().IsPaused(); }

    std::string _packServer = Options().launch.packServer;
};

TEST_F(LevelWindowsTest, ALevelCostsEnergyOnceAndOnlyIfThereIsSome) {
    GoToMenu();
    auto& energy = Get<EnergyManager>();
    PressPlay();
    // A second tap on the same button while the level is already starting. The energy falls from
    // 50 to 45, so only one of the two is paid for.
    Session().Tap("Play");
    Await(GameState::PreGameplay);
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
    Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Menu);
    Settle();
    while (energy.HasEnergy()) energy.SpendEnergy();
    // Without energy the tap opens the shop, and the game remains in the menu.
    PressPlay();
    Session().Step(60);
    EXPECT_EQ(State(), GameState::Menu);
    EXPECT_EQ(energy.GetCurrentEnergy(), 0);
    // Exactly the price, so the purchase has to leave nothing in the wallet and fill the energy up
    // to 50.
    SetCoins(50);
    TapIn("BuyEnergyWindow", "Panel/Restore");
    Session().Step(90);
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    EXPECT_EQ(Save().GetCoinCount(-1), 0);
    EXPECT_FALSE(Session().Find("BuyEnergyWindow"));
}

TEST_F(LevelWindowsTest, WhoStillOrdersInTheLastSecondNeitherPaysNorGivesUp) {
    Play();
    SetCoins(500);
    // Buying comes first because the level goes on after it and can run out of time once more.
    // Closing ends the level.
    for (const char* button : {"Normal/Buy", "Close"}) {
        Time().SetTimeToZero();
        ASSERT_TRUE(Session().StepUntil([&] { return Session().Find("FailPromoWindow"); }, 5));
        auto& window = *Session().Find("FailPromoWindow");
        Session().Step(1);
        // Tapped by place, because the player means the map beneath and only happens to hit the
        // button.
        auto place = Engine::UiInput::CenterOf(
            *window.FindChild(std::string("Panel/") + button)->Find<Engine::RectTransform>());
        // The layout and the session count y from opposite edges of the screen.
        place.y = 480 - place.y;
        // He hurries, and his eyes are on the map.
        for (int i = 0; i < 4; ++i) {
            Session().Tap(place);
            Session().Step(10);
        }
        EXPECT_EQ(Get<CoinManager>().GetCount(), 500) << button;
        EXPECT_EQ(State(), GameState::Gameplay) << button;
        EXPECT_TRUE(IsPaused()) << button;
        Session().Step(20);
        Session().Tap(place);
        Session().Step(120);
        EXPECT_FALSE(Session().Find("FailPromoWindow")) << button << ": who has seen it is obeyed";
        // Restores what the purchase has taken, so the second round can expect 500 again.
        SetCoins(500);
    }
    EXPECT_EQ(State(), GameState::GameOver);
}

TEST_F(LevelWindowsTest, MoreTimeBecomesDearerUntilTheCoinsAreSpent) {
    Play();
    SetCoins(500);
    // The coins left after each purchase: the first costs 100 and the second the remaining 400, so
    // the third cannot be paid.
    for (int left : {400, 0}) {
        Time().SetTimeToZero();
        Session().Step(200);
        EXPECT_TRUE(IsPaused());
        Tap("Buy");
        Session().Step(120);
        EXPECT_EQ(Save().GetCoinCount(-1), left);
        EXPECT_GT(Time().GetRestTime(), 25);
        EXPECT_FALSE(IsPaused());
    }
    Time().SetTimeToZero();
    Session().Step(200);
    const int rest = Time().GetRestTime();
    Tap("Buy");
    Session().Step(60);
    // Coming from the offer, a lack of coins leads to a popup and then to the market. Neither may
    // change the coins or the clock, and closing them has to lead back to the offer.
    EXPECT_TRUE(Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericPopupWindow>().IsShowing());
    EXPECT_EQ(Get<CoinManager>().GetCount(), 0);
    EXPECT_EQ(Time().GetRestTime(), rest);
    TapIn("GenericPopupWindow", "Panel/Ok");
    Session().Step(30);
    TapIn("PremiumMarketWindow", "Panel/Close");
    Session().Step(30);
    EXPECT_TRUE(IsPaused()) << "the offer is still open";
    TapIn("FailPromoWindow", "Panel/Close");
    Await(GameState::GameOver);
    const auto report = Report("level_losed");
    EXPECT_EQ(report["level_number"], 1);
    // Only the two paid extensions count, not the third try.
    EXPECT_EQ(report["boosts_extra_time_used"], 2);
    EXPECT_EQ(report["closeness"], 0);
}

TEST_F(LevelWindowsTest, WhoLeavesIsAskedAndMayTryAgain) {
    Play();
    for (auto* answer : {"No", "Yes"}) {
        Tap("PauseButton");
        Session().Step(30);
        Tap("Exit");
        Session().Step(30);
        TapIn("ExitSimpleWindow", std::string("Panel/") + answer);
        Session().Step(30);
        // Paused after either answer: "No" leads back to the pause window and "Yes" on to the
        // briefing.
        EXPECT_TRUE(IsPaused());
        // Compares as std::string, since two char pointers would be compared by address. The tap
        // closes the pause window, so the next round can begin with PauseButton again.
        if (answer == std::string("No")) Tap("Pause");
        Session().Step(30);
    }
    TapIn("LevelBriefingWindow", "Panel/Play");
    Await(GameState::PreGameplay);
    // The level is paid for twice, 50 - 5 - 5, as trying again is a new start.
    EXPECT_EQ(Get<EnergyManager>().GetCurrentEnergy(), 40);
}

// No level has these windows yet.
TEST_F(LevelWindowsTest, ALostLevelCanEndWithAWindowOfItsOwn) {
    Play();
    auto& place = *Session().Find("GameSceneContext")->FindChild("Canvas/Windows");
    // Builds an object with a context of its own and two installers that bring in the missing
    // windows, and hangs it below the scene's windows. It has to exist before either of them is
    // shown.
    place.GetWorld().Instantiate(*Engine::ObjectTemplate::Parse(R"({"name": "Ends", "components": [
            {"type": "RectTransform"}, {"type": "Context"},
            {"type": "FailWindowInstaller", "FailWindow": "templates/FailWindow"},
            {"type": "RestartWindowInstaller", "RestartWindow": "templates/RestartWindow"}],
        "children": [{"name": "Canvas", "components": [{"type": "RectTransform"}], "children": [
            {"name": "Windows", "components": [{"type": "RectTransform", "size": [1080, 1920]}]}]}]})",
                                                                "ends"),
                                 {.parent = &place});
    Session().Execute({"lose"});
    Await(GameState::GameOver);
    auto& windows = *Get<Game::UI::GameWindowManagerMirror>().GetManager();
    windows.Show<Game::UI::FailWindow>();
    Session().Step(30);
    windows.Hide<Game::UI::FailWindow>();
    windows.Show<Game::UI::RestartWindow>();
    Session().Step(30);
    // Read just before the tap, since the first start has already cost energy. Replaying has to
    // charge the price of one more game at once and go straight to loading.
    const int energy = Get<EnergyManager>().GetCurrentEnergy();
    TapIn("RestartWindow", "Panel/Replay");
    EXPECT_EQ(State(), GameState::LevelLoading);
    EXPECT_EQ(Get<EnergyManager>().GetCurrentEnergy(), energy - Get<EnergyManager>().EnergyPerGame());
}

TEST_F(LevelWindowsTest, WhoPaysWithLivesSeesAHeartBreakWhenHeLeaves) {
    GoToMenu();
    // Switches the price of a level from energy to lives. That the energy is still 50 after the
    // start shows it.
    Get<Game::Managers::GameAccessManager::GameAccessManager>().ChangeGameAccess();
    auto& lifes = Get<Game::Managers::LifesManager::LifesManager>();
    // Leaves three lives. The hearts are counted from zero, so Heart2 is the last one lit and
    // Heart3 is dark.
    lifes.LoseLife();
    lifes.LoseLife();
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Session().Tap(Engine::Vec2(135, 300));
    Await(GameState::Gameplay);
    EXPECT_EQ(Get<EnergyManager>().GetCurrentEnergy(), 50);
    Tap("PauseButton");
    Session().Step(30);
    Tap("Exit");
    Session().Step(30);
    auto isLit = [this](const std::string& heart) {
        auto& picture =
            *Session().Find("ExitWindow")->FindChild("Panel/Hearts/" + heart)->Find<Engine::UiImage>();
        // A heart can be dark in two ways, switched off or faded out completely, so both are
        // asked.
        return picture.IsEnabled() && picture.GetAlpha() > 0;
    };
    EXPECT_TRUE(isLit("Heart2"));
    EXPECT_FALSE(isLit("Heart3"));
    TapIn("ExitWindow", "Panel/Yes");
    // The heart is already gone here, but the briefing has to wait until the breaking has been
    // seen.
    Session().Step(62);
    EXPECT_FALSE(isLit("Heart2"));
    EXPECT_FALSE(Session().Find("LevelBriefingWindow")) << "it still breaks";
    Session().Step(60);
    // The heart was only shown breaking. The life itself is taken when the player closes the
    // briefing and returns to the menu, not while he may still try again.
    EXPECT_EQ(lifes.CurrentLifesCount(), 3);
    TapIn("LevelBriefingWindow", "Panel/Close");
    Await(GameState::Menu);
    EXPECT_EQ(lifes.CurrentLifesCount(), 2);
}

TEST_F(LevelWindowsTest, DoubledCoinsAreSavedBeforeTheyAreCounted) {
    TestSupport::HttpServer server;
    server.Serve(GAME_PACK_SERVER);
    // Has to be set before Play, which starts the game with this address.
    _packServer = server.Url();
    Play();
    ASSERT_TRUE(WaitForNetwork()) << "without one there is no such offer";
    auto& windows = *Get<Game::UI::GameWindowManagerMirror>().GetManager();
    // Goes to the victory without meeting the goals, so the window can be shown with chosen
    // numbers. The coins are set afterwards to have a known start.
    Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Victory);
    SetCoins(10);
    auto& window = InLevel<Game::UI::WinWindow>();
    windows.Show<Game::UI::WinWindow>({true, 7, 3});
    Session().Step(30);
    // Tapped through the session, because this tap is expected to have no effect. The button works
    // only after AllowMovingForward.
    Session().Tap("Continue");
    EXPECT_EQ(State(), GameState::Victory) << "the coins are still on their way";
    window.AllowMovingForward();
    Session().Step(30);
    TapIn("WinWindow", "Panel/Buttons/Double/Double");
    Session().Step(10);
    SkipAd();
    // The 10 coins plus the 7 that the window was shown with, and no frame is stepped after the
    // ad. Closing the game while the coins are still being counted must not lose them.
    EXPECT_EQ(Save().GetCoinCount(0), 17);
    // Too early again, as the coins are being counted. After another 60 frames the same button
    // leads to the menu.
    Session().Tap("Continue");
    Session().Step(5);
    EXPECT_EQ(State(), GameState::Victory);
    Session().Step(60);
    Tap("Continue");
    Await(GameState::Menu);
    const auto report = Report("level_won");
    // The space at the end is part of the key, here and below. Without it the value is not found.
    EXPECT_EQ(report["currency_added "], 7);
    EXPECT_EQ(report["ad_double_reward "], "yes");
}

TEST_F(LevelWindowsTest, WhatStoresChargeIsComparedInDollars) {
    GoToMenu();
    using Game::Managers::CurrencyManager::CurrencyType;
    auto& currencies = Get<Game::Managers::CurrencyManager::CurrencyManager>();
    // The tolerance leaves room for moving rates: 190 roubles may be worth 1.5 to 2.5 dollars,
    // which is about 127 to 76 roubles for one.
    EXPECT_NEAR(currencies.GetValue(CurrencyType::RUB, 190), 2, 0.5);
    // Without a known rate the amount is returned as it is.
    EXPECT_EQ(currencies.GetValue(CurrencyType::EEK, 7), 7) << "nobody knows its rate any more";
}

TEST_F(LevelWindowsTest, AGivenBoosterCanBeTakenIntoALevelThatIsPlayedAgain) {
    GoToMenu();
    using namespace Game::Managers::BoosterManager;
    auto& shoe = Get<BoosterManager>().GetBooster(BoosterType::Acceleration);
    const int unlockLevel = shoe.BalanceSettings().UnlockLevel;
    // Marks the level as one that is played again, the case in which a booster might wrongly stay
    // locked or be opened too soon.
    Save().SetTypeLevel(Game::Managers::LevelSettingsManager::ELevelType::Previous);
    const auto stateAt = [&](int currentLevel) {
        Save().SetCurrentLevel(currentLevel);
        auto& menu = *Get<Game::UI::MenuWindowManagerMirror>().GetManager();
        menu.Show<Game::UI::BriefingWindow>();
        Session().Step(30);
        const auto slots =
            menu.GetWindow<Game::UI::BriefingWindow>().GetObject().FindAll<Game::UI::UIBoosterSlot>(true);
        // In the second call the window is still open from the first, so the slots are told to
        // look at the changed level again.
        for (auto* slot : slots) slot->UpdateState();
        // The result of the search is used unchecked, so the briefing must have a slot for this
        // booster.
        return (*std::ranges::find(slots, shoe.Settings().Type, &Game::UI::UIBoosterSlot::GetBoosterType))
            ->GetState();
    };
    shoe.Settings().CountBooster = 3;
    // Owning three does not open the slot below the unlock level. The first saved level at which
    // it opens is equal to that number.
    EXPECT_EQ(stateAt(unlockLevel - 1), Game::UI::UIBoosterSlot::EState::Lock);
    EXPECT_EQ(stateAt(unlockLevel), Game::UI::UIBoosterSlot::EState::None);
}

TEST_F(LevelWindowsTest, AnAdBringsABoosterForOneLevel) {
    GoToMenu();
    constexpr int level = 20;
    Save().SetCurrentLevel(level);
    Save().SetInterstitialScore(1);
    Save().SetAdBoosterRewardScore(-1);
    auto& menu = *Get<Game::UI::MenuWindowManagerMirror>().GetManager();
    menu.Show<Game::UI::BriefingWindow>();
    Session().Step(30);
    Tap("FreeBooster");
    Session().Step(10);
    // Here the tap is meant to fail, and the session says so in its answer.
    EXPECT_TRUE(Session().Tap("Play").contains("error")) << "the ad lies over it";
    SkipAd();
    auto& promo = Get<Game::Managers::BoosterManager::BoosterPromoHandler>();
    // The save counts levels from zero and the promo from one, so saved level 20 is asked for as
    // 21. Asked right after the ad, without a frame for the booster to fly, and 22 shows that it
    // holds for one level only.
    EXPECT_TRUE(promo.CheckPromoBooster(level + 1)) << "before it has flown";
    EXPECT_FALSE(promo.CheckPromoBooster(level + 2));
    EXPECT_FALSE(Session().Find("FreeBooster")) << "one is enough";
}

}  // namespace
