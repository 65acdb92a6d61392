#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/mapobjects/Forward.h"
#include "game/shared/DevModeSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::GoalManager {

// Wins the level. The hammer falls on everything, so that there is something to be won: first on all that
// gives something, then on what gives the gem, as its goals are reached last. What a single blow leaves open
// counts as met.
class DevModeWinHandler final : public Engine::IInitializable {
public:
    DevModeWinHandler(Engine::SignalBus& signalBus, UI::GameWindowManager& windowManager,
                      AsyncManager::AsyncManager& asyncManager, GameManager::GameManager& gameManager,
                      Level::IInteractableManager& interactableManager);
    void Initialize() override;

private:
    using Filter = bool (*)(const MapObjects::StateController&);

    void OnDevModeCommand(const DevModeCommandSignal& signal);
    Engine::Routine ForceWin();
    std::vector<Engine::Weak<MapObjects::StateController>> Collect(Filter filter) const;

    Engine::SignalBus& _signalBus;
    UI::GameWindowManager& _windowManager;
    AsyncManager::AsyncManager& _asyncManager;
    GameManager::GameManager& _gameManager;
    Level::IInteractableManager& _interactableManager;
    bool _isEnabled = true;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::GoalManager
