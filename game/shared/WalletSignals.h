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

namespace LifesManager {

// After every change and every load of the lives; the largest int while they are infinite.
struct LifesChangedSignal {
    int Count = 0;
};

// Who shows the lives asks for LifesChangedSignal.
struct LifesCallbackSignal {};

}  // namespace LifesManager

}  // namespace Game::Managers
