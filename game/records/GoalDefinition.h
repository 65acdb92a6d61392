#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/records/Forward.h"

namespace Game::Managers::LevelSettingsManager {

// One goal of a level, as its text in the settings says:
//
//   type=count
//   resource=Food
//   count=12
//
// What the text doesn't say is empty. The keys, and the names of resources, may be in upper or lower case.
struct GoalDefinition {
    explicit GoalDefinition(std::string_view text);

    // "task", "count" or "event".
    std::string Type;
    std::string Icon;
    std::string Event;
    std::optional<Entities::EResourceType> Resource;
    std::optional<int> Count;
    // Of map objects ("guids"). Without any it is one empty tag, that of all objects that have none.
    std::vector<std::string> Tags;
};

}  // namespace Game::Managers::LevelSettingsManager
