#pragma once

#include "engine/scene/Component.h"
#include "game/analytics/Forward.h"
#include "game/core/Forward.h"
#include "game/shared/Forward.h"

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
