/*
 * Names the fields of the rating rules for content, and the members of the player's rating record
 * for the serializer. The two types are independent: RateSettings has no stored form here, and
 * Settings has no visited fields.
 */
#include "game/records/RateSettings.h"

#include "engine/fields/FieldVisitor.h"
#include "game/shared/serialization/StoredForm.h"

namespace Game::Managers::RateManager {

void RateSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Level", Level)("ChestTrigger", ChestTrigger);
}

}  // namespace Game::Managers::RateManager

namespace Game::Serialization {

using Managers::RateManager::Settings;

BRENNVALE_STORED(Settings, "Game.Managers.RateManager.RateManager+Settings",
                 Member{"IsRated", &Settings::IsRated},
                 Member{"IsFirstRateEvent", &Settings::IsFirstRateEvent},
                 Member{"LastTime", &Settings::LastTime});
BRENNVALE_STORABLE(std::shared_ptr<Settings>);

}  // namespace Game::Serialization
