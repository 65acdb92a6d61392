#pragma once

#include "engine/base/Lifetime.h"
#include "engine/container/Hooks.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "tests/drive/IGameSimulationController.h"

namespace Engine {
class SignalBus;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::InputManager {
class IInputManager;
}
namespace Game::UI {
class GameWindowManager;
}

namespace Drive {

class TestInputManager;

// The simplest player: he taps the first thing on the map on which somebody could work, and gets more time
// whenever it runs out. A level that he doesn't win can't be won by tapping alone.
class GameSimulationController final : public IGameSimulationController, public Engine::IDisposable {
public:
    // He plays with a TestInputManager only, so in a TestScene.
    GameSimulationController(Game::Managers::InputManager::IInputManager& inputManager,
                             Game::Managers::GameManager::GameManager& gameManager,
                             Engine::SignalBus& signalBus, Game::UI::GameWindowManager& windowManager);

    void InjectSceneContext(Engine::Container& container) override;
    bool IsSimulationFinished() const override;
    // At most one tap.
    void Tick() override;
    void Dispose() override;

private:
    void OnTimeout();
    bool IsWorthATap(const Game::Level::IInteractableTarget& target) const;
    bool NeedsCollecting(const Game::Level::IInteractableTarget& target) const;

    TestInputManager* _inputManager;
    Game::Managers::GameManager::GameManager& _gameManager;
    Engine::SignalBus& _signalBus;
    Game::UI::GameWindowManager& _windowManager;
    Game::Level::IInteractableManager* _interactableManager = nullptr;
    Game::Level::ITaskManager* _taskManager = nullptr;
    Game::Level::IResourceManager* _resourceManager = nullptr;
    Engine::Lifetime _lifetime;
};

}  // namespace Drive
