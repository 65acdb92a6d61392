#pragma once

#include "game/records/BonusPlayerSettings.h"

namespace Game::Managers::BonusManager {

// Where the bonus can be used may have changed: whoever offers it looks again.
struct UpdateBonusSignal {
    BonusManager::BonusType BonusType = BonusManager::BonusType::Acceleration;
};

}  // namespace Game::Managers::BonusManager
