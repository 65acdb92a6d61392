/*
 * Hands out the state object for a `GameState`; the caller owns it, while the container is only
 * referenced and must outlive the factory.
 */
#pragma once

#include <memory>

#include "engine/container/Container.h"
#include "game/core/GameState.h"

namespace Game::Managers::GameManager {

class GameStateEntity;

class GameStateFactory final {
public:
    explicit GameStateFactory(Engine::Container& container) : _container(container) {}
    std::unique_ptr<GameStateEntity> CreateState(GameState state) const;

private:
    Engine::Container& _container;
};

}  // namespace Game::Managers::GameManager
