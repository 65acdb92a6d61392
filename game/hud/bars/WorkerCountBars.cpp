/*
 * Drives bars that show a number of workers and carry a button to call one back. Two managers fill
 * them from signals; they differ in how the speed is worked out and in what the button does. The
 * button's listener is added after each Show and dropped in Despawned, so that a bar used again
 * does not call back workers of its former owner.
 */
#include "game/hud/bars/WorkerCountBars.h"

#include "engine/fields/FieldVisitor.h"
#include "game/level/Bars.h"
#include "game/level/IWorkerHandlerProvider.h"

namespace Game::UI {

using namespace Level;

BRENNVALE_COMPONENT(DroppableBar, ProgressBar);

namespace {

// Whoever was dropped last leaves first.
void CallBackDropped(BarState& state) {
    // A state that handles no workers, or has none at the moment, makes the tap do nothing.
    auto* inside = dynamic_cast<IWorkerHandlerProvider*>(&state);
    auto* worker = inside ? inside->GetWorker() : nullptr;
    if (!worker) return;
    // Asked before CancelTask, so that the answer cannot depend on what cancelling changes in the
    // state.
    auto home = inside->GetWorkerSpawnPosition();
    worker->CancelTask();
    worker->GoToSpawnPoint(home);
}

// Who works alone can only be called back in the first half.
void CallBackHelper(BarState& state) {
    auto* inside = dynamic_cast<IWorkerHandlerProvider*>(&state);
    auto* work = dynamic_cast<IProgressProvider*>(&state);
    auto* worker = inside && work ? inside->GetWorker() : nullptr;
    if (!worker) return;
    int count = inside->GetCurrentWorkerCount();
    // With two or more workers one may leave at any time. A lone worker may leave at a progress of
    // 0.4, but no longer at 0.5.
    if (count >= 2 || (count == 1 && work->GetCurrentProgress() < 0.5f)) worker->CancelTask();
}

// Each worker after the first adds workerKoef - 1. With a speed of 1 and a workerKoef of 1.5, one
// worker gives 1 and three give 1 + 0.5 * 2 = 2.
float SpeedOf(float speed, float workerKoef, int workerCount) {
    return speed + (workerKoef - 1) * static_cast<float>(workerCount - 1);
}

}  // namespace

void DroppableBar::Fields(Engine::FieldVisitor& visit) {
    ProgressBar::Fields(visit);
    visit("Count", _count)("Button", _button);
}

void DroppableBarManager::Initialize() {
    BarManager::Initialize();
    On<DroppableProducingStartSignal>([this](const DroppableProducingStartSignal& signal) {
        auto& state = signal.State;
        auto& bar =
            Show(&state, state.GetRoundProgressBarPosition(), {signal.Value, signal.Value, signal.Speed});
        bar.SetWorkerCount(signal.WorkerCount);
        // The callback refers to the state itself, which therefore has to live until the bar is
        // removed.
        bar.SetCancel([&state] { CallBackDropped(state); });
    });
    On<DroppableProducingChangedSignal>([this](const DroppableProducingChangedSignal& signal) {
        // Both this and FindBar pass over a state without a bar, so a change that comes after the
        // stop has no effect.
        SetSpeed(&signal.State, signal.Speed);
        if (auto* bar = FindBar(&signal.State)) bar->SetWorkerCount(signal.WorkerCount);
    });
    On<DroppableProducingStopSignal>([this](auto& signal) { Remove(&signal.State); });
}

void SeveralWorkerBarManager::Initialize() {
    // BarManager::Initialize is left out because it would remove the bars on GameOver or Victory.
    // They stand still from then on, as Tick moves them only during Gameplay.
    On<SeveralWorkerInteractStartSignal>([this](const SeveralWorkerInteractStartSignal& signal) {
        auto& state = signal.State;
        float speed = SpeedOf(signal.Speed, signal.WorkerKoef, signal.WorkerCount);
        auto& bar = Show(&state, state.GetRoundProgressBarPosition(), {signal.Value, signal.Value, speed});
        bar.SetWorkerCount(signal.WorkerCount);
        bar.SetCancel([&state] { CallBackHelper(state); });
    });
    On<SeveralWorkerInteractChangedSignal>([this](const SeveralWorkerInteractChangedSignal& signal) {
        SetSpeed(&signal.State, SpeedOf(signal.Speed, signal.WorkerKoef, signal.WorkerCount));
        if (auto* bar = FindBar(&signal.State)) bar->SetWorkerCount(signal.WorkerCount);
    });
    On<SeveralWorkerInteractStopSignal>([this](auto& signal) { Remove(&signal.State); });
}

}  // namespace Game::UI
