#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/mapobjects/Forward.h"

namespace Game::MapObjects {

class StorageStateController;
class TraderStateController;
class WorkerBuilding;

// These stand below a map object and show a number of it. They follow the object's own signals.

// A stone for each time that a storage can still be taken from: its children, in their order.
class StorageCounter final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, StateController& storage);
    void Start() override;

private:
    void UpdateCount();
    StorageStateController* _storage = nullptr;
};

// The number of trades that are left, on a sign; after the last one, another sign.
class TradeCounter final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, StateController& trader);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

private:
    void UpdateCount();
    TraderStateController* _trader = nullptr;
    Engine::Link<Engine::Object> _open;
    Engine::Link<Engine::Object> _sold;
    Engine::Link<Engine::Label> _number;
};

// A figure for each worker who is in the hut: its children, in their order.
class WorkerCounter final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, StateController& building);
    void Start() override { OnWorkerUpdated(); }

private:
    void OnWorkerUpdated();
    WorkerBuilding* _workerBuilding = nullptr;
};

}  // namespace Game::MapObjects
