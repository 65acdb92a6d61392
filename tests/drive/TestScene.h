#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string>

#include "tests/drive/IGameSimulationController.h"
#include "tests/drive/Session.h"

namespace Drive {

class TestInputManager;

// The game without its menu: its services for the whole run and an empty scene, in which a test plays a level
// or builds one of its own, with a finger that knows places of the map. It takes the place of the first
// scene, so it comes before the first frame.
class TestScene final {
public:
    // `install`: what the test binds for the whole run, in place of the game's own.
    explicit TestScene(Session& session, const std::function<void(Engine::Container&)>& install = {});

    // Both throw std::runtime_error if that does not come about.
    // Loads a level's scene and starts it. Levels count from 0.
    Engine::Container& Play(int level);
    // The level that the test has built begins.
    void Start();
    // False if he has not finished after so many seconds of the game.
    bool Watch(IGameSimulationController& player, double seconds);

    Engine::Container& Root() const;
    TestInputManager& Finger() const;
    // A template, as built content describes it.
    Json Read(const std::string& name) const;

private:
    void Require(const std::function<bool()>& condition, const char* what);

    Session& _session;
};

}  // namespace Drive
