#pragma once

namespace Game::Managers::NetworkTimeManager {

// A clock that the player cannot move: seconds since 1900-01-01 UTC.
class INetworkTimeManager {
public:
    virtual ~INetworkTimeManager() = default;
    virtual double GetTotalSeconds() const = 0;
    // Whether it comes from a time server, not from the device.
    virtual bool IsTrustedTime() const = 0;
};

}  // namespace Game::Managers::NetworkTimeManager
