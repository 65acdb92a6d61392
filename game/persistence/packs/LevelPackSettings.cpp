/*
 * Describes how the settings of the level packs are written to the save and read back, by pairing
 * stored names with the C++ members that hold the values.
 */
#include "game/persistence/packs/LevelPackSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::PackManager::LevelPacksCollectorSettings;
using Managers::PackManager::LevelPackSettings;

// The quoted names are independent of the C++ ones: a member may be renamed while its text stays,
// but a changed text would no longer fit existing saves.
BRENNVALE_STORED(LevelPackSettings, "Game.Managers.PackManager.LevelPack+Settings",
                 Member{"Number", &LevelPackSettings::Number}, Member{"Version", &LevelPackSettings::Version},
                 Member{"MainCheckSum", &LevelPackSettings::MainCheckSum},
                 Member{"SettingsCheckSum", &LevelPackSettings::SettingsCheckSum});
BRENNVALE_STORED(LevelPacksCollectorSettings,
                 "Game.Managers.PackManager.Collectors.LevelPacksCollector+Settings",
                 Member{"IsLoadingAllLevelPack", &LevelPacksCollectorSettings::IsLoadingAllLevelPack},
                 Member{"PackSettings", &LevelPacksCollectorSettings::PackSettings});
BRENNVALE_STORABLE(std::shared_ptr<LevelPacksCollectorSettings>);

}  // namespace Game::Serialization
