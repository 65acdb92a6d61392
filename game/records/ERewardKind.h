#pragma once

namespace Game::Rewards {

// All that players can be given, in the order in which it counts: restores are split by what is missing
// before a larger maximum fills the energy up.
enum class ERewardKind : int {
    Coins,
    // Pieces.
    Hammer,
    SpeedBooster,
    ResourceBooster,
    // Each is worth one level: as much energy as that costs, or a life where players pay with those.
    Restore,
    // Raises the maximum of energy once, whatever the count.
    EnergyMaximum,
    // Minutes.
    EnergyInfinity,
    // Hours.
    LifesInfinity,
};

}  // namespace Game::Rewards
