#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"

namespace Game::Managers::TimeManager {

// Time is up: the player is offered more of it. If nobody has an offer, he has lost.
class TimeoutHandler final : public Engine::IInitializable {
public:
    TimeoutHandler(Engine::SignalBus& signalBus, GameManager::GameManager& gameManager,
                   const GameManager::GamePauseManager& gamePauseManager)
        : _signalBus(signalBus), _gameManager(gameManager), _gamePauseManager(gamePauseManager) {}
    void Initialize() override;

private:
    void OnTimeout();

    Engine::SignalBus& _signalBus;
    GameManager::GameManager& _gameManager;
    const GameManager::GamePauseManager& _gamePauseManager;
    int _tryCount = 0;
};

}  // namespace Game::Managers::TimeManager
