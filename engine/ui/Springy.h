#pragma once

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

class Clock;

// Gives under a finger and springs back. It can spring into sight, and breathe at rest to draw the eye.
class Springy final : public UiComponent, public IPointerHandler {
public:
    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override { _isPressed = false; }
    void OnPointerExit(const PointerEvent&) override { _isPressed = false; }

private:
    void Settle();

    const Clock* _clock = nullptr;
    // Of its size.
    float _pressedScale = 0.93f;
    // As which it comes into sight.
    float _entryScale = 1;
    // How much larger and smaller it becomes by itself.
    float _breath = 0;
    float _breathSeconds = 2;

    Vec2 _restScale{1, 1};
    float _scale = 1;
    float _speed = 0;
    double _age = 0;
    bool _isPressed = false;
};

}  // namespace Engine
