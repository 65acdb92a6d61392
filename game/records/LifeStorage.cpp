/*
 * Describes a banked life to the serializer: its source, its three members by name, and the list
 * of lives as a storable whole.
 */
#include "game/records/LifeStorage.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::LifeStorageManager::LifeStorage;

BRENNVALE_STORED_ENUM(LifeStorage::ESourceType, "Game.Managers.LifeStorageManager.LifeStorage+ESourceType");
BRENNVALE_STORED_VALUE(LifeStorage, "Game.Managers.LifeStorageManager.LifeStorage",
                       Member{"Id", &LifeStorage::Id}, Member{"SourceType", &LifeStorage::SourceType},
                       Member{"SourceName", &LifeStorage::SourceName});
// The list is storable through a shared pointer, not as a bare vector.
BRENNVALE_STORABLE(std::shared_ptr<std::vector<LifeStorage>>);

}  // namespace Game::Serialization
