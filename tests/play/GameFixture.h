#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/scene/World.h"
#include "game/core/flow/GameManager.h"
#include "tests/drive/Session.h"
#include "tests/support/TemporaryFolder.h"

// Plays the real game from built content, as fast as the machine allows.
class GameFixture : public testing::Test {
protected:
    using GameState = Game::Managers::GameManager::GameState;

    // Tutorials would take the taps of other tests.
    Drive::SessionOptions Options(bool hasTutorials = false);

    void Begin() { Begin(Options()); }
    void Begin(const Drive::SessionOptions& options);
    void End() { _session.reset(); }

    Drive::Session& Session() { return *_session; }
    Engine::Container& Root();
    template <class T>
    T& Get() {
        return Root().Resolve<T>();
    }
    GameState State();
    // Fails the test if the state does not come within a minute of the game's time.
    void Await(GameState state);
    void Settle() { Session().Step(300); }
    void BeginInMenu() { BeginInMenu(Options()); }
    void BeginInMenu(const Drive::SessionOptions& options);
    void Tap(const std::string& name);
    void TapIn(const std::string& window, const std::string& path);
    // Gifts and lessons stand before the menu, and a star may be on its way.
    void ClearMenu();
    // From the menu through the briefing.
    void PressPlay();
    // Once all that was won has landed.
    void LeaveWonLevel();

    // What one receiver of reports has got in this run, a record each.
    std::vector<Drive::Json> ReportsTo(const std::string& receiver);

private:
    TestSupport::TemporaryFolder _data;
    TestSupport::TemporaryFolder _settings;
    std::unique_ptr<Drive::Session> _session;
};
