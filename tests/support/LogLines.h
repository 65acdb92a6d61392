#pragma once

#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"

namespace TestSupport {

// Catches the engine's log while it lives, instead of standard error.
class LogLines final {
public:
    LogLines();
    LogLines(const LogLines&) = delete;
    LogLines& operator=(const LogLines&) = delete;
    ~LogLines();

    std::vector<std::string> All() const;
    int CountOf(std::string_view part) const;

private:
    mutable std::mutex _mutex;
    std::vector<std::string> _lines;
    Engine::Log::Sink _before;
};

}  // namespace TestSupport
