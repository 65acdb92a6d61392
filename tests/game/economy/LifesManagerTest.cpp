/*
 * Checks when a life is lost, how lives come back and what infinite lives do. Changes of the game
 * state cost lives, while the reload signal and frames bring them back. The save matters as much
 * as the count: it holds what the next start needs to charge for a level that was broken off and
 * to go on with the waiting time.
 */
#include "game/economy/lifes/LifesManager.h"

#include "game/core/GameAccessManager.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "tests/game/economy/EconomyTest.h"

namespace {

using namespace Game::Managers::LifesManager;
using Game::Managers::GameAccessManager::GameAccessManager;
using Game::Managers::GameManager::GameState;

// 5 lives, one back every 1800 seconds, for a player who pays with them. The time is known from the start.
class LifesManagerTest : public TestSupport::EconomyTest {
protected:
    LifesManagerTest() {
        auto& signals = root.container.Signals();
        signals.Declare<Game::Managers::GameManager::GameStateChangedSignal>();
        signals.Declare<Game::Managers::ABTestManager::ABTestSettingsChangedSignal>();
        signals.Declare<Game::Managers::GameAccessManager::GameAccessTypeChangedSignal>();
        signals.Declare<LifesChangedSignal>();
        signals.Declare<LifesCallbackSignal>();
        root.container.BindValue(Settings());
        root.container.Bind<GameAccessManager>();
        root.container.Bind<LifesManager>();
    }
    // Switches to paying with lives before the first time signal, since what the manager does with
    // a saved level depends on it. Pass(0) moves no time, it only says that the time is known.
    LifesManager& Begin(bool paysWithLifes = true) {
        root.Start();
        if (paysWithLifes) root.container.Resolve<GameAccessManager>().ChangeGameAccess();
        Pass(0);
        return root.container.Resolve<LifesManager>();
    }
    // Takes the new state first, as the signal does, while the cases below name the old one first.
    void Go(GameState to, GameState from) {
        root.container.Signals().Fire(Game::Managers::GameManager::GameStateChangedSignal{to, from});
    }
};

TEST_F(LifesManagerTest, OnlyALevelThatIsNotWonCostsOne) {
    struct Case {
        GameState from, to;
        int lost;
    };
    auto& lifes = Begin();
    int left = 5;
    // Leaving Gameplay for anything but Victory costs one. GameOver to Menu is free because the
    // level was already paid for on the way to GameOver.
    for (auto& c :
         {Case{GameState::Gameplay, GameState::Victory, 0}, Case{GameState::Victory, GameState::Menu, 0},
          Case{GameState::PreGameplay, GameState::Menu, 0}, Case{GameState::Gameplay, GameState::Menu, 1},
          Case{GameState::Gameplay, GameState::LevelLoading, 1},
          Case{GameState::Gameplay, GameState::GameOver, 1}, Case{GameState::GameOver, GameState::Menu, 0}}) {
        Go(c.to, c.from);
        left -= c.lost;
        EXPECT_EQ(lifes.CurrentLifesCount(), left);
        // The save follows each change at once, so a game that is killed can't get a life back.
        EXPECT_EQ(root.Active().GetLastLifeCount(), left);
    }
    // Two are left; the other three losses must not go below 0.
    for (int i = 0; i < 5; ++i) lifes.LoseLife();
    EXPECT_EQ(lifes.CurrentLifesCount(), 0);
}

TEST_F(LifesManagerTest, WhoPaysWithEnergyKeepsThem) {
    auto& lifes = Begin(false);
    Go(GameState::Gameplay, GameState::PreGameplay);
    Pass(0);
    EXPECT_EQ(root.Active().GetLastGameState(), GameState::Empty) << "closing the game would cost one";
    Go(GameState::Menu, GameState::Gameplay);
    EXPECT_EQ(lifes.CurrentLifesCount(), 5);
}

TEST_F(LifesManagerTest, TheyComeBackOneByOne) {
    auto& lifes = Begin();
    for (int i = 0; i < 3; ++i) lifes.LoseLife();
    // Two lives and 400 seconds of the next: 2 + 2 = 4, with 1800 - 400 = 1400 to go.
    Pass(4000);
    EXPECT_EQ(lifes.CurrentLifesCount(), 4);
    EXPECT_EQ(lifes.CurrentLastTime(), 1400);
    Pass(-1e6);
    EXPECT_EQ(lifes.CurrentLifesCount(), 4) << "somebody set the clock back";
    // 5700 frames of 0.32 are 1824 seconds, enough for a whole life whatever was left to wait.
    // Full means -1 for the time, and another life changes nothing.
    for (int i = 0; i < 5700; ++i) root.Frame(0.32);
    EXPECT_TRUE(lifes.IsFull());
    EXPECT_EQ(lifes.CurrentLastTime(), -1);
    lifes.RestoreLife();
    EXPECT_EQ(lifes.CurrentLifesCount(), 5);
    lifes.LoseLife();
    Pass(1e12);
    EXPECT_EQ(lifes.CurrentLifesCount(), 5);
}

TEST_F(LifesManagerTest, ClosingTheGameInALevelCostsOne) {
    // The save of a game that was killed in a level 100 seconds ago with 3 lives. The first time
    // signal takes one and goes on with the waiting: 1800 - 100 = 1700.
    root.Active().SetLastGameState(GameState::Gameplay);
    root.Active().SetLastLifeCount(3);
    root.Active().SetStateLifeManager(EState::NotFull);
    root.Active().SetLastPlayingTime(time.seconds - 100);
    auto& lifes = Begin();
    EXPECT_EQ(lifes.CurrentLifesCount(), 2);
    EXPECT_EQ(lifes.CurrentLastTime(), 1700);
    Go(GameState::Gameplay, GameState::PreGameplay);
    // A later time signal in a running level costs nothing, but the saved state stays Gameplay, so
    // a real end would still be charged.
    Pass(10);
    EXPECT_EQ(lifes.CurrentLifesCount(), 2) << "the player only looked away";
    EXPECT_EQ(root.Active().GetLastGameState(), GameState::Gameplay);
}

TEST_F(LifesManagerTest, NothingTakesInfiniteOnes) {
    auto& lifes = Begin();
    lifes.LoseLife();
    lifes.AddInfinityLifeHours(1);
    lifes.AddInfinityLifeHours(1);
    lifes.LoseLife();
    // While lives are infinite the save holds the moment they end, here two hours ahead.
    EXPECT_EQ(root.Active().GetLastPlayingTime(), time.seconds + 7200) << "a crash would take them away";
    Pass(1800);
    EXPECT_EQ(lifes.CurrentLastTime(), 5400);
    EXPECT_EQ(lifes.NotEnoughLife(), 0);
    // 1800 + 5401 is one second past the two hours. The count is full afterwards, though one was
    // missing before, so the next loss leaves 4.
    Pass(5401);
    EXPECT_FALSE(lifes.IsInfinity());
    lifes.LoseLife();
    EXPECT_EQ(lifes.CurrentLifesCount(), 4);
}

TEST_F(LifesManagerTest, OnlyKnownAndPlayedTimeIsTakenOffInfiniteOnes) {
    Begin().AddInfinityLifeHours(2);
    // Two starts offline, with the clock ahead.
    time.isTrusted = false;
    time.seconds += 86400;
    for (int start = 1; start <= 2; ++start) {
        // Plays a new start: the manager takes its state from the save again. Each start plays 200
        // * 0.25 = 50 seconds, and the pause lets them reach the save, so the second start goes on
        // from 7150 and ends at 7100.
        root.container.Signals().Fire(Game::Managers::SaveManager::ProfileReplacedSignal{});
        Pass(0);
        for (int i = 0; i < 200; ++i) root.Frame(0.25);
        root.container.Signals().Fire(Game::Managers::GameManager::ApplicationPauseSignal{true});
        EXPECT_EQ(root.container.Resolve<LifesManager>().CurrentLastTime(), 7200 - start * 50);
    }
    auto& lifes = root.container.Resolve<LifesManager>();
    lifes.AddInfinityLifeHours(1);
    EXPECT_EQ(lifes.CurrentLastTime(), 10700);
    time.isTrusted = true;
    // The clock was a day ahead and is now one hour past the first purchase. Nothing comes off for
    // the correction; the 700 seconds after it do.
    Pass(-82800);
    EXPECT_EQ(lifes.CurrentLastTime(), 10700) << "what came meanwhile starts with the network time";
    Pass(700);
    EXPECT_EQ(lifes.CurrentLastTime(), 10000);
    Pass(10000);
    EXPECT_FALSE(lifes.IsInfinity());
}

}  // namespace
