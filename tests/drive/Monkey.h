#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Random.h"

namespace Drive {

class Session;

// Touches whatever there is, without sense or aim: taps, strokes, long presses, several fingers, pause and
// exit, also while things are still opening; it turns the screen and leaves the game alone. The same seed
// does the same.
class Monkey final {
public:
    struct Traces {
        // False if it did not get as far as the level.
        bool hasPlayed = false;
        // Once it is back in the menu and all is quiet.
        std::size_t objects = 0;
        std::size_t kilobytes = 0;
    };

    Monkey(Session& session, std::uint32_t seed);

    // Begins and ends in the menu. Throws std::runtime_error if there is no way back to it.
    Traces Visit(int level);
    void Play(int touches);

private:
    struct Habit;
    static const std::vector<Habit>& Habits();

    void GoHome();
    bool IsHome() const;

    // In pixels from the upper left.
    Engine::Vec2 Anywhere();
    // Mostly on something that may answer, reachable or not.
    Engine::Vec2 Somewhere();
    std::vector<Engine::Vec2> FindControls() const;
    std::vector<Engine::Vec2> FindMapObjects() const;
    void Hold(Engine::Vec2 place, int frames);
    void Stroke(Engine::Vec2 from, Engine::Vec2 to);

    Session& _session;
    Engine::Random _random;
};

}  // namespace Drive
