/*
 * Turns a GameState value into a state entity that the container builds, and hands its ownership
 * to the caller. What a state's constructor asks for comes from that container.
 */
#include "game/start/GameStateFactory.h"

#include <stdexcept>

#include "game/shared/INetworkTimeManager.h"
#include "game/start/GameStates.h"

namespace Game::Managers::GameManager {

std::unique_ptr<GameStateEntity> GameStateFactory::CreateState(GameState state) const {
    switch (state) {
        case GameState::Empty:
            return _container.Create<EmptyState>();
        case GameState::Menu:
            return _container.Create<MenuState>();
        case GameState::LevelLoading:
            return _container.Create<LevelLoadingState>();
        case GameState::BoosterApplying:
            return _container.Create<BoosterApplyingState>();
        case GameState::PreGameplay:
            return _container.Create<PreGameplayState>();
        case GameState::Gameplay:
            return _container.Create<GameplayState>();
        case GameState::GameOver:
            return _container.Create<GameOverState>();
        case GameState::Victory:
            return _container.Create<VictoryState>();
    }
    // The switch has no default, so a compiler that warns about unhandled enumerators can point at
    // a new state. A value without a case throws here.
    throw std::logic_error("Code should not be reached");
}

}  // namespace Game::Managers::GameManager
