/*
 * Answers the signal for more time with a routine that feeds the amount into ILevelTime in small
 * shares, one a frame, while an effect follows the end of the time bar. The game's state is read
 * again before each share, and a level that is still lost after the last one is set back to play.
 */
#include "game/rules/timer/IncreaseLevelTimeHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GameManager.h"
#include "game/level/ILevelTime.h"
#include "game/level/LevelTimeSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::TimeManager {

using GameManager::GameState;

namespace {
// 50 seconds come as 0.5 a frame over 100 frames, so the length of the show depends on the frame
// rate, not on the amount.
constexpr int steps = 100;
}

IncreaseLevelTimeHandler::IncreaseLevelTimeHandler(Engine::SignalBus& signalBus, Level::ILevelTime& time,
                                                   GameManager::GameManager& gameManager,
                                                   AsyncManager::AsyncManager& asyncManager,
                                                   UI::GameWindowManager& windowManager,
                                                   const IncreaseLevelTimeSettings& settings,
                                                   Level::IFXPlayer* fxPlayer, Level::ITimeDisplay* display)
    : _signalBus(signalBus),
      _time(time),
      _gameManager(gameManager),
      _asyncManager(asyncManager),
      _windowManager(windowManager),
      _settings(settings),
      _fxPlayer(fxPlayer),
      _display(display) {}

void IncreaseLevelTimeHandler::Initialize() {
    _signalBus.Subscribe<Level::IncreaseLevelTimeSignal>(this,
                                                         &IncreaseLevelTimeHandler::OnIncreaseLevelTime);
}

bool IncreaseLevelTimeHandler::IsInLevel() const {
    auto state = _gameManager.GetCurrentState();
    return state == GameState::Gameplay || state == GameState::GameOver;
}

void IncreaseLevelTimeHandler::OnIncreaseLevelTime(const Level::IncreaseLevelTimeSignal& signal) {
    // An ad may have been watched too long: what is won or left needs no time.
    if (IsInLevel()) _asyncManager.StartRoutine(Increase(signal.Value), _lifetime);
}

// Takes the seconds by value, since the routine runs on over many frames and the signal may be
// gone by then.
Engine::Routine IncreaseLevelTimeHandler::Increase(float seconds) {
    auto end = std::make_shared<Level::VectorPositionProvider>(Engine::Vec3(0, 0, 0));
    auto follow = [&] {
        if (_display) end->SetPosition(_display->GetProgressBarPosition());
    };
    follow();
    Engine::Weak<Level::IFXPlayable> effect;
    if (_fxPlayer && _settings.TimeIncreaseEffect)
        effect = _fxPlayer->Play(_settings.TimeIncreaseEffect, end, -1);
    // If the level is won or left in between, the remaining shares are not added.
    for (int i = 0; i < steps && IsInLevel(); ++i) {
        _time.IncreaseTime(seconds / steps);
        follow();
        co_await Engine::NextFrame();
    }
    if (effect) effect->Stop();
    // The loop ends early only in a state other than GameOver, so a lost level is taken up again
    // only with the full amount added.
    if (_gameManager.GetCurrentState() == GameState::GameOver) ReturnToLevel();
}

// The defeat may have opened its window already.
void IncreaseLevelTimeHandler::ReturnToLevel() {
    _gameManager.ChangeState(GameState::Gameplay);
    _windowManager.HideAll();
}

}  // namespace Game::Managers::TimeManager
