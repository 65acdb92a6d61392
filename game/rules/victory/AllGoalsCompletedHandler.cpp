/*
 * Plays the victory as one routine, Win, which starts when the last goal is met during gameplay
 * and waits for each step before it takes the next. Until Win has credited the level, _wonLevel
 * holds its number, and both a pause of the application and Dispose use it to credit the level
 * early. After the credit the rest is display: the rewards fly off, the win window opens, and
 * fireworks run while it collects them. Each routine is started with _lifetime as its owner.
 */
#include "game/rules/victory/AllGoalsCompletedHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/Bars.h"
#include "game/level/Goals.h"
#include "game/level/IBuilding.h"
#include "game/level/ILevelTime.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerManager.h"
#include "game/level/Victory.h"
#include "game/shared/GameSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::GoalManager {

using AudioManager::EUIAudioClip;
using Engine::Seconds;
using Engine::Vec3;
using GameManager::GameState;

namespace {

// The first levels end without the lesson in saving time.
constexpr int firstLevelWithLeftovers = 3;

struct Firework {
    // After the one before it.
    float delay;
    Vec3 position;
};
// Within the narrowest screen, and in front of everything.
constexpr float fireworkDepth = -1000;
// The delays add up: the fireworks start at about 0.25, 0.25, 0.75, 1.25 and 1.75 seconds, the
// first two together.
const Firework fireworks[] = {
    {0.25f, {0, 6, fireworkDepth}}, {0, {-4.1f, 0, fireworkDepth}}, {0.5f, {4, 5, fireworkDepth}},
    {0.5f, {-4, 5, fireworkDepth}}, {0.5f, {4, 0, fireworkDepth}},
};
// Handed to the player for each firework. Fireworks() does not wait for it, so it ends with the
// last start and not with the last spark.
constexpr float fireworkSeconds = 8;

}  // namespace

AllGoalsCompletedHandler::AllGoalsCompletedHandler(
    Engine::SignalBus& signalBus, AsyncManager::AsyncManager& asyncManager,
    GameManager::GameManager& gameManager, GameManager::GamePauseManager& gamePauseManager,
    LevelSettingsManager::LevelSettingsManager& levelSettings, UI::GameWindowManager& windowManager,
    Level::IWorkerManager& workerManager, Level::IBuildingManager& buildingManager,
    Level::ITaskManager& taskManager, WinRewards& rewards, WinEffects& effects, const WinSettings& settings)
    : _signalBus(signalBus),
      _asyncManager(asyncManager),
      _gameManager(gameManager),
      _gamePauseManager(gamePauseManager),
      _levelSettings(levelSettings),
      _windowManager(windowManager),
      _workerManager(workerManager),
      _buildingManager(buildingManager),
      _taskManager(taskManager),
      _rewards(rewards),
      _effects(effects),
      _settings(settings) {}

void AllGoalsCompletedHandler::Initialize() {
    _signalBus.Subscribe<Level::AllGoalsCompletedSignal>(this,
                                                         &AllGoalsCompletedHandler::OnAllGoalsCompleted);
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this,
                                                              &AllGoalsCompletedHandler::OnApplicationPause);
}

void AllGoalsCompletedHandler::Dispose() {
    // Empty before a victory and after Win has credited it, so an ordinary exit credits nothing.
    if (_wonLevel) _rewards.Credit(*_wonLevel);
}

// Who sends the signal saves after it.
void AllGoalsCompletedHandler::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    // The level stays set here. If the player returns, Win goes on and credits again, which adds
    // only what was earned in between.
    if (signal.Flag && _wonLevel) _rewards.Credit(*_wonLevel);
}

void AllGoalsCompletedHandler::OnAllGoalsCompleted() {
    // BeginVictory leaves the Gameplay state, so a signal that comes during the victory does not
    // start a second one.
    if (_gameManager.GetCurrentState() == GameState::Gameplay) _asyncManager.StartRoutine(Win(), _lifetime);
}

Engine::Routine AllGoalsCompletedHandler::Win() {
    const int level = _levelSettings.GetCurrentLevel();
    // Set before the first wait, so that leaving at any of the waits below still counts as a win.
    _wonLevel = level;
    BeginVictory();
    co_await Engine::NextFrame();
    SendWorkersHome();
    co_await Seconds(0.5);
    // Levels count from 0, so 0, 1 and 2 go without this step.
    if (level >= firstLevelWithLeftovers && _effects.leftovers) co_await _effects.leftovers->Show();
    co_await Seconds(0.5);

    // Comes after the leftovers, because the star is judged by the time as it stands at this call.
    // There is no wait between the credit and the reset, so the level is cleared as soon as it is
    // settled.
    const auto result = _rewards.Credit(level);
    _wonLevel.reset();
    // Goals still in flight finish before the rewards take off. Without that effect the condition
    // holds at once.
    co_await Engine::Until([this] { return !_effects.flyingGoals || !_effects.flyingGoals->IsInProgress(); });
    co_await ThrowRewards(result);
    co_await Seconds(0.2);

    auto* shown = _windowManager.FindWindow<Level::IWinWindow>();
    // Nothing keeps the player here.
    if (!shown) {
        _gameManager.ChangeState(GameState::Menu);
        co_return;
    }
    // The window gets its arguments by place: star, coins, level.
    _windowManager.Show<Level::IWinWindow>({result.IsStar, result.Coins, level});
    // Started without waiting, so the fireworks run alongside the collecting. Both are awaited
    // below, and the player can move on only when the slower one has ended.
    auto fireworks = _asyncManager.StartRoutine(Fireworks(), _lifetime);
    // A cast to a reference throws std::bad_cast if the window is of another type; it does not
    // give null.
    auto& window = dynamic_cast<Level::IWinWindow&>(*shown);
    co_await CollectRewards(result, window);
    co_await fireworks;
    window.AllowMovingForward();
}

// A hammer that was already swinging may meet the last goal while a window is open.
void AllGoalsCompletedHandler::BeginVictory() {
    _signalBus.Fire(AudioManager::UIAudioPlaySignalMusicCrowdingOut{EUIAudioClip::PreVictory});
    _gameManager.ChangeState(GameState::Victory);
    _windowManager.HideAll();
    if (_gamePauseManager.IsPaused()) _gamePauseManager.SetGamePaused(false);
}

void AllGoalsCompletedHandler::SendWorkersHome() {
    // First, so that what they would have used is among the leftovers.
    _taskManager.CancelAll();
    // Those who have worked together would walk home as one.
    constexpr float secondsBetween = 0.3f;
    // Each worker dances a little longer than the one before: 2 seconds, then 2.3, then 2.6. A
    // worker type without a building gets null as its home.
    float danceSeconds = 2;
    for (auto* worker : _workerManager.GetAllWorkers()) {
        auto* home = _buildingManager.GetBuildingForWorkerType(worker->GetWorkerType());
        worker->StartExitSequence(home ? &home->GetObject() : nullptr, danceSeconds);
        danceSeconds += secondsBetween;
    }
}

// ---- What was won

std::function<void()> AllGoalsCompletedHandler::Sound(EUIAudioClip clip) {
    // Captures the bus itself and not this, so the sound needs only the bus to be alive when it is
    // played.
    return [&signals = _signalBus, clip] { signals.Fire(AudioManager::UIAudioPlaySignal{clip}); };
}

// Takes the result by value, because a routine keeps its own copy across waits. Coins go first and
// the star follows once they are done; without a display to start from, either begins at the
// origin.
Engine::Routine AllGoalsCompletedHandler::ThrowRewards(WinResult result) {
    if (result.Coins > 0 && _effects.coins) {
        const auto from = _effects.goals ? _effects.goals->GetGoalIconPosition("HardGem") : Vec3(0, 0, 0);
        co_await _effects.coins->Show(
            from, result.Coins, [] {}, Sound(EUIAudioClip::VictoryFlyGem));
    }
    if (result.IsStar && _effects.star) {
        auto* display = _effects.time;
        // Hiding the star on the time display and playing the sound share one callback, so the
        // star does not show in both places once the flight begins.
        auto start = [display, sound = Sound(EUIAudioClip::VictoryFlyStar)] {
            if (display) display->GoldStarHide();
            sound();
        };
        co_await _effects.star->Show(display ? display->GetGoldStarPosition() : Vec3(0, 0, 0), start);
    }
}

// Tests the same conditions as ThrowRewards, so Continue is called only on an effect that was
// shown before. The window is held by reference and must outlive this routine.
Engine::Routine AllGoalsCompletedHandler::CollectRewards(WinResult result, Level::IWinWindow& window) {
    if (result.IsStar && _effects.star) {
        co_await _effects.star->Continue(window, Sound(EUIAudioClip::VictoryCollectStar));
    }
    if (result.Coins > 0 && _effects.coins) {
        co_await _effects.coins->Continue(window, Sound(EUIAudioClip::VictoryCollectGem));
    }
}

Engine::Routine AllGoalsCompletedHandler::Fireworks() {
    // Ends at once without a player or an effect, so Win's wait for it costs no time.
    if (!_effects.player || !_settings.WinEffect) co_return;
    for (auto& firework : fireworks) {
        if (firework.delay > 0) co_await Seconds(firework.delay);
        _effects.player->Play(_settings.WinEffect,
                              std::make_shared<Level::VectorPositionProvider>(firework.position),
                              fireworkSeconds);
    }
}

}  // namespace Game::Managers::GoalManager
