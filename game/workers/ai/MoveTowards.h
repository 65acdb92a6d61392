#pragma once

#include "engine/scene/Transform.h"

namespace Game::Level {

// On the map's plane, at most `step` far and never beyond the target. Answers the distance that is left.
inline float MoveTowards(Engine::Transform& transform, const Engine::Vec2& target, float step) {
    const Engine::Vec2 way = target - Engine::Vec2(transform.Position());
    const float distance = glm::length(way);
    if (distance <= step) {
        transform.SetPosition2D(target);
        return 0;
    }
    transform.SetPosition2D(Engine::Vec2(transform.Position()) + way * (step / distance));
    return distance - step;
}

}  // namespace Game::Level
