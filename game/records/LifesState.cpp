/*
 * Registers the state of the lives as an enum that can be stored by itself.
 */
#include "game/records/LifesState.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::LifesManager::EState;

BRENNVALE_STORED_ENUM(EState, "Game.Managers.LifesManager.LifesManager+EState");
BRENNVALE_STORABLE(EState);

}  // namespace Game::Serialization
