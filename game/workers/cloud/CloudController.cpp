/*
 * Queues the cloud's ways as steps: a flight to the target, or a jump home followed by entering
 * it.
 */
#include "game/workers/cloud/CloudController.h"

#include "game/level/IBuilding.h"
#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

void CloudController::PushMovement(ITaskTarget& target) {
    const auto& settings = GetServices().settings;
    const auto position = target.GetObject().GetTransform().Position();
    // Place and speed are fixed when the step is queued: speed 2 with multiplier 1.5 flies at 3.
    Push(Steps().DragAndDrop(position, settings.Speed * GetSpeedMultiplier(), settings.Epsilon));
}

void CloudController::GoHomeTask(float) {
    auto* home = GetWorker().GetHome();
    // Without a home nothing is queued.
    if (!home) return;
    Push(Steps().TeleportToPosition(home->GetWorkerPosition(GetWorker())));
    Then([this, home] { home->WorkerEnter(GetWorker()); });
}

}  // namespace Game::Level
