/*
 * Reads level times keyed by level number into a map counted from 0, and writes them back counted
 * from 1. ReadLevel checks one entry and throws; FromJson catches that, so a single bad entry
 * costs the pack all its levels.
 */
#include "game/persistence/remote/RemoteLevelSettings.h"

#include <charconv>

#include "game/persistence/remote/JsonReading.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::RemoteSettingsManager {
namespace {

using namespace RemoteDocuments;

constexpr const char* timeKey = "level_time";
constexpr const char* goldKey = "level_gold_time";

RemoteLevelSettings ReadLevel(const std::string& name, const Json& json) {
    int number = 0;
    auto end = name.data() + name.size();
    auto [rest, error] = std::from_chars(name.data(), end, number);
    // The whole name has to be the number: 12 passes, while 12a leaves a rest and an empty name
    // sets the error.
    bool isNumber = error == std::errc() && rest == end;
    const auto& time = Member(json, timeKey);
    const auto& gold = Member(json, goldKey);
    if (!isNumber || !time.is_number() || !gold.is_number()) {
        throw DocumentError("Error in json file: one of the parameters is broken");
    }
    // The document counts from 1. One below the smallest number there is no level either.
    const RemoteLevelSettings level{ToInt(time), ToInt(gold), number > 0 ? number - 1 : -1};
    // Without time a level never ends, and without a gold time it never begins.
    if (level.FullTime <= 1 || level.GoldTime <= 0 || level.GoldTime >= level.FullTime) {
        throw DocumentError("Level " + name + " has times that nobody can play");
    }
    return level;
}

}  // namespace

RemoteLevelSettingsPack RemoteLevelSettingsPack::FromJson(std::string_view json) {
    RemoteLevelSettingsPack pack;
    try {
        auto root = Parse(json);
        pack.Version = root.is_object() ? ToText(Member(root, "_v")) : "unknown";
        for (const auto& [name, value] : ToObject(Member(root, "levels")).items()) {
            auto level = ReadLevel(name, value);
            // Different names can mean the same level, as 1 and 01 do, and every number below 1
            // ends up as level -1.
            if (!pack.Levels.emplace(level.Level, level).second)
                throw DocumentError("Two entries for level " + name);
        }
    } catch (const DocumentError& error) {
        Systems::LogSystem::Trace(error.what());
        // Entries read before the bad one go too, while a version already read stays.
        pack.Levels.clear();
    }
    return pack;
}

std::string RemoteLevelSettingsPack::ToJson() const {
    auto levels = Json::object();
    for (const auto& [index, level] : Levels) {
        // Undoes the shift of ReadLevel: index 0 is written as 1, and -1 as 0, which reads back as
        // -1.
        levels[std::to_string(index + 1)] = {{timeKey, level.FullTime}, {goldKey, level.GoldTime}};
    }
    return Json{{"levels", std::move(levels)}, {"_v", Version}}.dump(0);
}

}  // namespace Game::Managers::RemoteSettingsManager
