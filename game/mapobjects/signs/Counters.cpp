/*
 * Shows numbers of a map object on small displays below it. Each Construct casts the given
 * StateController to the one kind its counter can read and subscribes to that object's signals.
 * The signals only say that something happened; the handlers then ask the controller for the
 * present number. If the cast fails, the pointer is null and the count is taken as zero.
 */
#include "game/mapobjects/signs/Counters.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/buildings/WorkerBuilding.h"
#include "game/mapobjects/stocks/StorageStateController.h"
#include "game/mapobjects/stocks/TraderStateController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(StorageCounter, Engine::Component);
BRENNVALE_COMPONENT(TradeCounter, Engine::Component);
BRENNVALE_COMPONENT(WorkerCounter, Engine::Component);

namespace {

// The test reads the count before lowering it. With five children and a count of 2 it sees 2, 1,
// 0, -1, -2, so the first two are active. A count above the number of children shows them all.
void ShowFirst(const Engine::Object& parent, int count) {
    for (auto& child : parent.Children()) child->SetActive(count-- > 0);
}

// Numbers and figures are read the same on an object that is turned round.
void KeepReadable(Engine::Object& sign, const StateController& object) {
    auto& place = sign.GetTransform();
    auto scale = place.LocalScale();
    // A second mirroring cancels the first: -1 times -1 gives 1. It turns round whatever scale the
    // sign has now, so a second call would undo it; Start makes the only one.
    if (object.GetTransform().LocalScale().x < 0) place.SetLocalScale({-scale.x, scale.y});
}

}  // namespace

// ---- StorageCounter

void StorageCounter::Construct(Engine::SignalBus& signalBus, StateController& storage) {
    _storage = dynamic_cast<StorageStateController*>(&storage);
    signalBus.Subscribe<InteractionFinishedSignal>(this, &StorageCounter::UpdateCount);
    signalBus.Subscribe<StateChangedSignal>(this, &StorageCounter::UpdateCount);
}

void StorageCounter::Start() {
    if (_storage) KeepReadable(GetObject(), *_storage);
    UpdateCount();
}

void StorageCounter::UpdateCount() {
    ShowFirst(GetObject(), _storage ? _storage->GetCount() : 0);
}

// ---- TradeCounter

void TradeCounter::Construct(Engine::SignalBus& signalBus, StateController& trader) {
    _trader = dynamic_cast<TraderStateController*>(&trader);
    signalBus.Subscribe<InteractionFinishedSignal>(this, &TradeCounter::UpdateCount);
    signalBus.Subscribe<StateChangedSignal>(this, &TradeCounter::UpdateCount);
}

void TradeCounter::Fields(Engine::FieldVisitor& visit) {
    visit("Open", _open)("Sold", _sold)("Number", _number);
}

void TradeCounter::Start() {
    if (_trader) KeepReadable(GetObject(), *_trader);
    UpdateCount();
}

void TradeCounter::UpdateCount() {
    const int count = _trader ? _trader->GetCountTrading() : 0;
    // A count of 3 shows _open and writes "3"; 0 shows _sold and leaves the old text. Each link
    // may be empty.
    if (_open) _open->SetActive(count > 0);
    if (_sold) _sold->SetActive(count == 0);
    if (_number && count > 0) _number->SetText(std::to_string(count));
}

// ---- WorkerCounter

void WorkerCounter::Construct(Engine::SignalBus& signalBus, StateController& building) {
    _workerBuilding = dynamic_cast<WorkerBuilding*>(&building);
    signalBus.Subscribe<Hut::WorkerEnterSignal>(this, &WorkerCounter::OnWorkerUpdated);
    signalBus.Subscribe<Hut::WorkerExitSignal>(this, &WorkerCounter::OnWorkerUpdated);
}

void WorkerCounter::OnWorkerUpdated() {
    ShowFirst(GetObject(), _workerBuilding ? _workerBuilding->WorkerInBuildingCount() : 0);
}

}  // namespace Game::MapObjects
