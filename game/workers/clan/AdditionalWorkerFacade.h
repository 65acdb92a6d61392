#pragma once

#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

// Cannot be seen or touched while he is in his hut.
class AdditionalWorkerFacade final : public WorkerFacade {
public:
    void WorkerEnter(IWorkerProviderBuilding& building) override;
};

}  // namespace Game::Level
