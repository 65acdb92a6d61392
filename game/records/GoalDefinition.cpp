/*
 * Reads one goal from its settings text by treating it as a section of an INI file.
 */
#include "game/records/GoalDefinition.h"

#include <fmt/format.h>

#include "engine/fields/EnumNames.h"
#include "game/records/ResourceStack.h"
#include "game/shared/IniFile.h"
#include "game/shared/StringExtensions.h"

namespace Game::Managers::LevelSettingsManager {

GoalDefinition::GoalDefinition(std::string_view text) {
    // The text has no section of its own, so one is put in front for GetSection to find.
    auto file = Systems::IniFile::Parse(fmt::format("[goal]\n{}", text));
    auto& values = file.GetSection("goal");
    // May stand in quotes.
    const auto value = [&](const char* key) {
        const auto found = StringExtensions::Trim(values[key]);
        // A lone quote mark is both first and last; without the size check it would pass for an
        // empty quoted value.
        const bool isQuoted = found.size() > 1 && found.front() == '"' && found.back() == '"';
        return std::string(isQuoted ? found.substr(1, found.size() - 2) : found);
    };
    Type = value("type");
    Icon = value("icon");
    Event = value("event");
    Resource = Engine::EnumFromAnyCase<Entities::EResourceType>(value("resource"));
    Count = StringExtensions::ParseInt(value("count"));
    const auto tags = value("guids");
    // "a, b" gives the tags "a" and "b".
    for (auto tag : StringExtensions::Split(tags, ',')) Tags.emplace_back(StringExtensions::Trim(tag));
}

}  // namespace Game::Managers::LevelSettingsManager
