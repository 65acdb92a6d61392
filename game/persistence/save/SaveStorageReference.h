#pragma once

#include <string>

namespace Game::Managers::SaveManager {

// A profile of the player as the list of profiles keeps it.
struct SaveStorageReference {
    // Also the name of the profile's entry in the preferences store.
    std::string DisplayName;
    // Identifies the profile.
    std::string FileName;
};

}  // namespace Game::Managers::SaveManager
