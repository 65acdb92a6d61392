#pragma once

#include "game/records/BonusPlayerSettings.h"

namespace Game::Managers::BonusManager {

// The player has chosen a bonus: whatever can take it shows so.
struct StartBonusSignal {
    Managers::BonusManager::BonusType BonusType = Managers::BonusManager::BonusType::Acceleration;
};

// It was used.
struct StopBonusSignal {
    Managers::BonusManager::BonusType BonusType = Managers::BonusManager::BonusType::Acceleration;
};

// It was put back unused.
struct CancelBonusSignal {
    Managers::BonusManager::BonusType BonusType = Managers::BonusManager::BonusType::Acceleration;
};

// Where the bonus can be used may have changed: whoever offers it looks again.
struct UpdateBonusSignal {
    Managers::BonusManager::BonusType BonusType = Managers::BonusManager::BonusType::Acceleration;
};

// The player wants to buy more of a bonus.
struct BuyBonusRequestSignal {
    Managers::BonusManager::BonusType Type = Managers::BonusManager::BonusType::MultifunctionalHammer;
};

// The hammer can be used now, or no longer.
struct UIBonusDisplaySlotUpdateSignal {};

}  // namespace Game::Managers::BonusManager
