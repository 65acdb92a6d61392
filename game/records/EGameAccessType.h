#pragma once

namespace Game::Managers::GameAccessManager {

// What starting a level costs.
enum class EGameAccessType : int { Lifes = 0, Energy = 1 };

}  // namespace Game::Managers::GameAccessManager
