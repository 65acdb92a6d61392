#pragma once

#include <memory>

#include "game/core/flow/GameStateEntity.h"
#include "game/shared/GameState.h"

namespace Game::Managers::GameManager {

// Makes what runs while the game is in a state.
class IGameStateFactory {
public:
    virtual ~IGameStateFactory() = default;
    virtual std::unique_ptr<GameStateEntity> CreateState(GameState state) const = 0;
};

}  // namespace Game::Managers::GameManager
