#pragma once

#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/input/ITapHandler.h"

namespace Game::MapObjects {

// The player finishes it with one tap, without any worker.
class TapableState : public BaseState, public ITapHandler {
public:
    // It needs no worker, and so no balance.
    void CheckContent(Engine::ContentReport&) const override {}
    void Construct(StateController& owner) { _owner = &owner; }
    // It keeps the object's place on the path, or off it.
    void Enter() override {}
    bool HandleTap() override;
    void OnInteractionFinished(int multiplier) override;

    void Attach() { SetAttached(true); }
    void Detach() { SetAttached(false); }

protected:
    void Jump() override;

private:
    StateController* _owner = nullptr;
};

}  // namespace Game::MapObjects
