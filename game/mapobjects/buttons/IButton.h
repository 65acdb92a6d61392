#pragma once

#include "engine/scene/ISceneEntity.h"

namespace Game::MapObjects {

class IButton;

// What a button moves.
class IButtonListener : public virtual Engine::ISceneEntity {
public:
    // `Complete` the button to accept the press.
    virtual void OnPressed(IButton& button) = 0;
    // Whoever held it down has let go.
    virtual void OnReleased(IButton&) {}
};

// Pressed by a worker. It comes up again unless a listener accepts the press.
class IButton : public virtual Engine::ISceneEntity {
public:
    // Up again, whoever accepted it.
    virtual void Return() = 0;
    // Stays down.
    virtual void Complete() = 0;
    // Once for each listener.
    virtual void Subscrube(IButtonListener& listener) = 0;
};

}  // namespace Game::MapObjects
