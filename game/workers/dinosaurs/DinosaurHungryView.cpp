/*
 * Ties the dinosaur's hunger to its visibility and keeps a list of the targets left for its worker
 * type. Construct must come before Initialize, which subscribes to the signal bus. Start fills the
 * list, and destroyed targets leave it.
 */
#include "game/workers/dinosaurs/DinosaurHungryView.h"

#include "engine/signals/SignalBus.h"
#include "game/level/BonusSignals.h"
#include "game/level/IStateController.h"
#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

BRENNVALE_COMPONENT(DinosaurHungryView, WorkerView);

using Managers::BonusManager::BonusType;
using Managers::BonusManager::UpdateBonusSignal;

void DinosaurHungryView::Construct(Engine::SignalBus& signalBus, const WorkerFacade& worker,
                                   const IInteractableManager& interactableManager) {
    _signalBus = &signalBus;
    _worker = &worker;
    _interactableManager = &interactableManager;
}

void DinosaurHungryView::Initialize() {
    WorkerView::Initialize();
    _signalBus->Subscribe<InteractableDestroyedSignal>(this, &DinosaurHungryView::OnInteractableDestroyed);
}

void DinosaurHungryView::Start() {
    for (const auto* target : _interactableManager->GetInteractableTargets()) {
        const auto* provider = target->GetObject().Find<IBalanceSettingsProvider>();
        const auto* settings = provider ? provider->GetBalanceSettings() : nullptr;
        // Targets without balance settings are left out, as are those meant for other workers.
        if (settings && settings->WorkerType == _worker->GetWorkerType()) _targets.push_back(target);
    }
}

void DinosaurHungryView::OnInteractableDestroyed(const InteractableDestroyedSignal& signal) {
    // Feeds only when the last of its own targets goes. Others erase nothing, so an already empty
    // list does not feed it again.
    if (std::erase(_targets, &signal.InteractableTarget) > 0 && _targets.empty()) Feed();
}

void DinosaurHungryView::Feed() {
    _isHungry = false;
    SetVisibility(true);
}

void DinosaurHungryView::Hungry() {
    // Hunger stays set until Feed, which also shows the dinosaur again.
    _isHungry = true;
    SetVisibility(false);
    // The hammer can feed it now.
    if (!IsAllFeed()) _signalBus->Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

}  // namespace Game::Level
