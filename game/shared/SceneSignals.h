#pragma once

#include <string>

namespace Game::Managers::SceneManager {

enum class EScene : int { Menu = 0, Level = 1 };

// A switch has covered the screen and is about to take the old scene away.
struct SceneUnloadSignal {};

struct SceneLoadedSignal {
    EScene Scene = EScene::Menu;
};

// A switch ended without its scene: nothing holds it, or it is damaged. The reason is in the log.
struct SceneFailedSignal {
    std::string SceneName;
};

}  // namespace Game::Managers::SceneManager
