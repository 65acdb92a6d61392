#pragma once

namespace Game::Managers::EnergyManager {

// The player's energy; the energy manager edits the saved record in place.
struct GameSettings {
    int CurrentCount = 50;
    int CurrentMaxCount = 50;
    // Seconds of infinite energy left.
    double LastInfinityTime = 0;
    // Network time of the last restored point, or up to which infinite energy has been counted down.
    double LastRestoreTime = 0;
};

}  // namespace Game::Managers::EnergyManager
