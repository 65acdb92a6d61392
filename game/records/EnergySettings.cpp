/*
 * Ties the player's energy record to its names in the save.
 */
#include "game/records/EnergySettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::EnergyManager::GameSettings;

BRENNVALE_STORED(GameSettings, "Game.Managers.EnergyManager.GameSettings",
                 Member{"CurrentCount", &GameSettings::CurrentCount},
                 Member{"CurrentMaxCount", &GameSettings::CurrentMaxCount},
                 Member{"LastInfinityTime", &GameSettings::LastInfinityTime},
                 Member{"LastRestoreTime", &GameSettings::LastRestoreTime});
// Held through a shared pointer, so whoever shares the record sees the changes the energy manager
// makes in place.
BRENNVALE_STORABLE(std::shared_ptr<GameSettings>);

}  // namespace Game::Serialization
