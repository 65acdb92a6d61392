/*
 * On the Restart command, hides the pause window where a window manager exists, then asks the game
 * manager for the LevelLoading state.
 */
#include "game/devtools/commands/DevModeRestartHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::GameManager {

void DevModeRestartHandler::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &DevModeRestartHandler::OnDevModeCommand);
}

void DevModeRestartHandler::OnDevModeCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::Restart) return;
    if (auto* windows = _gameWindows.GetManager()) windows->Hide<UI::PauseWindow>();
    // Reached with or without a window manager, so the restart does not depend on a level's
    // windows.
    _gameManager.ChangeState(GameState::LevelLoading);
}

}  // namespace Game::Managers::GameManager
