#include "game/rules/timer/TimeoutHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/LevelTimeSignals.h"
#include "game/rules/timer/TimeSignals.h"

namespace Game::Managers::TimeManager {

using GameManager::GameState;

void TimeoutHandler::Initialize() {
    _signalBus.Subscribe<TimeoutSignal>(this, &TimeoutHandler::OnTimeout);
}

void TimeoutHandler::OnTimeout() {
    if (_gameManager.GetCurrentState() != GameState::Gameplay) return;
    _signalBus.Fire(Level::ExtraTimeOfferSignal{++_tryCount});
    // The countdown only runs while nothing pauses the game, so a pause now is that of the offer's window.
    if (!_gamePauseManager.IsPaused()) _gameManager.ChangeState(GameState::GameOver);
}

}  // namespace Game::Managers::TimeManager
