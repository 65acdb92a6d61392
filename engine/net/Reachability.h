#pragma once

#include <chrono>
#include <optional>

namespace Engine {

enum class Reachability {
    None,
    Carrier,    // through the mobile network alone
    LocalArea,  // through a wireless or wired network
};

// Tells by the device's network interfaces whether there is a way out. It says nothing about whether a
// server answers. Cheap enough to be asked every frame.
class ReachabilityMonitor final {
public:
    Reachability Get();
    // Answers this from now on, whatever the device says; nothing returns to the device.
    void Override(std::optional<Reachability> reachability) { _override = reachability; }

private:
    std::optional<Reachability> _override;
    Reachability _lastSeen = Reachability::None;
    std::chrono::steady_clock::time_point _nextLook{};
};

}  // namespace Engine
