/*
 * Answers the Bonuses command: it hides the pause window if a game window manager exists, then
 * raises the counts through the bonus and booster managers.
 */
#include "game/devtools/commands/DevModeBonusesHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::DevModeManager {

// Used for each type on its own: one command adds 10 hammers, 10 Acceleration and 10 StartPack.
constexpr int count = 10;

void DevModeBonusesHandler::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &DevModeBonusesHandler::OnDevModeCommand);
}

void DevModeBonusesHandler::OnDevModeCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::Bonuses) return;
    // Without a manager there is no window to hide, and the gifts are still given.
    if (auto* windows = _gameWindows.GetManager()) windows->Hide<UI::PauseWindow>();
    _bonusManager.IncreaseBonusCount(BonusManager::BonusType::MultifunctionalHammer, count);
    for (auto type : {BoosterManager::BoosterType::Acceleration, BoosterManager::BoosterType::StartPack}) {
        _boosterManager.IncreaseBoosterCount(type, count);
    }
}

}  // namespace Game::Managers::DevModeManager
