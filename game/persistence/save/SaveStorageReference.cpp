/*
 * Gives the profile reference its stored name and members, and registers the shared array of
 * references as storable, which `ListProfiles` relies on to save the list.
 */
#include "game/persistence/save/SaveStorageReference.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::SaveManager::SaveStorageReference;

BRENNVALE_STORED(SaveStorageReference, "Game.Managers.SaveManager.SaveStorageReference",
                 Member{"DisplayName", &SaveStorageReference::DisplayName},
                 Member{"FileName", &SaveStorageReference::FileName});
BRENNVALE_STORABLE(std::shared_ptr<std::vector<SaveStorageReference>>);

}  // namespace Game::Serialization
