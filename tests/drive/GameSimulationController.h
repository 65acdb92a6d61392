#pragma once

#include "engine/base/Lifetime.h"
#include "engine/container/Container.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "tests/drive/TestInputManager.h"

namespace Drive {

// The simplest player: he taps the first thing on the map on which somebody could work, and buys more time
// whenever it runs out. A level that he doesn't win can't be won by tapping alone.
class GameSimulationController final {
public:
    // `level`: the container of the level that is played.
    GameSimulationController(Session& session, Engine::Container& level);

    bool IsSimulationFinished() const;
    // At most one tap.
    void Tick();

private:
    void OnTimeout();
    bool IsWorthATap(const Game::Level::IInteractableTarget& target) const;
    bool NeedsCollecting(const Game::Level::IInteractableTarget& target) const;

    TestInputManager _inputManager;
    Engine::Container& _level;
    Game::Level::IInteractableManager& _interactableManager;
    Game::Level::ITaskManager& _taskManager;
    Game::Level::IResourceManager& _resourceManager;
    Engine::Lifetime _lifetime;
};

}  // namespace Drive
