/*
 * Runs a building whose workers get hungry and are fed by an interaction. `Tick` waits until all
 * are hungry, then signals once and shows the sleeping skeleton; `OnInteractionFinished` feeds
 * them, hides it and arms the check again through `_isCheckHungry`.
 */
#include "game/mapobjects/buildings/DinosaurHungryBuilding.h"

#include <algorithm>

#include "engine/animation/SkeletonRenderer.h"
#include "engine/fields/ContentReport.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(DinosaurHungryBuilding, WorkerBuilding);
BRENNVALE_COMPONENT(DinosaurHungryState, BaseState);

namespace {

IHungryProvider* HungerOf(const Engine::Weak<IWorker>& worker) {
    return worker ? worker->GetObject().FindInChildren<IHungryProvider>(true) : nullptr;
}

}  // namespace

void DinosaurHungryBuilding::CheckContent(Engine::ContentReport& report) const {
    WorkerBuilding::CheckContent(report);
    report.Check(GetObject().FindInChildren<Engine::SkeletonRenderer>(true), "WorkerBuildingSettings",
                 "needs a skeleton below it that sleeps while it waits for food");
}

void DinosaurHungryBuilding::Awake() {
    auto* skeleton = GetObject().FindInChildren<Engine::SkeletonRenderer>(true);
    // `_sleeper` stays null without a skeleton, which is why it is tested at each later use.
    if (!skeleton) return;
    _sleeper = &skeleton->GetObject();
    _sleeper->SetActive(false);
}

bool DinosaurHungryBuilding::IsHungry() const {
    // One worker that is gone or has no hunger makes this false. With no workers at all it is
    // true, as `all_of` is for an empty range.
    return std::ranges::all_of(GetWorkers(), [](auto& worker) {
        auto* hunger = HungerOf(worker);
        return hunger && hunger->IsHungry();
    });
}

bool DinosaurHungryBuilding::IsShowingOutline() const {
    return IsHungry() && Aviability().IsFrozenAvailable();
}

void DinosaurHungryBuilding::Tick() {
    WorkerBuilding::Tick();
    if (!_isCheckHungry || !IsHungry()) return;
    // Cleared before the signal, so that one spell of hunger is announced once and not on every
    // tick.
    _isCheckHungry = false;
    Signals().Fire(InteractionFinishedSignal{});
    if (_sleeper) _sleeper->SetActive(true);
}

void DinosaurHungryBuilding::OnInteractionFinished(int multiplier) {
    Tell(&IInteractableTarget::OnInteractionFinished, multiplier);
    // Feeding comes before the check is armed again, or a tick could take the old hunger for a new
    // one.
    FeedAll();
    Signals().Fire(InteractionFinishedSignal{});
    if (_sleeper) _sleeper->SetActive(false);
    _isCheckHungry = true;
    Signals().Fire(StateChangedSignal{});
    SendFsmEvent("DINO_READY");
}

void DinosaurHungryBuilding::FeedAll() {
    for (auto& worker : GetWorkers()) {
        if (!worker) continue;
        if (auto* hunger = HungerOf(worker)) hunger->Feed();
        // Moves each remaining worker to position 0, even one that had no hunger to feed.
        worker->GetObject().GetTransform().SetPosition(GetWorkerPosition(0));
    }
}

}  // namespace Game::MapObjects
