#pragma once

#include "engine/Forward.h"
#include "game/analytics/Forward.h"
#include "game/shared/GameSignals.h"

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
