#pragma once

#include <functional>
#include <memory>

#include "engine/base/Lifetime.h"
#include "game/records/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::LevelSettingsManager {

// Where the settings of the levels come from.
class ILevelSettingsProvider {
public:
    using LevelSettingsCallback = std::function<void(std::shared_ptr<const LevelSettings>)>;

    virtual ~ILevelSettingsProvider() = default;
    // Calls back once, with null if what was found are no settings; not once `owner` has ended. False:
    // nothing holds the level, and nobody is called. Levels count from 0.
    virtual bool GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                                  const Engine::Lifetime::Token& owner, LevelSettingsCallback callback) = 0;
};

}  // namespace Game::Managers::LevelSettingsManager
