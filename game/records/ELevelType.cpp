/*
 * Makes the kind of level asked for storable by itself, under a fixed type name.
 */
#include "game/records/ELevelType.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::LevelSettingsManager::ELevelType;

BRENNVALE_STORED_ENUM(ELevelType, "Game.Managers.LevelSettingsManager.ELevelType");
BRENNVALE_STORABLE(ELevelType);

}  // namespace Game::Serialization
