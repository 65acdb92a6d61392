/*
 * Diverts the engine's log into a list: construction installs a sink and keeps the previous one,
 * destruction puts that one back. The mutex lets other threads log while a test reads.
 */
#include "tests/support/LogLines.h"

#include <algorithm>

namespace TestSupport {

LogLines::LogLines() {
    // The sink holds `this`, so the object has to stay in place until the destructor replaces the
    // sink.
    _before = Engine::Log::SetSink([this](Engine::Log::Channel, std::string_view line) {
        std::scoped_lock lock(_mutex);
        _lines.emplace_back(line);
    });
}

LogLines::~LogLines() {
    Engine::Log::SetSink(std::move(_before));
}

std::vector<std::string> LogLines::All() const {
    std::scoped_lock lock(_mutex);
    return _lines;
}

int LogLines::CountOf(std::string_view part) const {
    std::scoped_lock lock(_mutex);
    return static_cast<int>(std::count_if(_lines.begin(), _lines.end(), [&](const std::string& line) {
        return line.find(part) != std::string::npos;
    }));
}

}  // namespace TestSupport
