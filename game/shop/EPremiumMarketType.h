#pragma once

namespace Game::UI {

// The sections of the shop: bundles, what helps in a level, and coins.
enum class EPremiumMarketType : int { Packs = 0, Boosters = 1, HardGems = 2 };

}  // namespace Game::UI
