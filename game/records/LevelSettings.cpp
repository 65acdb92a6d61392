/*
 * Lists the fields of a level's settings for a visitor and then checks them. The checks come last
 * because they compare fields with each other: the gold time with the full time, and count goals
 * with the visible and the starting resources. A goal is kept as text and parsed into a
 * GoalDefinition just for its check.
 */
#include "game/records/LevelSettings.h"

#include <algorithm>

#include "engine/fields/AssetType.h"
#include "game/records/GoalDefinition.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_SETTINGS(LevelSettings);

namespace {

// Adds up stacks of the same type, as the list may name one resource twice; 0 if it names none.
int CountAtStart(const LevelSettings& settings, Entities::EResourceType type) {
    int count = 0;
    for (auto& stack : settings.ResourcesOnStart) {
        if (stack.ResourceType == type) count += stack.ResourceCount;
    }
    return count;
}

// Empty if the goal can be played.
std::string_view FindFault(const LevelSettings& settings, const GoalDefinition& goal) {
    // An event goal passes whatever else it holds.
    if (goal.Type == "event") return {};
    if (goal.Type == "task") {
        const bool hasTags = std::ranges::none_of(goal.Tags, &std::string::empty);
        return hasTags ? "" : "a task needs \"guids\", the tags of its objects";
    }
    if (goal.Type != "count") return "a goal needs a \"type\": task, count or event";
    if (!goal.Resource) return "a count needs a \"resource\"";
    const auto& visible = settings.VisibleResourceTypes;
    if (std::ranges::find(visible, *goal.Resource) == visible.end()) {
        return "its resource has to be among the VisibleResourceTypes";
    }
    // A goal without a count passes. With stacks of 2 and 3 Wood at the start, a count of 5 is
    // refused and 6 is accepted.
    const bool isMet = goal.Count && *goal.Count <= CountAtStart(settings, *goal.Resource);
    return isMet ? "is met before the level begins" : "";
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
        const auto fault = FindFault(*this, GoalDefinition(goal));
        visit.Check(fault.empty(), "GoalDefinitions", fault);
    }
}

}  // namespace Game::Managers::LevelSettingsManager
