#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// When the time has run out, the clan drops everything and is sad, until the player goes on.
class WorkerGameOverHandler final : public Engine::IInitializable {
public:
    WorkerGameOverHandler(Engine::SignalBus& signalBus, WorkerFacade& worker)
        : _signalBus(signalBus), _worker(worker) {}
    void Initialize() override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    Engine::SignalBus& _signalBus;
    WorkerFacade& _worker;
};

}  // namespace Game::Level
