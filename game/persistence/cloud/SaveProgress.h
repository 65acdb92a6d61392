#pragma once

#include <optional>
#include <string_view>

namespace Game::Managers::SaveManager {

// How far the player is in a copy of the save (`ISaveManager::GetBytes`): the highest level that any profile
// has reached, from 0. Nothing if it holds no save, or one that cannot be read; the log says why.
std::optional<int> ProgressOf(std::string_view copy);

}  // namespace Game::Managers::SaveManager
