/*
 * Passes each line to the sink or, without one, to standard error, where alone the threshold
 * applies.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <utility>

namespace Engine::Log {
namespace {

std::mutex sinkMutex;
Sink currentSink;
std::atomic<Channel> leastShown = Channel::Info;

void WriteToStandardError(Channel channel, std::string_view line) {
    if (channel < leastShown) return;
    static constexpr const char* prefixes[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%.*s\n", prefixes[static_cast<int>(channel)], static_cast<int>(line.size()),
                 line.data());
}

}  // namespace

void Write(Channel channel, std::string_view line) {
    // The sink is copied under the lock and called outside it, so it may log or call SetSink
    // itself without a deadlock. One that was just replaced can still receive a line.
    Sink sink;
    {
        std::scoped_lock lock(sinkMutex);
        sink = currentSink;
    }
    sink ? sink(channel, line) : WriteToStandardError(channel, line);
}

void ShowFrom(Channel least) {
    leastShown = least;
}

Sink SetSink(Sink sink) {
    std::scoped_lock lock(sinkMutex);
    return std::exchange(currentSink, std::move(sink));
}

}  // namespace Engine::Log
