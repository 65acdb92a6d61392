/*
 * Ties the player's progress through the daily gifts to its names in the save, including the two
 * enumerations the record uses.
 */
#include "game/records/DailyRewardsSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::DailyRewardsManager::EDailyRewardsState;
using Managers::DailyRewardsManager::EDay;
using Managers::DailyRewardsManager::Settings;

BRENNVALE_STORED_ENUM(EDay, "Game.Managers.DailyRewardsManager.EDay");
BRENNVALE_STORED_ENUM(EDailyRewardsState, "Game.Managers.DailyRewardsManager.EDailyRewardsState");
// Other records are called Settings too; the full stored name, with the manager in it, tells them
// apart.
BRENNVALE_STORED(Settings, "Game.Managers.DailyRewardsManager.DailyRewardsManager+Settings",
                 Member{"LastOpen", &Settings::LastOpen}, Member{"CurrentDay", &Settings::CurrentDay},
                 Member{"State", &Settings::State});
BRENNVALE_STORABLE(std::shared_ptr<Settings>);

}  // namespace Game::Serialization
