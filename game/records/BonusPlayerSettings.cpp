/*
 * Ties the player's bonus records to the type and member names they have in the save.
 */
#include "game/records/BonusPlayerSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::BonusManager::BonusPlayerSettings;
using Managers::BonusManager::BonusState;
using Managers::BonusManager::BonusType;

// The stored names contain "Interfaces", which the C++ namespace lacks, so they can't be derived
// from it.
BRENNVALE_STORED_ENUM(BonusType, "Game.Managers.BonusManager.Interfaces.BonusType");
BRENNVALE_STORED_ENUM(BonusState, "Game.Managers.BonusManager.Interfaces.BonusState");
BRENNVALE_STORED(BonusPlayerSettings, "Game.Managers.BonusManager.BonusPlayerSettings",
                 Member{"CountBonus", &BonusPlayerSettings::CountBonus},
                 Member{"Type", &BonusPlayerSettings::Type}, Member{"State", &BonusPlayerSettings::State});
// The list and each record in it are held through shared pointers.
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::shared_ptr<BonusPlayerSettings>>>);

}  // namespace Game::Serialization
