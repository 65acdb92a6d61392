/*
 * Works out the crew line of a hint from the target's worker type and the workers' current states.
 */
#include "game/hud/hints/CrewRow.h"

#include <algorithm>

#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerManager.h"

namespace Game::UI {

using namespace Level;

UIRowDefinitionWorker CrewRow(const ITaskTarget& target, const IWorkerManager& workers) {
    const auto type = target.GetWorkerType();
    const int needed = WorkersForATap(target);
    const auto free = std::ranges::count_if(workers.GetAllWorkers(), [type](const IWorker* worker) {
        return !IsBusy(worker->GetWorkerState()) && worker->GetWorkerType() == type;
    });
    // Capped at the need: with 2 needed, 3 free give 2 of 2, and 1 free gives 1 of 2.
    return {{}, std::min(static_cast<int>(free), needed), needed, type};
}

}  // namespace Game::UI
