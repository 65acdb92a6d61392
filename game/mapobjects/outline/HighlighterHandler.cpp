/*
 * Counts down a random time and then asks the object to highlight itself, over and over. Tick does
 * the counting in coarse steps, while signals about the object's state, its tasks or the game's
 * start draw a new time. A task on the object stops the count until that task is removed.
 */
#include "game/mapobjects/outline/HighlighterHandler.h"

#include <utility>

#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/TaskSignals.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

namespace {
constexpr float secondsBetweenLooks = 0.25f;
}

HighlighterHandler::HighlighterHandler(Managers::GameManager::GamePauseManager& gamePauseManager,
                                       StateController& object, Engine::SignalBus& signalBus,
                                       const Engine::Clock& clock, Engine::Random& random)
    : _gamePauseManager(gamePauseManager),
      _object(object),
      _signalBus(signalBus),
      _clock(clock),
      _random(random) {}

void HighlighterHandler::Initialize() {
    _signalBus.Subscribe<InteractionFinishedSignal>(this, &HighlighterHandler::ResetTimer);
    _signalBus.Subscribe<StateChangedSignal>(this, &HighlighterHandler::ResetTimer);
    _signalBus.Subscribe<AviabilityChangedSignal>(this, &HighlighterHandler::ResetTimer);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &HighlighterHandler::OnGameStateChanged);
    _signalBus.Subscribe<TaskCreatedSignal>(this, &HighlighterHandler::OnTaskCreated);
    _signalBus.Subscribe<TaskRemovedSignal>(this, &HighlighterHandler::OnTaskRemoved);
}

void HighlighterHandler::Tick() {
    // Neither counter moves here, so after a pause the wait goes on from where it stood.
    if (_isTaskCreated || _gamePauseManager.IsPaused()) return;
    // Every map object has one of these, so they don't ask it each frame.
    _unseen += static_cast<float>(_clock.DeltaTime());
    if (_unseen < secondsBetweenLooks) return;
    // The whole collected time is handed on, so none is lost to the coarse steps: with frames of
    // 0.1 seconds the third one passes on 0.3.
    const float passed = std::exchange(_unseen, 0.0f);
    auto* settings = _object.GetHighlightSettings();
    // The collected time is already cleared, so time spent unavailable does not shorten the wait.
    if (!settings || !settings->Enabled || !_object.IsAvailable() || !_object.IsInteractable()) return;
    // The highlight comes one look after the timeout drops below zero: from 0.5 in steps of 0.25
    // it reaches -0.25 at the third look and fires at the fourth.
    if (_timeout >= 0) {
        _timeout -= passed;
        return;
    }
    _object.NotifyHighlightEntity();
    ResetTimer();
}

// Without settings the old timeout stays as it is.
void HighlighterHandler::ResetTimer() {
    if (auto* settings = _object.GetHighlightSettings())
        _timeout = _random.Between(settings->TimeMin, settings->TimeMax);
}

void HighlighterHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameState::PreGameplay) ResetTimer();
}

void HighlighterHandler::OnTaskCreated(const TaskCreatedSignal& signal) {
    if (IsSameObject(signal.Task->GetTarget(), _object)) _isTaskCreated = true;
}

void HighlighterHandler::OnTaskRemoved(const TaskRemovedSignal& signal) {
    if (!IsSameObject(signal.Task->GetTarget(), _object)) return;
    _isTaskCreated = false;
    ResetTimer();
}

}  // namespace Game::MapObjects
