#pragma once

#include "engine/fields/FieldVisitor.h"

namespace Game::Level {

struct WorkerSettings {
    // Units a second.
    float Speed = 1;
    // How near a waypoint counts as reached.
    float Epsilon = 0.2f;
    // Seconds that a dinosaur stays at its work before it goes home.
    float GoHomeTimeout = 2;

    void Fields(Engine::FieldVisitor& visit) {
        visit("Speed", Speed)("Epsilon", Epsilon)("GoHomeTimeout", GoHomeTimeout);
        visit.Check(Speed > 0, "Speed", "has to be above 0");
        visit.Check(Epsilon > 0, "Epsilon", "has to be above 0");
    }
};

}  // namespace Game::Level
