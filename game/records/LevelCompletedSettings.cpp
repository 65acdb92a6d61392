/*
 * Ties the record of completed levels to its names in the save.
 */
#include "game/records/LevelCompletedSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::LevelCompletedManager::LevelInfo;
using Managers::LevelCompletedManager::Settings;

// The plus sign marks a type nested in LevelCompletedManager; in C++ that is a namespace, so the
// stored name has to be spelled out.
BRENNVALE_STORED(LevelInfo, "Game.Managers.LevelCompletedManager.LevelCompletedManager+LevelInfo",
                 Member{"Number", &LevelInfo::Number}, Member{"IsStar", &LevelInfo::IsStar},
                 Member{"IsHardGems", &LevelInfo::IsHardGems});
BRENNVALE_STORED(Settings, "Game.Managers.LevelCompletedManager.LevelCompletedManager+Settings",
                 List{"CompletedLevel", &Settings::CompletedLevel});
BRENNVALE_STORABLE(std::shared_ptr<Settings>);

}  // namespace Game::Serialization
