#pragma once

#include <optional>
#include <string>

#include "engine/async/AsyncOperation.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// The levels' scenes, from whichever pack holds them.
class ILevelScenes {
public:
    virtual ~ILevelScenes() = default;
    // Starts to load the level's scene beside the others and says under which name it will be found. None if
    // no pack has it.
    virtual std::optional<Engine::AsyncOperation> GetCurrentScene(int level,
                                                                  VersionManager::GameLevelGroup group,
                                                                  std::string& sceneName) = 0;
};

// Assets that arrive from the common bundle while a scene is shown.
class ICommonAssets {
public:
    virtual ~ICommonAssets() = default;
    // Whether nothing is being loaded.
    virtual bool IsReady() const = 0;
};

}  // namespace Game::Managers::PackManager
