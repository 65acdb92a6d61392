/*
 * Ties the parcels of banked energy, and the enumeration of their sources, to their names in the
 * save.
 */
#include "game/records/EnergyStorage.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::EnergyStorageManager::EnergyStorage;

BRENNVALE_STORED_ENUM(EnergyStorage::ESourceType,
                      "Game.Managers.EnergyStorageManager.EnergyStorage+ESourceType");
// The list holds the parcels themselves. Records held through shared pointers, such as
// BoosterPlayerSettings, are declared with BRENNVALE_STORED instead.
BRENNVALE_STORED_VALUE(EnergyStorage, "Game.Managers.EnergyStorageManager.EnergyStorage",
                       Member{"Id", &EnergyStorage::Id}, Member{"SourceType", &EnergyStorage::SourceType},
                       Member{"SourceName", &EnergyStorage::SourceName},
                       Member{"Count", &EnergyStorage::Count});
BRENNVALE_STORABLE(std::shared_ptr<std::vector<EnergyStorage>>);

}  // namespace Game::Serialization
