#pragma once

#include <future>
#include <string>

// What the device offers besides a window.
namespace Engine::System {

// The player's language, two letters; "en" when the system does not say.
std::string GetLanguage();

// Opens a page, a mail or the game's entry in the store outside the game. The address may hold texts from
// outside if they went through ToUrlPiece. Other kinds of addresses are refused, and so is one with blanks
// or control characters.
// Answers whether something opened. On a desktop the program that looks for one may take a moment to give up,
// or run for as long as what it has opened: there is no answer until it ends.
std::future<bool> OpenUrl(const std::string& url);

}  // namespace Engine::System
