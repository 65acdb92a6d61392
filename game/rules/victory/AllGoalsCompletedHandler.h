#pragma once

#include <optional>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/rules/victory/WinRewards.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Level {
class IFXCoinManager;
class IFXWin;
class IFXWinStarManager;
class IWinWindow;
}  // namespace Game::Level

namespace Game::Managers::GoalManager {

struct WinSettings {
    // The firework over the win window.
    Level::FXTemplate WinEffect;
};

// What the victory shows. Each may be missing, then its step is skipped.
struct WinEffects {
    WinEffects(Level::IFXWin* leftovers, Level::IFXFlyingGoalManager* flyingGoals,
               Level::IFXCoinManager* coins, Level::IFXWinStarManager* star, Level::IFXPlayer* player,
               Level::IGoalDisplay* goals, Level::ITimeDisplay* time)
        : leftovers(leftovers),
          flyingGoals(flyingGoals),
          coins(coins),
          star(star),
          player(player),
          goals(goals),
          time(time) {}

    Level::IFXWin* leftovers;
    Level::IFXFlyingGoalManager* flyingGoals;
    Level::IFXCoinManager* coins;
    Level::IFXWinStarManager* star;
    Level::IFXPlayer* player;
    Level::IGoalDisplay* goals;
    Level::ITimeDisplay* time;
};

// The victory, from the last goal to the win window: the workers go home, what is left becomes time, then the
// level is settled, and then the player sees what he has won. Whoever leaves the game before that has won all
// the same: the level is settled on his way out, and again if he comes back and what is left earns a star.
class AllGoalsCompletedHandler final : public Engine::IInitializable, public Engine::IDisposable {
public:
    AllGoalsCompletedHandler(Engine::SignalBus& signalBus, AsyncManager::AsyncManager& asyncManager,
                             GameManager::GameManager& gameManager,
                             GameManager::GamePauseManager& gamePauseManager,
                             LevelSettingsManager::LevelSettingsManager& levelSettings,
                             UI::GameWindowManager& windowManager, Level::IWorkerManager& workerManager,
                             Level::IBuildingManager& buildingManager, Level::ITaskManager& taskManager,
                             WinRewards& rewards, WinEffects& effects, const WinSettings& settings);
    void Initialize() override;
    void Dispose() override;

private:
    void OnAllGoalsCompleted();
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);
    Engine::Routine Win();
    void BeginVictory();
    void SendWorkersHome();
    Engine::Routine ThrowRewards(WinResult result);
    Engine::Routine CollectRewards(WinResult result, Level::IWinWindow& window);
    Engine::Routine Fireworks();
    std::function<void()> Sound(AudioManager::EUIAudioClip clip);

    Engine::SignalBus& _signalBus;
    AsyncManager::AsyncManager& _asyncManager;
    GameManager::GameManager& _gameManager;
    GameManager::GamePauseManager& _gamePauseManager;
    LevelSettingsManager::LevelSettingsManager& _levelSettings;
    UI::GameWindowManager& _windowManager;
    Level::IWorkerManager& _workerManager;
    Level::IBuildingManager& _buildingManager;
    Level::ITaskManager& _taskManager;
    WinRewards& _rewards;
    WinEffects& _effects;
    const WinSettings& _settings;
    // Won, but not settled yet.
    std::optional<int> _wonLevel;
    // Of the victory's routines.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::GoalManager
