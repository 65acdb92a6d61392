#pragma once

namespace Game::Managers::LevelSettingsManager {

// Which level the player asked for: the next one, the one before it, or a random one.
enum class ELevelType : int { Current = 0, Previous = 1, Random = 2 };

}  // namespace Game::Managers::LevelSettingsManager
