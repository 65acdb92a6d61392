/*
 * Counts how often a pile can still be taken from, and changes its state as the count falls. Each
 * finished interaction takes one off, while ToEndState drops the whole count and walks to the last
 * state. The resources it gives are those of one take times the count left.
 */
#include "game/mapobjects/stocks/StorageStateController.h"

#include "engine/fields/ContentReport.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(StorageStateController, StateController);

void StorageStateController::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("HalfEmptyCount", _halfEmptyCount)("Count", _count);
}

void StorageStateController::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    report.Check(_count > 0, "Count", "has to be above 0");
    report.Check(GetObject().FindAll<IState>(true).size() >= 3, "StartState",
                 "needs a full, a half empty and an empty state");
}

void StorageStateController::Awake() {
    // The count is compared only after it was lowered, so an equal value would never match. With 5
    // and 5 this becomes 4, and the first take changes the state.
    if (_halfEmptyCount == _count) --_halfEmptyCount;
}

void StorageStateController::OnInteractionFinished(int multiplier) {
    --_count;
    StateController::OnInteractionFinished(multiplier);
    SendFsmEvent("ON_RESOURCE_TASK_FINISHED");
    // With 5 and 2, the takes leave 4, 3, 2, 1 and 0, and the state changes at 2 and at 0.
    if (_count == 0 || _count == _halfEmptyCount) NextState();
}

ResourceStacks StorageStateController::GetGiveResources() const {
    return Entities::Times(StateController::GetGiveResources(), _count);
}

void StorageStateController::ToEndState() {
    _count = 0;
    while (!IsLastState()) {
        Tell(&IWinProvider::ToEndState);
        NextState();
    }
}

}  // namespace Game::MapObjects
