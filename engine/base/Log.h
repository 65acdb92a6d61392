#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

// The engine's plain log: one line a message, to standard error. Whoever wants the lines elsewhere (the
// game's own log, a test that expects a message) sets a sink. Callable from every thread.
namespace Engine::Log {

enum class Channel { Info, Warning, Error };

using Sink = std::function<void(Channel, std::string_view line)>;

void Write(Channel channel, std::string_view line);

// Standard error gets no lines of less importance; all of them by default. A sink still does.
void ShowFrom(Channel least);

// Replaces the sink and returns the one before it; an empty sink restores standard error.
Sink SetSink(Sink sink);

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args) {
    Write(Channel::Info, fmt::format(text, std::forward<Args>(args)...));
}

template <class... Args>
void Warning(fmt::format_string<Args...> text, Args&&... args) {
    Write(Channel::Warning, fmt::format(text, std::forward<Args>(args)...));
}

template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
    Write(Channel::Error, fmt::format(text, std::forward<Args>(args)...));
}

}  // namespace Engine::Log
