/*
 * Checks that a due notification reaches the desktop and that cancelled and later ones don't. A
 * shell script named `notify-send`, put first in PATH, appends its arguments to a file, which the
 * test waits for and compares.
 */
#include "services/notifications/DesktopNotifications.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/data/Files.h"
#include "tests/support/TemporaryFolder.h"

namespace {

using Services::DesktopNotifications;

// A desktop that writes down what it is told to show.
class DesktopNotificationsTest : public testing::Test {
protected:
    DesktopNotificationsTest() {
        const auto program = folder.Path() / "notify-send";
        // A bar follows each argument, so the file shows where one ends.
        Engine::Files::Write(program, "#!/bin/sh\nprintf '%s|' \"$@\" >> \"" + shown.string() + "\"\n");
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        const std::string path = std::getenv("PATH");
        setenv("PATH", (folder.Path().string() + ":" + path).c_str(), 1);
        setenv("DBUS_SESSION_BUS_ADDRESS", "none", 1);
    }
    static void Send(DesktopNotifications& desktop, const std::string& title, std::chrono::seconds in) {
        const auto now = std::time(nullptr);
        std::tm zone{};
        localtime_r(&now, &zone);
        // Local time is UTC plus the zone's offset: one hour east adds 3600 seconds.
        const std::chrono::local_seconds time(std::chrono::seconds(now + zone.tm_gmtoff) + in);
        // A shell would replace `$(text)`; it has to arrive unchanged.
        desktop.Send({title, "$(text)", time, "", ""}, "");
    }

    TestSupport::TemporaryFolder folder;
    // Declared after `folder`, from which it is made.
    std::filesystem::path shown = folder.Path() / "shown";
};

TEST_F(DesktopNotificationsTest, ShowsWhatIsDueAndNothingThatWasCancelled) {
    using namespace std::chrono_literals;
    ASSERT_TRUE(DesktopNotifications::IsAvailable());
    DesktopNotifications desktop;
    Send(desktop, "cancelled", 1s);
    desktop.CancelAll();
    Send(desktop, "late", 1h);
    Send(desktop, "now", 1s);
    for (int i = 0; i < 500 && !std::filesystem::exists(shown); ++i) std::this_thread::sleep_for(10ms);
    // The file exists before the script has written everything.
    std::this_thread::sleep_for(100ms);
    EXPECT_EQ(Engine::Files::Read(shown), "--app-name=Brennvale|--|now|$(text)|");
}

}  // namespace
