/*
 * Checks how energy is spent, comes back with time and becomes infinite for some hours. Time
 * reaches the manager in two ways: frames count what is played, and the reload signal brings the
 * network clock. Most tests here make sure that a span seen by both is counted once, and that a
 * wrong clock neither gives nor takes.
 */
#include "game/economy/energy/EnergyManager.h"

#include "tests/game/economy/EconomyTest.h"

using Game::Managers::EnergyManager::BalanceSettings;
using Game::Managers::EnergyManager::EnergyManager;

namespace {

// 50 points, 5 for a game, one back every 300 seconds.
class EnergyManagerTest : public TestSupport::EconomyTest {
protected:
    EnergyManager& Make() {
        root.container.BindValue(BalanceSettings());
        root.container.Bind<EnergyManager>();
        root.Start();
        return root.container.Resolve<EnergyManager>();
    }
    // Make can run here because the base class, with its root and clock, is complete before this
    // member.
    EnergyManager& energy = Make();
};

TEST_F(EnergyManagerTest, ComesBackPointByPoint) {
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    EXPECT_EQ(energy.TimeToRestore(), -1);
    energy.SpendEnergy();
    Pass(10);
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
    EXPECT_EQ(energy.TimeToRestore(), 290);
    // 720 seconds in all make two points and 120 seconds of the third: 45 + 2 = 47, with 180 left.
    Pass(710);
    EXPECT_EQ(energy.GetCurrentEnergy(), 47);
    EXPECT_EQ(energy.TimeToRestore(), 180);
    root.Frame(179);
    // The clock stands still and only frames count: 179 + 600 * 0.32 = 371 seconds, past the 180
    // that were left but short of the next point at 480.
    for (int i = 0; i < 600; ++i) root.Frame(0.32);
    EXPECT_EQ(energy.GetCurrentEnergy(), 48);
    Pass(1e12);
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
}

TEST_F(EnergyManagerTest, AClockThatIsSetBackGivesNothing) {
    energy.SpendEnergy();
    // Counting goes on from the earlier time, so the next 300 seconds bring a point as usual.
    Pass(-1e6);
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
    Pass(300);
    EXPECT_EQ(energy.GetCurrentEnergy(), 46);
}

TEST_F(EnergyManagerTest, APointThatComesBeforeTheTimeIsKnownTakesNothingAway) {
    energy.SpendEnergy();
    energy.SpendEnergy();
    Pass(299);
    // The game was away for an hour; the time server has not answered yet.
    time.seconds += 3600;
    // Two seconds of play complete the point that lacked one: 40 + 1 = 41. That must not mark the
    // hour away as counted; the reload still brings its 12 points, capped at 50.
    for (int i = 0; i < 8; ++i) root.Frame(0.25);
    EXPECT_EQ(energy.GetCurrentEnergy(), 41);
    Pass(0);
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
}

TEST_F(EnergyManagerTest, CostsNothingWhileItIsInfinite) {
    for (int i = 0; i < 10; ++i) energy.SpendEnergy();
    EXPECT_FALSE(energy.HasEnergy());
    energy.AddInfinityEnergy(1);
    energy.SpendEnergy();
    // While it is infinite the full amount is reported, although all 50 points had been spent.
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    Pass(1000);
    EXPECT_EQ(energy.TimeToRestore(), 2600);
    energy.AddInfinityEnergy(1);
    EXPECT_EQ(energy.TimeToRestore(), 6200);
    Pass(7000);
    EXPECT_FALSE(energy.IsInfinity());
    energy.SpendEnergy();
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
}

TEST_F(EnergyManagerTest, PlayedTimeIsTakenOffInfinityOnce) {
    energy.AddInfinityEnergy(1);
    for (int i = 0; i < 2400; ++i) {
        time.seconds += 0.25;
        root.Frame(0.25);
    }
    // 2400 frames of 0.25 are 600 seconds. The reload then sees 700 on the clock, of which 600 are
    // already taken, so only 100 more come off; counting twice would leave 2300.
    EXPECT_EQ(energy.TimeToRestore(), 3000);
    // What a game does first that was killed and starts again.
    Pass(100);
    EXPECT_EQ(energy.TimeToRestore(), 2900);
}

TEST_F(EnergyManagerTest, SaysThatInfinityIsOver) {
    energy.AddInfinityEnergy(1);
    bool wasInfinite = true;
    Engine::Lifetime life;
    root.container.Signals().Subscribe<Game::Managers::EnergyManager::EnergyCountChangedSignal>(
        life, [&](auto&) { wasInfinite = energy.IsInfinity(); });
    // 14400 frames of 0.25 are exactly the hour. The listener asks the manager itself, so infinity
    // must be over before the signal is fired.
    for (int i = 0; i < 14400; ++i) root.Frame(0.25);
    EXPECT_FALSE(energy.IsInfinity());
    EXPECT_FALSE(wasInfinite);
}

TEST_F(EnergyManagerTest, AClockThatWasBehindTakesNothingOffInfinity) {
    for (const double behind : {3600.0, 1e9}) {
        energy.AddInfinityEnergy(1);
        const float bought = energy.TimeToRestore();
        time.isTrusted = false;
        Pass(-behind);
        root.Frame(0.25);
        energy.AddInfinityEnergy(1);
        time.isTrusted = true;
        Pass(behind + 100);
        // Only the 0.25 seconds played come off; the clock's jump forward doesn't. Quarters fit a
        // float exactly, hence the plain comparison.
        EXPECT_EQ(energy.TimeToRestore(), bought + 3599.75f) << behind;
    }
}

TEST_F(EnergyManagerTest, WhatIsBoughtWhileTheClockIsBehindStartsWithTheNetworkTime) {
    // It was paid yesterday, and the game was killed before it knew; the clock still says yesterday.
    time.isTrusted = false;
    energy.AddInfinityEnergy(1);
    root.Frame(0.25);
    time.isTrusted = true;
    // The day that the clock catches up lies before the purchase and costs nothing. From then on
    // time counts normally: 600 seconds take 600.
    Pass(86400);
    EXPECT_EQ(energy.TimeToRestore(), 3599.75f);
    Pass(600);
    EXPECT_EQ(energy.TimeToRestore(), 2999.75f);
}

TEST_F(EnergyManagerTest, OnlyKnownAndPlayedTimeIsTakenOffInfinity) {
    energy.AddInfinityEnergy(2);
    // Offline; the clock was set ahead by hand.
    time.isTrusted = false;
    Pass(86400);
    EXPECT_EQ(energy.TimeToRestore(), 7200);
    for (int i = 0; i < 400; ++i) {
        time.seconds += 0.25;
        root.Frame(0.25);
    }
    EXPECT_EQ(energy.TimeToRestore(), 7100);
    // Right again, an hour after it was bought.
    time.isTrusted = true;
    // The clock is now 3600 seconds after the purchase. The 100 played are part of them, so 7200 -
    // 3600 is left.
    Pass(3500 - 86400);
    EXPECT_EQ(energy.TimeToRestore(), 3600);
}

TEST_F(EnergyManagerTest, GrowsForGoodButForPlayersOfAnOldVersion) {
    energy.IncreaseMaximumEnergy();
    energy.IncreaseMaximumEnergy();
    EXPECT_EQ(energy.GetCurrentEnergy(), 70);
    // With this start version the next reload takes the growth back, from 70 to 50. It does so
    // once: a later increase to 60 survives the following reload.
    root.Active().Set("analytics_start_version", std::string("1.2.7"));
    Pass(1);
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    energy.IncreaseMaximumEnergy();
    Pass(1);
    EXPECT_EQ(energy.GetMaximumEnergy(), 60) << "once is enough";
}

}  // namespace
