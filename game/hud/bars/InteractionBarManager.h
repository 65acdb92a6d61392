#pragma once

#include "game/hud/bars/BarManager.h"
#include "game/hud/bars/ProgressBar.h"
#include "game/level/Bars.h"
#include "game/level/Bonuses.h"

namespace Game::Level {
class Task;
struct TaskStatusChangedSignal;
}  // namespace Game::Level

namespace Game::UI {

// How far the work of a task is. Whatever speeds up the workers speeds up these bars too.
class InteractionBarManager final : public BarManager<ProgressBar>, public Level::IInteractionBars {
public:
    InteractionBarManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
                          const Managers::GameManager::GamePauseManager& gamePauseManager,
                          const Managers::GameManager::GameManager& gameManager, Pool& pool,
                          const Level::IBonusManager* bonusManager);
    void Initialize() override;
    void SetBoosterMultiplier(float multiplier) override { _boosterMultiplier = multiplier; }
    void SetTotemMultiplier(float multiplier) override { _totemMultiplier = multiplier; }

private:
    void OnTaskStatusChanged(const Level::TaskStatusChangedSignal& signal);
    void OnUpgradeBuilding(const Level::FXUpgradeBuildingSignal& signal);
    void ShowWork(const Level::Task& task, const Level::ITaskTarget& target, float seconds);
    // Buildings are upgraded while the game is still paused.
    bool IsMoving() const override { return !IsPaused() || GetGameState() == GameState::BoosterApplying; }
    float GetSpeed() const override { return _multiplier * _totemMultiplier * _boosterMultiplier; }

    const Level::IBonusManager* _bonusManager;
    float _multiplier = 1;
    float _totemMultiplier = 1;
    float _boosterMultiplier = 1;
};

}  // namespace Game::UI
