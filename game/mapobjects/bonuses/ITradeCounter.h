#pragma once

namespace Game::MapObjects {

// Trades a certain number of times.
class ITradeCounter {
public:
    virtual ~ITradeCounter() = default;
    // The hammer has used up one trade; never below 0.
    virtual void ForceDecreaseCount() = 0;
};

}  // namespace Game::MapObjects
