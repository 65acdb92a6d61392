/*
 * Declares GameState to the stored form under its full dotted name and makes it storable.
 */
#include "game/shared/GameState.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::GameManager::GameState;

BRENNVALE_STORED_ENUM(GameState, "Game.Managers.GameManager.GameState");
BRENNVALE_STORABLE(GameState);

}  // namespace Game::Serialization
