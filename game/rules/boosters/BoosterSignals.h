#pragma once

#include <vector>

#include "game/records/BoosterPlayerSettings.h"

namespace Game::Managers::BoosterManager {

// The boosters of a level take effect now. The list goes on filling while the selected ones are spent.
struct BoostersStartAppliedSignal {
    const std::vector<BoosterType>& ListBoosterType;
};

struct BoostersStopAppliedSignal {};

// A selected booster was spent for the level that begins.
struct BoosterAppliedSignal {
    BoosterType Type = BoosterType::None;
};
// One that the player got for free.
struct BoosterPromoAppliedSignal {
    BoosterType Type = BoosterType::None;
};

// Free boosters were granted or used up.
struct PromoBoosterUpdatedSignal {};

}  // namespace Game::Managers::BoosterManager
