#pragma once

namespace Game::Managers::LevelSettingsManager {

// The settings of the level to be played are ready. Comes again whenever they were loaded anew.
struct LevelSettingsInitializedSignal {};

// The level to be played may have changed.
struct LevelSettingsUpdatedSignal {
    int Level = 0;
};

}  // namespace Game::Managers::LevelSettingsManager
