#pragma once

#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/StateController.h"
#include "game/shared/Forward.h"

namespace Game::Level {
class IHintManager;
}

namespace Game::MapObjects {

// On a spot from which another object is served: tells the player, while he drags somebody who could do it,
// that this is the place.
class NeedWaterHintHandler final : public Engine::IInitializable, public Engine::IDisposable {
public:
    NeedWaterHintHandler(Engine::SignalBus& signalBus, StateController& spot, IHintManager* hints)
        : _signalBus(signalBus), _spot(spot), _hints(hints) {}

    void Initialize() override;
    void Dispose() override { RemoveHint(); }

private:
    void OnWorkerDraged(const WorkerDragedSignal& signal);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void FindServedObject();
    void RemoveHint();

    Engine::SignalBus& _signalBus;
    StateController& _spot;
    IHintManager* _hints;
    IHint* _currentHint = nullptr;
    Engine::Weak<ISelectStateProvider> _served;
};

}  // namespace Game::MapObjects
