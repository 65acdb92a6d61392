/*
 * Sets up the game flow in the container: its signals, the settings read through `Fields`, a
 * `LoadedLevel` that starts at index 0, and the objects that manage states, pause and screen size.
 * The signals are declared ahead of the bindings whose classes fire them.
 */
#include "game/core/flow/GameManagerInstaller.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/GameStateFactory.h"
#include "game/core/flow/LoadedLevel.h"
#include "game/core/flow/ResizeScreenHandler.h"

namespace Game::Managers::GameManager {

BRENNVALE_COMPONENT(GameManagerInstaller, Engine::Installer);

void GameManagerInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("GameSettings", _gameSettings)("EmptyState", _emptyState)("GameOverState", _gameOverState);
}

void GameManagerInstaller::InstallBindings(Engine::Container& container) {
    auto& signals = container.Signals();
    signals.Declare<GameStateChangedSignal>();
    signals.Declare<GamePauseChangedSignal>();
    signals.Declare<ApplicationPauseSignal>();
    signals.Declare<HighlightGoalsSignal>();
    signals.Declare<ResizeScreenSignal>();
    // Limited to `GameManager`; other classes read these settings through its `GetGameSettings`.
    container.BindValue(_gameSettings).WhenInjectedInto<GameManager>();
    container.BindValue(_emptyState);
    container.BindValue(_gameOverState);
    container.BindValue(LoadedLevel{});
    // `GameManager` is a component, so it is put on a new object of its own and that instance is
    // bound.
    container.Bind<GameManager>().FromExisting(Engine::OnNewObject<GameManager>("GameManager"));
    container.Bind<GameStateFactory>();
    container.Bind<GamePauseManager>();
    container.Bind<ResizeScreenHandler>();
}

}  // namespace Game::Managers::GameManager
