#pragma once

#include "engine/scene/Component.h"

namespace Game::Managers::GameManager {
class GameManager;
struct GamePauseChangedSignal;
}  // namespace Game::Managers::GameManager
namespace Game::Systems::AnalyticsSystem {
class AnalyticsLevelContext;
}

namespace Game::UI {

// How far the level has got, as reports would tell it at each pause.
class UIDevProgressDisplay final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, const Managers::GameManager::GameManager& gameManager,
                   const Systems::AnalyticsSystem::AnalyticsLevelContext& level);

private:
    void OnGamePaused(const Managers::GameManager::GamePauseChangedSignal& signal);

    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Systems::AnalyticsSystem::AnalyticsLevelContext* _level = nullptr;
};

}  // namespace Game::UI
