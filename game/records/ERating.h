#pragma once

namespace Game::Managers::RateManager {

// What the player answered.
enum class ERating : int { Good = 0, Bad = 1 };

}  // namespace Game::Managers::RateManager
