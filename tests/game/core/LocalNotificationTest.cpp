/*
 * Schedules notifications through signals and looks at what a recording device has been given once
 * the player leaves. Requests wait in the system until the pause signal hands them over, and
 * coming back empties the device without forgetting them. The clock is set to noon on the local
 * wall and times are counted from that day's midnight, so the results hold in any time zone.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/container/Container.h"
#include "engine/time/Clock.h"
#include "game/core/notifications/AndroidLocalNotificationSystem.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"
#include "game/shared/helpers/WallClock.h"

namespace {

using namespace Game::Systems::NotificationSystem;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

// Keeps text and time in two lists with matching indexes. CancelAll empties both, so they show
// what is pending now and not all that was ever sent.
struct Device final : Services::ILocalNotifications {
    void RegisterChannel(const Services::NotificationChannel&) override {}
    void Send(const Services::LocalNotification& notification, const std::string&) override {
        texts.push_back(notification.text);
        times.push_back(notification.fireTime);
    }
    void CancelAll() override {
        texts.clear();
        times.clear();
    }
    void SetOnReceived(OnReceived) override {}
    std::vector<std::string> texts;
    std::vector<std::chrono::local_seconds> times;
};

// On the player's wall it is noon.
class LocalNotificationTest : public testing::Test {
protected:
    // The system is a member and so already built when this body runs; the signals are declared
    // here before Initialize puts it to work.
    LocalNotificationTest() {
        container.Signals().Declare<ScheduleLocalNotificationSignal>();
        container.Signals().Declare<CancelLocalNotificationSignal>();
        container.Signals().Declare<LocalNotificationReceived>();
        container.Signals().Declare<Game::DevModeCommandSignal>();
        container.Signals().Declare<Game::Managers::GameManager::ApplicationPauseSignal>();
        system.Initialize();
    }
    // True is the application being paused, when the player goes away; false is the return.
    void Leave(bool flag) {
        container.Signals().Fire(Game::Managers::GameManager::ApplicationPauseSignal{flag});
    }
    void Schedule(const std::string& id, std::chrono::seconds time, const std::string& text = "") {
        container.Signals().Fire(ScheduleLocalNotificationSignal{id, "", text, midnight + time});
    }

    // Starts from a fixed time and moves it by the distance to noon of the same local day, which
    // may be negative: from 10:00 it adds 7200 seconds, from 15:00 it takes away 10800.
    Engine::Clock clock = [] {
        Engine::Clock made(1.8e9);
        const auto now = Game::ToWallClock(made.Utc());
        const auto noon = std::chrono::floor<std::chrono::days>(now) + 12h;
        made.SetUtc(made.Utc() + static_cast<double>((noon - now).count()));
        return made;
    }();
    // Computed from the clock, so it must be declared after it.
    const std::chrono::local_seconds midnight = Game::ToWallClock(clock.Utc()) - 12h;
    Device device;
    Engine::Container container{"root"};
    Game::Systems::LogSystem log{{"1.0.0"}, {}};
    NotificationSettings settings;
    AndroidLocalNotificationSystem system{container.Signals(), settings, device, clock, log, nullptr};
};

TEST_F(LocalNotificationTest, NobodyIsWokenUp) {
    struct Case {
        std::chrono::minutes wanted, comes;
    };
    // From 21:00 on a notification moves to the next morning at ten and keeps its minutes: 23:30
    // becomes 10:30. An early 7:45 becomes 10:45, and 20:59 is left alone.
    for (auto& c : {Case{24h + 7h + 45min, 24h + 10h + 45min}, Case{20h + 59min, 20h + 59min},
                    Case{21h, 24h + 10h}, Case{23h + 30min, 24h + 10h + 30min}}) {
        Schedule("a", c.wanted);
        Leave(true);
        // All turns use the same id and exactly one time may be there, so neither the former
        // request nor the former departure leaves anything behind.
        EXPECT_THAT(device.times, ElementsAre(midnight + c.comes));
    }
}

TEST_F(LocalNotificationTest, OnlyTheLastOfEachComesAndOnlyWhileThePlayerIsAway) {
    Schedule("energy", 13h, "early");
    Schedule("daily", 14h, "daily");
    Schedule("energy", 15h, "late");
    // Five seconds from now is too near, and it is left out when the player leaves.
    Schedule("now", 12h + 5s, "too soon");
    EXPECT_THAT(device.texts, IsEmpty());
    Leave(true);
    EXPECT_THAT(device.texts, ElementsAre("daily", "late"));
    Leave(false);
    EXPECT_THAT(device.texts, IsEmpty());
    // The other request was not made again, so its appearance below shows that the system kept it
    // through the return.
    container.Signals().Fire(CancelLocalNotificationSignal{"daily"});
    Leave(true);
    EXPECT_THAT(device.texts, ElementsAre("late"));
}

}  // namespace
