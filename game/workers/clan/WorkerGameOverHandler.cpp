/*
 * Turns changes of the game state into orders for one worker. GameOver cancels his task and makes
 * him sad; a later change to Gameplay sets him back to Staying, if he is still sad.
 */
#include "game/workers/clan/WorkerGameOverHandler.h"

#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

void WorkerGameOverHandler::Initialize() {
    _signalBus.Subscribe<GameStateChangedSignal>(this, &WorkerGameOverHandler::OnGameStateChanged);
}

void WorkerGameOverHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameState::GameOver) {
        _worker.CancelTask();
        // Has to follow CancelTask, which also orders him home; so being sad is the last order he
        // gets.
        _worker.Sad();
        return;
    }
    auto& animation = _worker.GetAnimationController();
    // The first start of Gameplay also arrives here, and the check for Sad keeps it from
    // overwriting another animation.
    if (signal.NewGameState != GameState::Gameplay || animation.GetState() != EAIAnimationState::Sad) return;
    // The player has bought more time.
    animation.SetIgnorePause(false);
    animation.SetState(EAIAnimationState::Staying);
}

}  // namespace Game::Level
