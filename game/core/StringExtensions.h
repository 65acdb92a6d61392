#pragma once

#include <string>
#include <string_view>

namespace Game::StringExtensions {

// "RewardedVideo" becomes "rewarded_video"; every capital but the first gets its underscore.
std::string ToUnderscoreCase(std::string_view text);

}  // namespace Game::StringExtensions
