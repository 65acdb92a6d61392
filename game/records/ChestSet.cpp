/*
 * Shows chests to a visitor from the outside in: the container its slots, a slot its items, an
 * item its values.
 */
#include "game/records/ChestSet.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Managers::ChestManager {

void ChestSetItem::Fields(Engine::FieldVisitor& visit) {
    visit("ItemType", ItemType)("Count", Count)("Weight", Weight);
    // Checked after the visit, so values the visitor has just filled in are covered. A weight of 0
    // passes, a count of 0 doesn't.
    visit.Check(Count > 0, "Count", "has to be above 0");
    visit.Check(Weight >= 0, "Weight", "has to be 0 or more");
}

void ChestSet::Fields(Engine::FieldVisitor& visit) {
    visit("ChestItems", ChestItems);
}

void ChestSetContainer::Fields(Engine::FieldVisitor& visit) {
    visit("Items", Items);
}

}  // namespace Game::Managers::ChestManager
