#pragma once

#include "game/records/BoosterPlayerSettings.h"

// What the parts of one map object tell each other. Each object has a bus of its own for these; any other
// signal goes through it to the whole level.
namespace Game::MapObjects {

// Whether it can be reached and paid for has changed.
struct AviabilityChangedSignal {};
struct PathAviabilityChangedSignal {
    // A worker can reach it.
    bool Flag = false;
};
struct ResourcesAviabilityChangedSignal {
    // Its cost is in stock.
    bool Flag = false;
};

struct StateChangedSignal {};
struct InteractionFinishedSignal {};

// A state gives more from now on.
struct AppliedBoosterSignal {
    Managers::BoosterManager::BoosterType BoosterType = Managers::BoosterManager::BoosterType::None;
};

}  // namespace Game::MapObjects
