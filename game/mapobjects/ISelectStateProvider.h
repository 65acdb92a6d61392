#pragma once

#include "engine/scene/ISceneEntity.h"

namespace Game::MapObjects {

// An object that is served from a spot beside it: a flower that wants rain.
class ISelectStateProvider : public virtual Engine::ISceneEntity {
public:
    // Somebody serves it; until it is unblocked nobody else can.
    virtual void Blocked() = 0;
    virtual void Unblocked() = 0;
    // Also near its end, and while there is a task on it.
    virtual bool IsBlocked() const = 0;
    // Served: one step further.
    virtual void NextSelectState() = 0;
};

}  // namespace Game::MapObjects
