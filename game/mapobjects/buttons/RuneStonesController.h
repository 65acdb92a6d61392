#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/buttons/SteeringStateController.h"

namespace Game::MapObjects {

// Frees the way once its runes were pressed in their order. A wrong one brings all of them up again.
class RuneStonesController final : public SteeringStateController {
public:
    void Construct();
    void OnPressed(IButton& button) override;
    bool IsLastState() const override { return GetCurrentStateIndex() == GetStatesCount() - 1; }
    Bounds GetBounds() const override;

    // The next right one; null once all are pressed.
    ButtonController* GetCurrentButton() const;
    // Those not yet pressed, in their order.
    std::vector<ButtonController*> GetRestButtons() const;
    bool IsFinished() const { return CountPressed() >= CountButtons(); }

private:
    void Accept(IButton& button);
    void Refuse();
    void PlayAnimation(const char* name) const;

    Engine::SkeletonPlayer* _skeleton = nullptr;
    Engine::Collider* _collider = nullptr;
};

}  // namespace Game::MapObjects
