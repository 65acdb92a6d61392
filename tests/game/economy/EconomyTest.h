/*
 * Common ground for the economy tests: a container with a save in a temporary folder, the signals
 * these managers share, and a network time that a test sets freely. A test binds its manager,
 * starts the root and then lets time go by.
 */
#pragma once

#include <gtest/gtest.h>

#include "game/core/network/NetworkTimeManager.h"
#include "game/shared/GameSignals.h"
#include "game/shared/WalletSignals.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace TestSupport {

// Starts at 4e9 seconds and trusted; clearing `isTrusted` plays a game that is offline.
struct NetworkTime final : Game::Managers::NetworkTimeManager::INetworkTimeManager {
    double GetTotalSeconds() const override { return seconds; }
    bool IsTrustedTime() const override { return isTrusted; }
    double seconds = 4e9;
    bool isTrusted = true;
};

// A save, and a clock that the test sets. The test binds what it tries and calls `root.Start`.
class EconomyTest : public testing::Test {
protected:
    EconomyTest() {
        auto& signals = root.container.Signals();
        signals.Declare<Game::Managers::GameManager::ApplicationPauseSignal>();
        signals.Declare<Game::Managers::NetworkTimeManager::NetworkTimeReloadedSignal>();
        signals.Declare<Game::Managers::EnergyManager::EnergyCountChangedSignal>();
        signals.Declare<Game::Managers::CoinManager::CoinsUpdatedSignal>();
        signals.Declare<Game::Managers::CoinManager::CoinsSaveSignal>();
        root.container.BindInstance(time).As<Game::Managers::NetworkTimeManager::INetworkTimeManager>();
    }
    // The game was away for so long.
    void Pass(double seconds) {
        // The time moves first, because listeners read it when the signal arrives. A negative
        // value sets the clock back.
        time.seconds += seconds;
        root.container.Signals().Fire(Game::Managers::NetworkTimeManager::NetworkTimeReloadedSignal{});
    }

    LogLines log;
    // Declared before `root`, which keeps its save there, so the folder outlives it.
    TemporaryFolder folder;
    SavingRoot root{folder.Path()};
    NetworkTime time;
};

}  // namespace TestSupport
