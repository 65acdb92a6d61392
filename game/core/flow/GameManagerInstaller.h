/*
 * Carries the settings of the game and of two of its states as fields, which `Fields` names to the
 * visitor and `InstallBindings` puts into the container.
 */
#pragma once

#include "engine/scene/Context.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GameStates.h"

namespace Game::Managers::GameManager {

class GameManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

private:
    GameManager::GameSettings _gameSettings;
    EmptyState::Settings _emptyState;
    GameOverState::Settings _gameOverState;
};

}  // namespace Game::Managers::GameManager
