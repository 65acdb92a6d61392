/*
 * Turns the signals of producing, regrowing and tapped objects into bars. Each manager knows a bar
 * by the address of the state in the signal, so a change or stop reaches the bar only if it
 * carries the same state as the start. Tapped objects send their fill themselves; for the others
 * BarManager counts the time down at the speed last signalled.
 */
#include "game/hud/bars/SourceBars.h"

#include "game/level/Bars.h"

namespace Game::UI {

using namespace Level;

void ProducingBarManager::Initialize() {
    BarManager::Initialize();
    On<ProducingStartSignal>([this](const ProducingStartSignal& signal) {
        // Time in all and time left are equal, so the bar starts empty. With a Value of 10 and a
        // Speed of 2 it is full after 5 seconds of unpaused play.
        Show(&signal.State, signal.State.GetProgressBarPosition(),
             {signal.Value, signal.Value, signal.Speed});
    });
    On<ProducingSpeedChangedSignal>([this](auto& signal) { SetSpeed(&signal.State, signal.Value); });
    On<ProducingStopSignal>([this](auto& signal) { Remove(&signal.State); });
}

void WorkerProducingBarManager::Initialize() {
    BarManager::Initialize();
    On<WorkerProducingStartSignal>([this](const WorkerProducingStartSignal& signal) {
        Show(&signal.State, signal.State.GetProgressBarPosition(),
             {signal.Value, signal.Value, signal.Speed});
    });
    On<WorkerProducingSpeedChangedSignal>([this](auto& signal) { SetSpeed(&signal.State, signal.Value); });
    On<WorkerProducingStopSignal>([this](auto& signal) { Remove(&signal.State); });
}

void RestoreableBarManager::Initialize() {
    BarManager::Initialize();
    On<RestoreableStartRestoreSignal>([this](const RestoreableStartRestoreSignal& signal) {
        auto& state = signal.RestoreableState;
        // Regrowth can be joined midway: with a MaxValue of 20 and a CurrentValue of 5 the next
        // moving tick fills the bar to 1 - 5 / 20 = 0.75.
        Show(&state, state.GetRoundProgressBarPosition(),
             {signal.MaxValue, signal.CurrentValue, signal.Multiplier})
            .ShowResource(signal.EResourceType);
    });
    On<RestoreableSpeedChangedSignal>(
        [this](auto& signal) { SetSpeed(&signal.RestoreableState, signal.Value); });
    On<RestoreableStopRestoreSignal>([this](auto& signal) { Remove(&signal.RestoreableState); });
}

void RoundBarManager::Initialize() {
    BarManager::Initialize();
    On<RestoreableTapStartSignal>([this](const RestoreableTapStartSignal& signal) {
        auto& state = signal.ResourceTapProviderState;
        Show(&state, state.GetRoundProgressBarPosition(), {signal.Value, signal.Value, signal.Speed})
            .ShowResource(signal.EResourceType);
    });
    On<RestoreableTapSpeedChangedSignal>([this](auto& signal) { SetSpeed(&signal.State, signal.Value); });
    On<RestoreableTapStopSignal>([this](auto& signal) { Remove(&signal.ResourceTapProviderState); });
}

void TapableBarManager::Initialize() {
    // BarManager::Initialize is not called, so these bars do not react to the game state and stay
    // until their stop signal.
    On<TapableBarStartedSignal>([this](const TapableBarStartedSignal& signal) {
        auto& state = signal.ManyInteractState;
        // A repeated start leaves the bar alone. The time keeps its defaults because IsMoving is
        // false and Tick never gets to it.
        if (!FindBar(&state)) Show(&state, state.GetProgressBarPosition(), {}).SetProgress(signal.Value);
    });
    On<TapableBarUpdatedSignal>([this](const TapableBarUpdatedSignal& signal) {
        if (auto* bar = FindBar(&signal.ManyInteractState)) bar->SetProgress(signal.Value);
    });
    On<TapableBarStopedSignal>([this](auto& signal) { Remove(&signal.ManyInteractState); });
}

}  // namespace Game::UI
