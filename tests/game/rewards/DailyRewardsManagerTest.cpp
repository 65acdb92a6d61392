/*
 * Checks when the next daily gift opens, when a late player is sent back to the first day, and how
 * both survive a wrong device clock. Tests move time.seconds and switch time.isTrusted, then let
 * the manager notice through frames. The limits they pin down are about 24 hours after a gift is
 * taken for the next to open, and about 48 hours for the cycle to be lost.
 */
#include "game/rewards/daily/DailyRewardsManager.h"

#include "game/shared/DevModeSignals.h"
#include "tests/game/economy/EconomyTest.h"

namespace {

using namespace Game::Managers::DailyRewardsManager;

constexpr double hour = 3600;

class DailyRewardsManagerTest : public TestSupport::EconomyTest {
protected:
    DailyRewardsManager& Make() {
        root.container.Signals().Declare<Game::DevModeCommandSignal>();
        root.container.Signals().Declare<DailyRewardsUpdatedSignal>();
        root.container.BindValue(DailyRewardsBalance());
        root.container.Bind<DailyRewardsManager>();
        root.Start();
        return root.container.Resolve<DailyRewardsManager>();
    }
    // The player stays in the game.
    void Stay(double seconds) {
        // The clock jumps in one go, and the 20 frames of 0.3 seconds (6 seconds) then let the
        // running manager notice it.
        time.seconds += seconds;
        for (int i = 0; i < 20; ++i) root.Frame(0.3);
    }
    // Initialized after the base class is complete, so root can already be used, and the container
    // has started before a test body begins.
    DailyRewardsManager& rewards = Make();
};

TEST_F(DailyRewardsManagerTest, TheNextOpensAfterADayAndTheCycleEndsAfterTwo) {
    root.Active().SetCurrentLevel(14);
    EXPECT_FALSE(rewards.IsUnlocked()) << "nobody knows what day it is";
    Pass(0);
    EXPECT_TRUE(rewards.IsUnlocked());
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1));
    for (int day = 1; day <= 2; ++day) {
        rewards.Open();
        Stay(24 * hour + 1);
    }
    rewards.Open();
    // Days 1 and 2 were taken in the loop and day 3 just now. GetDay names the gift that comes
    // next, not the last one taken.
    EXPECT_EQ(rewards.GetDay(), EDay::Day4);
    // Counted from the last Open: closed at 23 hours, open at 24 hours and 1 second, still open at
    // 47 hours, and back to day 1 just after 48.
    Stay(23 * hour);
    EXPECT_FALSE(rewards.IsOpen());
    Stay(hour + 1);
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day4));
    Stay(23 * hour);
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day4));
    Stay(hour);
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1)) << "missed";
    // Seven gifts taken in time lead round to day 1 again, not to an eighth day.
    for (int day = 1; day <= 7; ++day) {
        rewards.Open();
        Stay(24 * hour + 1);
    }
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1));
}

TEST_F(DailyRewardsManagerTest, AGiftThatIsDueCanBeTakenAtOnce) {
    Pass(0);
    rewards.Open();
    Pass(25 * hour);
    EXPECT_TRUE(rewards.IsOpen()) << "the game has started";
    rewards.Open();
    time.seconds += 24 * hour + 1;
    root.Frame(0.1);
    EXPECT_TRUE(rewards.IsOpen()) << "the player has watched the time run out";
}

TEST_F(DailyRewardsManagerTest, WhoComesBackLateBeginsAnew) {
    Pass(0);
    rewards.Open();
    Pass(49 * hour);
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1));
    // The first day is open at once, with nothing left to wait for.
    EXPECT_NEAR(rewards.GetLastTime(), 0, 1);
}

TEST_F(DailyRewardsManagerTest, ADeviceThatSleptWithTheGameOpenBeginsAnew) {
    Pass(0);
    rewards.Open();
    Stay(49 * hour);
    EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1));
}

TEST_F(DailyRewardsManagerTest, ADayThatIsNoneBeginsTheWeekAnew) {
    // The numbers just outside the week, as a damaged save might hold them.
    for (const int day : {0, 8}) {
        const Settings broken{time.seconds, static_cast<EDay>(day), EDailyRewardsState::Open};
        root.Active().SetDailyRewardsSettings(std::make_shared<Settings>(broken));
        Pass(0);
        EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1)) << day;
        rewards.Open();
        // Taking the gift must go on from the repaired day, not from the stored number.
        EXPECT_EQ(rewards.GetDay(), EDay::Day2) << day;
    }
}

TEST_F(DailyRewardsManagerTest, AWrongClockCostsNobodyHisDays) {
    // Both errors exceed the 48 hour limit, so a manager that believed the clock would end the
    // cycle.
    for (const double wrong : {72 * hour, -72 * hour}) {
        for (const bool takesOne : {false, true}) {
            time.isTrusted = true;
            // Taken 25 hours ago: day 5 has been open for an hour, and the cycle is far from lost.
            root.Active().SetDailyRewardsSettings(std::make_shared<Settings>(
                Settings{time.seconds - 25 * hour, EDay::Day5, EDailyRewardsState::Open}));
            Pass(0);
            // Offline.
            time.isTrusted = false;
            Pass(wrong);
            Stay(1);
            EXPECT_TRUE(rewards.TryDayOpened(EDay::Day5)) << wrong;
            if (takesOne) rewards.Open();
            time.isTrusted = true;
            // Undoes the error, so hardly any real time has passed since the offline part began.
            Pass(-wrong);
            Stay(1);
            EXPECT_EQ(rewards.GetDay(), takesOne ? EDay::Day6 : EDay::Day5) << wrong;
            EXPECT_EQ(rewards.IsOpen(), !takesOne) << wrong;
            if (takesOne) {
                // The gift was taken while the clock was 72 hours off, yet the wait is a full day
                // by the right clock.
                EXPECT_NEAR(rewards.GetLastTime(), 24 * hour, 5) << wrong;
            }
            // Now the time is real: 74 hours since the gift if it was taken, about 99 if not, both
            // beyond the limit.
            Stay(74 * hour);
            EXPECT_TRUE(rewards.TryDayOpened(EDay::Day1)) << "the right one counts";
        }
    }
}

TEST_F(DailyRewardsManagerTest, AClockThatWasAheadLocksNothing) {
    Pass(1000 * hour);
    rewards.Open();
    Pass(-900 * hour);
    // Measured from the stored time, the wait would be 924 hours (900 back plus 24). It must be no
    // more than one day.
    EXPECT_NEAR(rewards.GetLastTime(), 24 * hour, 1);
}

}  // namespace
