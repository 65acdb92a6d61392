#pragma once

#include "game/shared/Arguments.h"

namespace Game::Managers::GameManager {

// One phase of the game. Made anew each time the phase begins; `GameManager` calls it.
class GameStateEntity {
public:
    virtual ~GameStateEntity() = default;
    virtual void Dispose() {}
    virtual void Tick() {}
    virtual void Start(const Arguments&) {}
};

}  // namespace Game::Managers::GameManager
