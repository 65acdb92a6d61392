/*
 * Queues a wait, the walk home and the entering, in this order. Without a home nothing is queued,
 * not even the wait.
 */
#include "game/workers/dinosaurs/DinosaurController.h"

#include "game/level/IBuilding.h"
#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

void DinosaurController::GoHomeTask(float delay) {
    auto* home = GetWorker().GetHome();
    if (!home) return;
    Push(Steps().Timeout(delay));
    Push(Steps().MoveToPosition(home->GetWorkerPosition(GetWorker()), 0, false));
    Then([this, home] { home->WorkerEnter(GetWorker()); });
}

}  // namespace Game::Level
