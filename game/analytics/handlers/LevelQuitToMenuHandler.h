#pragma once

#include "game/shared/GameSignals.h"

namespace Engine {
class SignalBus;
}

namespace Game::Systems::AnalyticsSystem {
class AnalyticsLevelContext;
}

namespace Game::Systems::AnalyticsSystem::Handlers {

// Reports a level that was left for the menu.
class LevelQuitToMenuHandler final {
public:
    LevelQuitToMenuHandler(Engine::SignalBus& signalBus, const AnalyticsLevelContext& level);

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    const AnalyticsLevelContext& _level;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
