#pragma once

#include "engine/base/Geometry.h"

namespace Drive {

class Session;

// A finger that knows places of a level instead of pixels. What it does goes the way of every touch.
class TestInputManager final {
public:
    explicit TestInputManager(Session& session) : _session(session) {}

    // A tap.
    void Click(Engine::Vec2 position);

private:
    Session& _session;
};

}  // namespace Drive
