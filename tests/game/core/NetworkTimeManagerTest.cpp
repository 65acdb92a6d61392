/*
 * Checks how the time of an NTP server is read and how NetworkTimeManager keeps it. The first
 * tests feed packets straight to the parser; the others run the manager against a local UDP
 * responder and a clock that the test moves. Until an answer is there, and after a failed request,
 * the manager falls back on the device's time and doesn't call it trusted.
 */
#include "game/core/network/NetworkTimeManager.h"

#include <gtest/gtest.h>

#include "tests/game/core/Frames.h"
#include "tests/support/UdpResponder.h"

using namespace Game::Managers::NetworkTimeManager;
using Game::Managers::GameManager::ApplicationPauseSignal;

namespace {

// Builds a 48-byte NTP reply: 0x1C is version 3 in server mode, byte 1 is the stratum, and the
// transmit time lies at byte 40 as big-endian seconds since 1900, followed by a 32-bit fraction. A
// fraction of 0x80000000 is half a second.
std::string MakeAnswer(std::uint32_t seconds, std::uint32_t fraction = 0) {
    std::string answer(48, '\0');
    answer[0] = 0x1C;
    answer[1] = 2;
    for (int i = 0; i < 4; ++i) {
        answer[40 + i] = static_cast<char>(seconds >> (24 - 8 * i));
        answer[44 + i] = static_cast<char>(fraction >> (24 - 8 * i));
    }
    return answer;
}

std::string Change(std::string answer, std::size_t at, char byte) {
    answer[at] = byte;
    return answer;
}

}  // namespace

TEST(NtpTimeTest, ReadsTheServersTime) {
    EXPECT_EQ(NtpTime::ReadAnswer(MakeAnswer(0xE8F0A2C0, 0x80000000)), 3908084416.5);
    // After February 2036 the seconds count from 0 again.
    EXPECT_EQ(NtpTime::ReadAnswer(MakeAnswer(100)), 4294967396.0);
}

TEST(NtpTimeTest, TrustsNoOtherAnswer) {
    const auto good = MakeAnswer(0xE8F0A2C0);
    // In order: nothing at all, one byte short, client mode instead of server mode, stratum 0, and
    // a transmit time of 0.
    for (auto& bad :
         {std::string(), good.substr(1), Change(good, 0, 0x1B), Change(good, 1, 0), MakeAnswer(0)}) {
        EXPECT_FALSE(NtpTime::ReadAnswer(bad)) << bad.size();
    }
}

class NetworkTimeManagerTest : public testing::Test {
protected:
    NetworkTimeManagerTest() {
        signals.Declare<NetworkTimeReloadedSignal>();
        signals.Declare<ApplicationPauseSignal>();
    }

    TestSupport::Frames frames;
    Engine::SignalBus signals;
    // Atomic so that a test can change it while the responder is at work. 0 makes the responder
    // send "no", which is too short to be a reply.
    std::atomic<std::uint32_t> serverSeconds = 0xE8F0A2C0;
    TestSupport::UdpResponder server{[this](const std::string& request) -> std::optional<std::string> {
        if (request.size() != 48 || request[0] != 0x1B || serverSeconds == 0) return "no";
        return MakeAnswer(serverSeconds);
    }};
    // Comes after `server`, whose port it needs.
    NetworkTimeManager manager{{"127.0.0.1", server.Port()}, frames.routines, frames.clock, signals};
};

TEST_F(NetworkTimeManagerTest, CountsOnFromTheServersTime) {
    const double deviceTime = frames.clock.Utc() + NtpTime::secondsBefore1970;
    EXPECT_EQ(manager.GetTotalSeconds(), deviceTime);
    manager.Initialize();
    EXPECT_FALSE(manager.IsTrustedTime());
    ASSERT_TRUE(frames.RunUntil([&] { return manager.IsTimeLoaded(); }));
    EXPECT_TRUE(manager.IsTrustedTime());
    EXPECT_EQ(manager.GetTotalSeconds(), 0xE8F0A2C0);
    frames.clock.Advance(5);
    EXPECT_EQ(manager.GetTotalSeconds(), 0xE8F0A2C0 + 5.0);
    // 2208988800 is the number of seconds from 1900 to 1970, where sys_seconds begins.
    EXPECT_EQ(manager.GetUTCDateTime(),
              Game::DateTime(std::chrono::sys_seconds(std::chrono::seconds(0xE8F0A2C0 + 5 - 2208988800))));
}

TEST_F(NetworkTimeManagerTest, AsksAgainWhenTheApplicationIsBack) {
    manager.Initialize();
    ASSERT_TRUE(frames.RunUntil([&] { return manager.IsTrustedTime(); }));
    serverSeconds = 0;
    signals.Fire(ApplicationPauseSignal{true});
    // Leaving the application keeps the trust; only coming back starts a new request.
    EXPECT_TRUE(manager.IsTrustedTime());
    bool isReloaded = false;
    Engine::Lifetime life;
    signals.Subscribe<NetworkTimeReloadedSignal>(life, [&](auto&) { isReloaded = true; });
    signals.Fire(ApplicationPauseSignal{false});
    // The signal also comes when the request fails, so listeners are not left waiting for a server
    // that never answers.
    ASSERT_TRUE(frames.RunUntil([&] { return isReloaded; }));
    EXPECT_FALSE(manager.IsTrustedTime());
    EXPECT_NEAR(manager.GetTotalSeconds(), frames.clock.Utc() + NtpTime::secondsBefore1970, 0.001);
}

TEST_F(NetworkTimeManagerTest, AsksAgainWhenTheDeviceHasSleptWithTheGameOpen) {
    manager.Initialize();
    ASSERT_TRUE(frames.RunUntil([&] { return manager.IsTrustedTime(); }));
    manager.Tick();
    EXPECT_TRUE(manager.IsTrustedTime());
    // An hour between two Ticks can't be a frame, so trust is gone at once, before the new answer
    // arrives.
    frames.clock.Advance(3600);
    manager.Tick();
    EXPECT_FALSE(manager.IsTrustedTime()) << "until the server answers";
    ASSERT_TRUE(frames.RunUntil([&] { return manager.IsTrustedTime(); }));
}
