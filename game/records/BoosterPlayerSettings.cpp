/*
 * Ties two booster records to their names in the save: the list of what the player owns, and the
 * free boosters granted for single levels.
 */
#include "game/records/BoosterPlayerSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::BoosterManager::BoosterPlayerSettings;
using Managers::BoosterManager::BoosterPromoSettings;
using Managers::BoosterManager::BoosterType;

BRENNVALE_STORED_ENUM(BoosterType, "Game.Managers.BoosterManager.Interfaces.BoosterType");
BRENNVALE_STORED(BoosterPlayerSettings, "Game.Managers.BoosterManager.BoosterPlayerSettings",
                 Member{"Type", &BoosterPlayerSettings::Type},
                 Member{"CountBooster", &BoosterPlayerSettings::CountBooster});
// In the save this type is called Settings and belongs to BoosterPromoHandler, so the stored name
// can't be guessed from the C++ one.
BRENNVALE_STORED(BoosterPromoSettings, "Game.Managers.BoosterManager.Handlers.BoosterPromoHandler+Settings",
                 List{"promoBoosters", &BoosterPromoSettings::promoBoosters});
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::shared_ptr<BoosterPlayerSettings>>>);
BRENNVALE_STORABLE(std::shared_ptr<BoosterPromoSettings>);

}  // namespace Game::Serialization
