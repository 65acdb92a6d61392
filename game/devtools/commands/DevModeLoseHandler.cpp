/*
 * On the Lost command, sets the level's time to zero and then hides the pause window. Other
 * commands pass by untouched, since every handler of this signal receives all of them.
 */
#include "game/devtools/commands/DevModeLoseHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/level/ILevelTime.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::TimeManager {

void DevModeLoseHandler::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &DevModeLoseHandler::OnDevModeCommand);
}

void DevModeLoseHandler::OnDevModeCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::Lost) return;
    _time.SetTimeToZero();
    _windowManager.Hide<UI::PauseWindow>();
}

}  // namespace Game::Managers::TimeManager
