/*
 * Ties the player's social profile to its names in the save.
 */
#include "game/records/FacebookLoginSettings.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Systems::FacebookSDKSystem::FacebookLoginSettings;

// The avatar is stored as the bytes of the picture, not as a path to it, so the size of the
// picture adds to that of the record.
BRENNVALE_STORED(FacebookLoginSettings, "Game.Systems.FacebookSDKSystem.FacebookLoginSettings",
                 Member{"Username", &FacebookLoginSettings::Username},
                 Member{"Email", &FacebookLoginSettings::Email},
                 Member{"IsFirstLogin", &FacebookLoginSettings::IsFirstLogin},
                 Member{"IsNameChanged", &FacebookLoginSettings::IsNameChanged},
                 Member{"Avatar", &FacebookLoginSettings::Avatar});
BRENNVALE_STORABLE(std::shared_ptr<FacebookLoginSettings>);

}  // namespace Game::Serialization
