#pragma once

#include <vector>

#include "game/records/BoosterPlayerSettings.h"

namespace Game::Managers::BoosterManager {

// The boosters of a level take effect now. The list goes on filling while the selected ones are spent.
struct BoostersStartAppliedSignal {
    const std::vector<BoosterType>& ListBoosterType;
};

struct BoostersStopAppliedSignal {};

struct BoosterAppliedSignal {
    BoosterType Type = BoosterType::None;
};

}  // namespace Game::Managers::BoosterManager
