/*
 * Plays the network for tests, which set isThere to decide whether it can be reached.
 */
#pragma once

#include "game/shared/INetworkManager.h"

namespace TestSupport {

struct FakeNetwork final : Game::Managers::NetworkManager::INetworkManager {
    bool IsNetworkAviability() const override { return isThere; }
    void ForceCheck() override {}

    bool isThere = true;
};

}  // namespace TestSupport
