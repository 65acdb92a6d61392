#pragma once

#include <string>
#include <vector>

#include "game/records/ResourceStack.h"

namespace Game::Managers::LevelSettingsManager {

// How one level is played. Designers write it for each level and, where they differ, for each level group.
struct LevelSettings {
    // How often the player has lost this level. Not content.
    int FailCount = 0;
    // Seconds; from 5000 on the level has no countdown.
    int FullTime = 0;
    // One text for each goal, as a GoalDefinition reads it.
    std::vector<std::string> GoalDefinitions;
    // The star is won with so many seconds or less used up.
    int GoldTime = 0;
    // As written in the file, for messages.
    int Level = 0;
    // How often designers expect it to be lost before it is won.
    int PredictedFailCount = 0;
    std::vector<Entities::ResourceStack> ResourcesOnStart;
    std::vector<Entities::EResourceType> VisibleResourceTypes;
    // The picture that belongs to the level; may be empty.
    std::string ComicsName;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Managers::LevelSettingsManager
