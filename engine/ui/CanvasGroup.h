#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Fades, deafens or opens to touches an object and all below it. Groups add up: what lies in several is as
// visible as their alphas multiplied, and deaf if one of them is.
class CanvasGroup final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;

    Role GetRole() const override { return Role::Group; }

    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }
    // Whether buttons in it can be used. A press on one that cannot still does not fall through.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    // Without it, touches go to what lies behind.
    bool BlocksTouches() const { return _blocksTouches; }
    void SetBlocksTouches(bool blocksTouches) { _blocksTouches = blocksTouches; }

    // A press that begins now does nothing, nor does its release, and it does not fall through either.
    void SetIgnoresPresses(bool ignoresPresses) { _ignoresPresses = ignoresPresses; }

    // Whether all groups round the object let it be used.
    static bool IsInteractable(const Object& object);
    // Whether one of them ignores presses.
    static bool IgnoresPresses(const Object& object);

private:
    float _alpha = 1;
    bool _isInteractable = true;
    bool _blocksTouches = true;
    bool _ignoresPresses = false;
};

}  // namespace Engine
