#pragma once

#include <vector>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/rules/BoosterSignals.h"

namespace Game::Managers::AsyncManager {
class AsyncManager;
}
namespace Game::Managers::SceneManager {
class SceneManager;
}
namespace Game::UI {
class WindowManager;
}

namespace Game::Managers::BoosterManager {

// The level's side of applying boosters: waits until the player sees the level, then applies them.
class BoosterSceneHandler final {
public:
    BoosterSceneHandler(Engine::SignalBus& signalBus, AsyncManager::AsyncManager& asyncManager,
                        SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager);

private:
    void OnBoostersStartApplied(const BoostersStartAppliedSignal& signal);
    Engine::Routine ApplyingBoosters();

    Engine::SignalBus& _signalBus;
    AsyncManager::AsyncManager& _asyncManager;
    SceneManager::SceneManager& _sceneManager;
    UI::WindowManager& _windowManager;
    // Of the wait.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::BoosterManager
