#pragma once

#include "engine/container/Hooks.h"
#include "game/level/Bonuses.h"
#include "game/level/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Level {
struct WorkerCreatedSignal;
}

namespace Game::Managers::TotemManager {

// Totems that work make everybody faster for the rest of the level: those of one kind add up.
class TotemManager final : public Engine::IInitializable {
public:
    TotemManager(Engine::SignalBus& signalBus, Level::IWorkerManager& workerManager, Systems::LogSystem& log,
                 Level::IInteractionBars* bars)
        : _signalBus(signalBus), _workerManager(workerManager), _log(log), _bars(bars) {}
    void Initialize() override;

private:
    void OnTotemEffectStarted(const Level::TotemEffectStartedSignal& signal);
    void OnWorkerCreated(const Level::WorkerCreatedSignal& signal);

    Engine::SignalBus& _signalBus;
    Level::IWorkerManager& _workerManager;
    Systems::LogSystem& _log;
    Level::IInteractionBars* _bars;
    float _speed = 1;
    float _interact = 1;
};

}  // namespace Game::Managers::TotemManager
