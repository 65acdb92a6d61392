#pragma once

#include <string>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Managers::UpdateManager {
struct UpdateRequiredSignal;
}

namespace Game::UI {

// Tells the player, in the menu, what keeps the game from going on: a full disk, no network, levels that the
// server lacks, a build too old.
// Those who find it out only fire a signal.
class MenuAlertHandler final : public Engine::IInitializable {
public:
    MenuAlertHandler(Engine::SignalBus& signalBus, const Managers::GameManager::GameManager& gameManager,
                     WindowManager& windowManager, MenuWindowManagerMirror& menuWindows,
                     Engine::RoutineRunner& routines,
                     Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;

private:
    void OnSpaceError();
    void OnNetworkError();
    void OnPackError();
    void OnUpdateRequired(const Managers::UpdateManager::UpdateRequiredSignal& signal);
    Engine::Routine RequireUpdate(std::string minimumVersion);
    bool IsInMenu() const;

    Engine::SignalBus& _signalBus;
    const Managers::GameManager::GameManager& _gameManager;
    WindowManager& _windowManager;
    MenuWindowManagerMirror& _menuWindows;
    Engine::RoutineRunner& _routines;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
