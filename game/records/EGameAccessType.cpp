/*
 * Makes the way of paying for a level storable by itself, under a fixed type name.
 */
#include "game/records/EGameAccessType.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::GameAccessManager::EGameAccessType;

BRENNVALE_STORED_ENUM(EGameAccessType, "Game.Managers.GameAccessManager.EGameAccessType");
BRENNVALE_STORABLE(EGameAccessType);

}  // namespace Game::Serialization
