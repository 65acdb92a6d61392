#include "game/records/LevelSettings.h"

#include <algorithm>
#include <optional>

#include "engine/base/Text.h"
#include "engine/fields/AssetType.h"
#include "engine/fields/EnumNames.h"
#include "game/shared/StringExtensions.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_SETTINGS(LevelSettings);

std::string_view GoalValue(std::string_view goal, std::string_view key) {
    for (auto line : StringExtensions::Split(goal, '\n')) {
        const auto equals = line.find('=');
        const auto found = StringExtensions::Trim(line.substr(0, equals));
        if (equals != line.npos && Engine::ToLower(found) == key)
            return StringExtensions::Trim(line.substr(equals + 1));
    }
    return {};
}

namespace {

std::optional<Entities::EResourceType> ReadResource(std::string_view text) {
    for (auto& entry : Engine::EnumNames<Entities::EResourceType>()) {
        if (Engine::ToLower(entry.name) == Engine::ToLower(text)) return entry.value;
    }
    return std::nullopt;
}

int CountAtStart(const LevelSettings& settings, Entities::EResourceType type) {
    int count = 0;
    for (auto& stack : settings.ResourcesOnStart) {
        if (stack.ResourceType == type) count += stack.ResourceCount;
    }
    return count;
}

// Empty if the goal can be played.
std::string_view FindFault(const LevelSettings& settings, std::string_view goal) {
    const auto type = GoalValue(goal, "type");
    if (type == "event") return {};
    if (type == "task") {
        return GoalValue(goal, "guids").empty() ? "a task needs \"guids\", the tags of its objects" : "";
    }
    if (type != "count") return "a goal needs a \"type\": task, count or event";
    const auto resource = ReadResource(GoalValue(goal, "resource"));
    if (!resource) return "a count needs a \"resource\"";
    const auto& visible = settings.VisibleResourceTypes;
    if (std::find(visible.begin(), visible.end(), *resource) == visible.end()) {
        return "its resource has to be among the VisibleResourceTypes";
    }
    const auto count = StringExtensions::ParseInt(GoalValue(goal, "count"));
    return count && *count <= CountAtStart(settings, *resource) ? "is met before the level begins" : "";
}

}  // namespace

void LevelSettings::Fields(Engine::FieldVisitor& visit) {
    visit("FullTime", FullTime)("GoalDefinitions", GoalDefinitions)("GoldTime", GoldTime)("Level", Level);
    visit("PredictedFailCount", PredictedFailCount)("ResourcesOnStart", ResourcesOnStart);
    visit("VisibleResourceTypes", VisibleResourceTypes)("ComicsName", ComicsName);
    visit.Check(FullTime > 1, "FullTime", "has to be above 1");
    visit.Check(GoldTime > 0 && GoldTime <= FullTime, "GoldTime",
                "has to be above 0 and within the FullTime");
    for (auto& goal : GoalDefinitions) {
        const auto fault = FindFault(*this, goal);
        visit.Check(fault.empty(), "GoalDefinitions", fault);
    }
}

}  // namespace Game::Managers::LevelSettingsManager
