#pragma once

#include <vector>

#include "engine/Forward.h"

namespace Game::Managers::ChestManager {

enum class ChestSetItemType : int {
    Coin = 0,
    Hammer = 1,
    SpeedBooster = 2,
    ResourceBooster = 3,
    LifeRestore = 4,
    LifeIncreaseMax = 5,
    LifeInfinity = 6,
};

// One possible reward.
struct ChestSetItem {
    int Count = 1;
    ChestSetItemType ItemType = ChestSetItemType::Coin;
    // The chance against the other items of its slot.
    int Weight = 1;

    void Fields(Engine::FieldVisitor& visit);
    friend bool operator==(const ChestSetItem&, const ChestSetItem&) = default;
};

// One slot of a chest, from which one item is drawn.
struct ChestSet {
    std::vector<ChestSetItem> ChestItems;

    void Fields(Engine::FieldVisitor& visit);
    friend bool operator==(const ChestSet&, const ChestSet&) = default;
};

// The slots of one chest.
struct ChestSetContainer {
    std::vector<ChestSet> Items;

    void Fields(Engine::FieldVisitor& visit);
    friend bool operator==(const ChestSetContainer&, const ChestSetContainer&) = default;
};

}  // namespace Game::Managers::ChestManager
