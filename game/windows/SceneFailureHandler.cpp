/*
 * Turns a failed scene into an error window in the menu. A failure outside the menu state first
 * moves the game there and keeps the message waiting in `_hasToTell` until the next scene has
 * loaded. In the menu state it is told at once.
 */
#include "game/windows/SceneFailureHandler.h"

#include <string>

#include "game/core/flow/FadeManager.h"
#include "game/core/flow/GameManager.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::Managers::SceneManager {

SceneFailureHandler::SceneFailureHandler(Engine::SignalBus& signalBus, GameManager::GameManager& gameManager,
                                         FadeManager::FadeManager& fadeManager,
                                         UI::WindowManager& windowManager)
    : _signalBus(signalBus),
      _gameManager(gameManager),
      _fadeManager(fadeManager),
      _windowManager(windowManager) {}

void SceneFailureHandler::Initialize() {
    _signalBus.Subscribe<SceneFailedSignal>(this, &SceneFailureHandler::OnSceneFailed);
    _signalBus.Subscribe<SceneLoadedSignal>(this, &SceneFailureHandler::OnSceneLoaded);
}

void SceneFailureHandler::OnSceneFailed() {
    if (_gameManager.GetCurrentState() == GameManager::GameState::Menu) {
        // The menu itself is missing: there is nowhere else to go.
        _fadeManager.SetAlpha(0);
        return ShowError();
    }
    // Set before the state changes, so that the load which follows finds it, however soon it is
    // reported.
    _hasToTell = true;
    _windowManager.Hide<UI::LoadingLevelWindow>();
    _gameManager.ChangeState(GameManager::GameState::Menu);
}

void SceneFailureHandler::OnSceneLoaded() {
    // Clears the flag as it reads it, so the loads after this one show nothing.
    if (std::exchange(_hasToTell, false)) ShowError();
}

void SceneFailureHandler::ShowError() {
    _windowManager.Show<UI::GenericErrorWindow>({"ui.window.sceneerror.description"_text});
}

}  // namespace Game::Managers::SceneManager
