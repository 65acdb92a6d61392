#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Game::Managers::RemoteSettingsManager {

// The times of one level, in seconds.
struct RemoteLevelSettings {
    int FullTime = 0;
    int GoldTime = 0;
    // Counts from 0.
    int Level = 0;
};

// Times from the pack server, in place of those of single levels.
struct RemoteLevelSettingsPack {
    // By level, counted from 0.
    std::map<int, RemoteLevelSettings> Levels;
    std::string Version;

    // Never fails: a document with anything broken gives a pack without levels, and the log says why.
    static RemoteLevelSettingsPack FromJson(std::string_view json);
    std::string ToJson() const;
};

}  // namespace Game::Managers::RemoteSettingsManager
