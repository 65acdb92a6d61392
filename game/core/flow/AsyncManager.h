#pragma once

#include "engine/scene/Component.h"

namespace Game::Managers::AsyncManager {

// Runs the game's routines that outlive whoever started them. One for the whole run.
class AsyncManager final : public Engine::Component {
public:
    // The first stretch runs at once.
    using Component::StartRoutine;
};

}  // namespace Game::Managers::AsyncManager
