/*
 * Drives the developers' panel through the buttons of the real menu and compares coins, stars,
 * hammers, energy, level and test groups before and after. The tests cover a build without the
 * panel, a reset of all progress that must also outlast a restart, and stepping through the levels
 * with a held button. A parameterised test on the same fixture wins whole levels by a signal.
 */
#include "engine/ui/Label.h"
#include "game/core/developer/DevModeManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/DevModeSignals.h"
#include "tests/play/GameFixture.h"

namespace Game::Managers {
namespace {

// The developers' panel in the real menu, by taps.
class DevToolsTest : public GameFixture {
protected:
    // The panel switch is tapped after developer mode is on. The 30 steps give the panel half a
    // second before its buttons are tapped.
    void OpenPanel() {
        Tap("DevModeSwitcher");
        Tap("PanelSwitch");
        Session().Step(30);
    }
    SaveManager::ISaveStorage& Save() { return *Get<SaveManager::ISaveManager>().GetActiveStorage(); }
    int Hammers() {
        using BonusManager::BonusType;
        return Get<BonusManager::BonusManager>()
            .GetBonus(BonusType::MultifunctionalHammer)
            .Settings()
            .CountBonus;
    }
};

TEST_F(DevToolsTest, BuildsForPlayersHaveNoWayIntoDeveloperMode) {
    auto options = Options();
    options.launch.isForDevelopers = false;
    Begin(options);
    Await(GameState::Menu);
    for (auto* name : {"DevModeSwitcher", "PanelSwitch", "LevelForward", "Version", "Tests"}) {
        EXPECT_FALSE(Session().Find(name)) << name;
    }
}

TEST_F(DevToolsTest, ANewPlayerHasNothingOfTheOldOne) {
    BeginInMenu();
    const int coins = Get<CoinManager::CoinManager>().GetCount();
    const int hammers = Hammers();
    OpenPanel();
    auto& tests = Get<ABTestManager::ABTestManager>();
    // The label is looked up at each call, so the text is what the panel shows at that moment.
    const auto options = [&] {
        return Session().Find("Tests")->FindInChildren<Engine::Label>(true)->GetText();
    };
    const std::string ownOptions = options();
    tests.ToggleTest(ABTestManager::ABTests::SuperAdChest);
    EXPECT_NE(options(), ownOptions);
    // The tap on Crash must leave the run alive, since a further tap and all the checks come after
    // it.
    for (auto* button : {"LevelForward", "Gems", "Bonuses", "Crash", "Stars"}) Tap(button);
    // Energy is spent so that finding it full at the end is due to the reset.
    Get<EnergyManager::EnergyManager>().SpendEnergy();
    EXPECT_EQ(Get<CoinManager::CoinManager>().GetCount(), coins + 1000);
    EXPECT_EQ(Get<StarManager::StarManager>().GetCount(), 5);
    EXPECT_EQ(Hammers(), hammers + 10);
    EXPECT_EQ(Save().GetCurrentLevel(), 1);

    Tap("ResetProgress");
    EXPECT_EQ(options(), ownOptions);
    // Whoever still had the old values would write them into the new profile now.
    Session().SetInBackground(true);
    Session().SetInBackground(false);
    End();
    // The second run must find the starting values again, so neither going to the background nor
    // ending the run may have kept the old ones.
    BeginInMenu();
    EXPECT_EQ(Get<CoinManager::CoinManager>().GetCount(), coins);
    EXPECT_EQ(Get<StarManager::StarManager>().GetCount(), 0);
    EXPECT_EQ(Hammers(), hammers);
    EXPECT_TRUE(Get<EnergyManager::EnergyManager>().IsFull());
    EXPECT_EQ(Save().GetCurrentLevel(), 0);
}

TEST_F(DevToolsTest, AHeldButtonGoesThroughTheLevelsAndRoundTheirEnds) {
    BeginInMenu();
    OpenPanel();
    const int count = Get<GameManager::GameManager>().GetGameSettings().MaxLevel;
    // A new player stands at level 0, so one step back wraps to count - 1, and one step forward
    // from there to 0.
    Tap("LevelBack");
    EXPECT_EQ(Save().GetCurrentLevel(), count - 1);
    Tap("LevelForward");
    EXPECT_EQ(Save().GetCurrentLevel(), 0);
    const auto place = Session().Find("LevelForward")->GetTransform().Position();
    // The object's height is counted from the other edge of the window than that of a press, hence
    // the subtraction.
    Session().Press({place.x, Session().GetApplication().GetWindow().GetSize().y - place.y});
    Session().Step(60);
    const int afterOneSecond = Save().GetCurrentLevel();
    EXPECT_GE(afterOneSecond, 1);
    Session().Step(64);
    // Once the button repeats, 64 steps at one level in eight make 8 levels.
    EXPECT_EQ(Save().GetCurrentLevel() - afterOneSecond, 8) << "one in eight frames";
    Session().Release();
    Session().Step(2);
    Tap("DevModeSwitcher");
    EXPECT_EQ(Save().GetCurrentLevel(), 0) << "back at his own level";
}

class WinTest : public DevToolsTest, public testing::WithParamInterface<int> {};

// The level is chosen by command before play is pressed. The signal is fired in PreGameplay, with
// no tap on the map first, and must still lead to Victory.
TEST_P(WinTest, OnePressWinsTheLevel) {
    BeginInMenu();
    Session().Execute({"level", std::to_string(GetParam())});
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Root().Signals().Fire(Game::DevModeCommandSignal{Game::DevModeCommandSignal::ECommand::Win});
    Await(GameState::Victory);
    LeaveWonLevel();
}

// One that takes many works, and one whose buttons have an order.
INSTANTIATE_TEST_SUITE_P(Levels, WinTest, testing::Values(19, 28));

}  // namespace
}  // namespace Game::Managers
