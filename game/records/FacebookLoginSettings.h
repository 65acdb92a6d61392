#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Game::Systems::FacebookSDKSystem {

// The player's profile from the social login; kept in the save.
struct FacebookLoginSettings {
    std::string Username;
    std::string Email;
    bool IsFirstLogin = true;
    bool IsNameChanged = false;
    // A PNG picture.
    std::vector<std::uint8_t> Avatar;
};

}  // namespace Game::Systems::FacebookSDKSystem
