#pragma once

#include "engine/scene/Component.h"

namespace Game::Managers::AsyncManager {

// Runs the routines of what is no scene object itself. One for the whole run.
class AsyncManager final : public Engine::Component {
public:
    void Construct(Engine::RoutineRunner& routines) { _routines = &routines; }

    // The first stretch runs at once. The routine ends with its owner: a `Lifetime` that the starter has as
    // its last member, its context's (a constructor can ask for it), or this manager's own for what has to go
    // on to the end of the run.
    Engine::RoutineHandle StartRoutine(Engine::Routine routine, const Engine::Lifetime& owner) {
        return _routines->Start(std::move(routine), owner.GetToken());
    }

private:
    Engine::RoutineRunner* _routines = nullptr;
};

}  // namespace Game::Managers::AsyncManager
