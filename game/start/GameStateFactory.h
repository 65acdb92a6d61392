/*
 * Has state entities made by a container that it holds only by reference, so the container has to
 * outlive the factory.
 */
#pragma once

#include "engine/container/Container.h"
#include "game/core/flow/IGameStateFactory.h"

namespace Game::Managers::GameManager {

class GameStateFactory final : public IGameStateFactory {
public:
    explicit GameStateFactory(Engine::Container& container) : _container(container) {}
    std::unique_ptr<GameStateEntity> CreateState(GameState state) const override;

private:
    Engine::Container& _container;
};

}  // namespace Game::Managers::GameManager
