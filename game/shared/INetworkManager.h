#pragma once

namespace Game::Managers::NetworkManager {

// Whether the pack server can be reached, as far as the last look has shown.
class INetworkManager {
public:
    virtual ~INetworkManager() = default;

    virtual bool IsNetworkAviability() const = 0;
    // Looks again now, unless a look is under way.
    virtual void ForceCheck() = 0;
};

}  // namespace Game::Managers::NetworkManager
