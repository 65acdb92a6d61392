#pragma once

#include <string>

// What the device offers besides a window.
namespace Engine::System {

// The player's language, two letters; "en" when the system does not say.
std::string GetLanguage();

// Opens a page, a mail or the game's entry in the store outside the game. The address may hold texts from
// outside if they went through ToUrlPiece. Other kinds of addresses are refused, and so is one with blanks
// or control characters.
bool OpenUrl(const std::string& url);

}  // namespace Engine::System
