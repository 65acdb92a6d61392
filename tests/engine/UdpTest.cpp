/*
 * Sends requests through UdpExchange and polls until each is done: one is answered by a local
 * responder, one meets silence, and one is given no time at all.
 */
#include "engine/net/Udp.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "tests/support/UdpResponder.h"

using namespace Engine;

namespace {

// Stops waiting after ten seconds, so an exchange that never finishes fails a check and does not
// hang the run.
double SecondsUntilDone(const UdpExchange& exchange) {
    const auto start = std::chrono::steady_clock::now();
    const auto passed = [&] {
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    while (!exchange.IsDone() && passed() < 10) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return passed();
}

}  // namespace

TEST(Udp, BringsBackTheAnswer) {
    TestSupport::UdpResponder responder([](const std::string& datagram) { return "re: " + datagram; });
    // The length is spelled out because the request contains a zero byte; its three bytes come
    // back as seven behind "re: ".
    const UdpExchange exchange(
        {.host = "localhost", .port = responder.Port(), .request = std::string("\x1b\0x", 3)});
    SecondsUntilDone(exchange);
    EXPECT_EQ(exchange.Answer(), std::string("re: \x1b\0x", 7));
}

TEST(Udp, GivesUpInTime) {
    TestSupport::UdpResponder silent([](auto&) { return std::nullopt; });
    const UdpExchange unanswered(
        {.host = "127.0.0.1", .port = silent.Port(), .request = "?", .receiveSeconds = 0.1});
    const double seconds = SecondsUntilDone(unanswered);
    EXPECT_GE(seconds, 0.09);
    EXPECT_LT(seconds, 5);
    EXPECT_EQ(unanswered.Answer(), std::nullopt);

    // The lookup may still be at work when the time is over, and after the exchange is gone.
    const UdpExchange nowhere(
        {.host = "no-such-host.invalid", .port = 123, .request = "?", .connectSeconds = 0});
    // Asked without waiting, since zero seconds to connect must end it at once.
    EXPECT_TRUE(nowhere.IsDone());
    EXPECT_EQ(nowhere.Answer(), std::nullopt);
}
