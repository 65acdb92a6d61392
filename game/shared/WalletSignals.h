#pragma once

namespace Game::Managers {

namespace CoinManager {

// The new count of coins; `UpdateAnalytics` is false for what a counter shows on its way there.
struct CoinsUpdatedSignal {
    int Count = 0;
    bool UpdateAnalytics = true;
};

// The coins were written to the save.
struct CoinsSaveSignal {};

}  // namespace CoinManager

namespace StarManager {

// The new count of stars.
struct StarsUpdatedSignal {
    int Count = 0;
};

}  // namespace StarManager

namespace EnergyManager {

// After every change and every load of the energy.
struct EnergyCountChangedSignal {
    int Count = 0;
    int MaxCount = 0;
};

}  // namespace EnergyManager

}  // namespace Game::Managers
