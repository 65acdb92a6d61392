#pragma once

#include <string>

// What the device offers besides a window.
namespace Engine::System {

// The player's language, two letters; "en" when the system does not say.
std::string GetLanguage();

// Opens a web or mail address outside the game. Other kinds of addresses are refused.
bool OpenUrl(const std::string& url);

}  // namespace Engine::System
