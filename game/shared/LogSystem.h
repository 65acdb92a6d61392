#pragma once

#include <fmt/format.h>

#include <iterator>
#include <string_view>

#include "engine/fields/EnumNames.h"
#include "game/shared/Forward.h"

namespace Game::Systems {

// In the order of importance.
enum class ELogType : int {
    Trace = 0,
    Assert = 2,
    Debug = 3,
    Trivial = 4,
    Info = 5,
    Warning = 6,
    Error = 7,
    Fatal = 8,
    Exception = 9,
};

// The least important level that is written, by the kind of build.
struct LogSettings {
    ELogType LogLevelQA = ELogType::Trace;
    // Also for the stage builds.
    ELogType LogLevelProd = ELogType::Info;
};

// The game's log, one for the run. A line is the level and the parts of the message; it is written to the
// engine's log if its level reaches the threshold of this kind of build. Code without an instance at hand
// uses the operations of the class, which write everything as long as there is no instance. Main thread only.
class LogSystem final {
public:
    LogSystem(const Managers::VersionManager::GameVersion& version, const LogSettings& settings);
    LogSystem(const LogSystem&) = delete;
    LogSystem& operator=(const LogSystem&) = delete;
    ~LogSystem();

    template <class... Parts>
    void Log(ELogType level, const Parts&... parts) const {
        if (level >= _threshold) Write(level, parts...);
    }

    void LogTrace(const auto&... parts) const { Log(ELogType::Trace, parts...); }
    void LogAssert(const auto&... parts) const { Log(ELogType::Assert, parts...); }
    void LogDebug(const auto&... parts) const { Log(ELogType::Debug, parts...); }
    void LogTrivial(const auto&... parts) const { Log(ELogType::Trivial, parts...); }
    void LogInfo(const auto&... parts) const { Log(ELogType::Info, parts...); }
    void LogWarning(const auto&... parts) const { Log(ELogType::Warning, parts...); }
    void LogError(const auto&... parts) const { Log(ELogType::Error, parts...); }
    void LogFatal(const auto&... parts) const { Log(ELogType::Fatal, parts...); }

    template <class... Parts>
    static void LogStatic(ELogType level, const Parts&... parts) {
        if (!_current || level >= _current->_threshold) Write(level, parts...);
    }

    static void Trace(const auto&... parts) { LogStatic(ELogType::Trace, parts...); }
    static void Assert(const auto&... parts) { LogStatic(ELogType::Assert, parts...); }
    static void Debug(const auto&... parts) { LogStatic(ELogType::Debug, parts...); }
    static void Trivial(const auto&... parts) { LogStatic(ELogType::Trivial, parts...); }
    static void Info(const auto&... parts) { LogStatic(ELogType::Info, parts...); }
    static void Warning(const auto&... parts) { LogStatic(ELogType::Warning, parts...); }
    static void Error(const auto&... parts) { LogStatic(ELogType::Error, parts...); }
    static void Fatal(const auto&... parts) { LogStatic(ELogType::Fatal, parts...); }

private:
    // Enumerations appear by name, a missing text as nothing.
    template <class Part>
    static decltype(auto) ToText(const Part& part) {
        if constexpr (std::is_enum_v<Part>) {
            return Engine::EnumToText(part);
        } else if constexpr (std::is_same_v<Part, const char*>) {
            return std::string_view(part ? part : "");
        } else {
            return (part);
        }
    }

    template <class... Parts>
    static void Write(ELogType level, const Parts&... parts) {
        fmt::memory_buffer message;
        [[maybe_unused]] const char* separator = "";
        ((fmt::format_to(std::back_inserter(message), "{}{}", separator, ToText(parts)), separator = ", "),
         ...);
        WriteLine(level, {message.data(), message.size()});
    }
    static void WriteLine(ELogType level, std::string_view message);

    static const LogSystem* _current;
    ELogType _threshold;
};

}  // namespace Game::Systems
