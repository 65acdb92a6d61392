/*
 * Turns the game's change to PreGameplay into the event "ON_GAME_STARTED" for the StateMachine on
 * the same object, which takes it up in its next update.
 */
#include "game/tutorials/graph/FSMMap.h"

#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"
#include "game/tutorials/graph/StateMachine.h"

namespace Game::FSMCustom {

using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(FSMMap, Engine::Component);

void FSMMap::Construct(Engine::SignalBus& signalBus) {
    signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this, &FSMMap::OnGameStateChanged);
}

void FSMMap::Fields(Engine::FieldVisitor& visit) {
    visit("IsPlayed", _isPlayed);
}

void FSMMap::CheckContent(Engine::ContentReport& report) const {
    report.Check(GetObject().Find<StateMachine>(), "type", "needs a StateMachine beside it");
}

void FSMMap::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    // With `IsPlayed` off the event is not sent from here, so a state that waits for it is not
    // left by way of this component.
    if (!_isPlayed || signal.NewGameState != GameState::PreGameplay) return;
    if (auto* graph = GetObject().Find<StateMachine>()) graph->SendEvent("ON_GAME_STARTED");
}

}  // namespace Game::FSMCustom
