#pragma once

namespace Game::Managers::NetworkManager {

// Whether the pack server can be reached, as far as the last look has shown.
class INetworkManager {
public:
    virtual ~INetworkManager() = default;

    // Also while a new look is under way after a good one.
    virtual bool IsNetworkAviability() const = 0;
    virtual bool IsAbsoluteNetworkAviability() const = 0;
    // Looks again now.
    virtual void ForceCheck() = 0;
};

}  // namespace Game::Managers::NetworkManager
