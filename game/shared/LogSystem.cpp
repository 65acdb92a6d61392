/*
 * Sets up the log's threshold and passes finished lines to the engine's log. The constructor makes
 * its instance the one that the static operations consult. Log and LogStatic have compared levels
 * before WriteLine runs.
 */
#include "game/shared/LogSystem.h"

#include "engine/base/Log.h"
#include "engine/fields/EnumNames.h"
#include "game/shared/GameVersion.h"

namespace Game::Systems {

using Managers::VersionManager::GameVersion;
using Managers::VersionManager::GameVersionType;

const LogSystem* LogSystem::_current = nullptr;

LogSystem::LogSystem(const GameVersion& version, const LogSettings& settings) {
    bool isReleased =
        version.VersionType == GameVersionType::Prod || version.VersionType == GameVersionType::Stage;
    // Must be set before the first LogInfo, which already compares against it.
    _threshold = isReleased ? settings.LogLevelProd : settings.LogLevelQA;
    _current = this;
    LogInfo("Logging system initialized");
}

LogSystem::~LogSystem() {
    // A later instance may have taken over; it stays current then.
    if (_current == this) _current = nullptr;
}

void LogSystem::WriteLine(ELogType level, std::string_view message) {
    using Engine::Log::Channel;
    // Fatal and Exception end up in the Error channel too.
    auto channel = level <= ELogType::Info      ? Channel::Info
                   : level == ELogType::Warning ? Channel::Warning
                                                : Channel::Error;
    Engine::Log::Write(channel, fmt::format("[{}] {}", Engine::EnumToText(level), message));
}

}  // namespace Game::Systems
