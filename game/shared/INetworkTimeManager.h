#pragma once

#include <limits>

namespace Game::Managers::NetworkTimeManager {

// When something begins that has to wait until the time is trusted: later than any clock says.
constexpr double onceTimeIsKnown = std::numeric_limits<double>::max();

// A clock that the player cannot move: seconds since 1900-01-01 UTC.
class INetworkTimeManager {
public:
    virtual ~INetworkTimeManager() = default;
    virtual double GetTotalSeconds() const = 0;
    // Whether it comes from a time server, not from the device.
    virtual bool IsTrustedTime() const = 0;
};

}  // namespace Game::Managers::NetworkTimeManager
