#pragma once

namespace Game::Systems::AnalyticsSystem {

// The player has reached this level by winning the one before it.
struct AnalyticsLevelProgressSignal {
    int Level = 0;
};

}  // namespace Game::Systems::AnalyticsSystem
