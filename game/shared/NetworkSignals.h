#pragma once

#include <string>

namespace Game::Managers {

namespace NetworkManager {

// A component met a network failure.
struct NetworkErrorSignal {};

// A component wants to know the state of the network afresh.
struct NetworkForceCheckSignal {};

struct NetworkStatusChangedSignal {};

}  // namespace NetworkManager

namespace UpdateManager {

// The pack server serves this build no more.
struct UpdateRequiredSignal {
    std::string MinimumVersion;
};

}  // namespace UpdateManager

}  // namespace Game::Managers
