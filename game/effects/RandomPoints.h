#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Random.h"

namespace Game::Effects {

// Anywhere within 1 of the origin. Ways that bend by one of these never look alike.
inline Engine::Vec3 RandomInSphere(Engine::Random& random) {
    for (;;) {
        Engine::Vec3 point{random.Between(-1, 1), random.Between(-1, 1), random.Between(-1, 1)};
        if (point.x * point.x + point.y * point.y + point.z * point.z <= 1) return point;
    }
}

inline Engine::Vec3 RandomInCircle(Engine::Random& random) {
    for (;;) {
        Engine::Vec3 point{random.Between(-1, 1), random.Between(-1, 1), 0};
        if (point.x * point.x + point.y * point.y <= 1) return point;
    }
}

}  // namespace Game::Effects
