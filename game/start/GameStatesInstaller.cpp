/*
 * Gives the container what the game's states are made with: the settings of the defeat, which the
 * component's fields can set, and the factory, which others reach only through its interface.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/start/GameStateFactory.h"
#include "game/start/GameStates.h"

namespace Game::Managers::GameManager {

class GameStatesInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("GameOverState", _gameOverState); }

    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_gameOverState);
        container.Bind<GameStateFactory>().OnlyAs<IGameStateFactory>();
    }

    GameOverState::Settings _gameOverState;
};
BRENNVALE_COMPONENT(GameStatesInstaller, Engine::Installer);

}  // namespace Game::Managers::GameManager
