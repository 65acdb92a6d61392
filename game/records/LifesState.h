/*
 * Tells whether the lives are full, not full or infinite.
 */
#pragma once

namespace Game::Managers::LifesManager {

enum class EState : int { Full = 0, NotFull = 1, Infinity = 2 };

}  // namespace Game::Managers::LifesManager
