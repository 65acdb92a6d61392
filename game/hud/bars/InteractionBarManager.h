#pragma once

#include "game/hud/bars/BarManager.h"
#include "game/hud/bars/ProgressBar.h"
#include "game/level/Bars.h"
#include "game/level/Forward.h"

namespace Game::Level {
class Task;
}

namespace Game::UI {

// How far the work of a task is. Whatever speeds up the workers speeds up these bars too.
class InteractionBarManager final : public BarManager<ProgressBar>, public Level::IInteractionBars {
public:
    using BarManager::BarManager;
    void Initialize() override;
    void SetBoosterMultiplier(float multiplier) override { _boosterMultiplier = multiplier; }
    void SetTotemMultiplier(float multiplier) override { _totemMultiplier = multiplier; }

private:
    void OnTaskStatusChanged(const Level::TaskStatusChangedSignal& signal);
    void OnUpgradeBuilding(const Level::FXUpgradeBuildingSignal& signal);
    void ShowWork(const Level::Task& task, const Level::ITaskTarget& target, float seconds);
    // Buildings are upgraded while the game is still paused.
    bool IsMoving() const override { return !IsPaused() || GetGameState() == GameState::BoosterApplying; }
    float GetSpeed() const override { return _totemMultiplier * _boosterMultiplier; }

    float _totemMultiplier = 1;
    float _boosterMultiplier = 1;
};

}  // namespace Game::UI
