#pragma once

#include "engine/Forward.h"
#include "game/analytics/Forward.h"
#include "game/core/Forward.h"
#include "game/shared/GameSignals.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

// Reports a level whose player has left the game, each time he does.
class ApplicationLevelContextQuitHandler final {
public:
    ApplicationLevelContextQuitHandler(Engine::SignalBus& signalBus,
                                       const Managers::GameManager::GameManager& gameManager,
                                       const AnalyticsLevelContext& level);

private:
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);
    void OnQuit();

    const Managers::GameManager::GameManager& _gameManager;
    const AnalyticsLevelContext& _level;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
