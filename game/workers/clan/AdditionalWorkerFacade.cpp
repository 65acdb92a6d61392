/*
 * Entering a building first runs the common WorkerFacade entry, then hides the worker's view and
 * switches off his collider if he has one.
 */
#include "game/workers/clan/AdditionalWorkerFacade.h"

#include "engine/physics/Collider.h"
#include "game/workers/clan/WorkerView.h"

namespace Game::Level {

BRENNVALE_COMPONENT(AdditionalWorkerFacade, WorkerFacade);

void AdditionalWorkerFacade::WorkerEnter(IWorkerProviderBuilding& building) {
    WorkerFacade::WorkerEnter(building);
    GetView().SetVisibility(false);
    if (auto* collider = GetCollider()) collider->SetEnabled(false);
}

}  // namespace Game::Level
