/*
 * Drives the object's local scale with a damped spring. `Awake` keeps the scale the object starts
 * with, `Update` pulls the factor `_scale` towards a target chosen by press and breathing, and
 * `Settle` writes the product of the two. So a scale set from elsewhere is overwritten at the next
 * update.
 */
#include "engine/ui/Springy.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"

namespace Engine {

BRENNVALE_COMPONENT(Springy, UiComponent);

namespace {

constexpr float stiffness = 700, damping = 24;
// After a hitch the spring must not overshoot further and further.
constexpr float longestStep = 0.03f;

}  // namespace

void Springy::Fields(FieldVisitor& visit) {
    visit("pressedScale", _pressedScale)("entryScale", _entryScale)("breath", _breath)("breathSeconds",
                                                                                       _breathSeconds);
    visit.Check(_breathSeconds > 0, "breathSeconds", "has to be above 0");
}

void Springy::Awake() {
    _restScale = GetTransform().LocalScale();
}

void Springy::OnEnable() {
    UiComponent::OnEnable();
    _scale = _entryScale;
    Settle();
}

void Springy::OnDisable() {
    _isPressed = false;
    // Leaves the object at its own size and without speed, so that the next `OnEnable` starts from
    // `_entryScale` alone.
    _scale = 1;
    _speed = 0;
    Settle();
    UiComponent::OnDisable();
}

void Springy::OnPointerDown(const PointerEvent&) {
    auto* button = GetObject().Find<Button>();
    _isPressed = !button || button->IsInteractable();
}

void Springy::Update() {
    const float seconds = std::min(static_cast<float>(_clock->DeltaTime()), longestStep);
    _age += seconds;
    const double turn = 2 * std::numbers::pi * _age / _breathSeconds;
    const float rest = 1 + _breath * static_cast<float>(std::sin(turn));
    const float wanted = _isPressed ? _pressedScale : rest;
    // The new speed moves the scale in the same step. Pressed at rest with a step of 0.01, the
    // speed becomes -0.49 and the scale 0.9951.
    _speed += ((wanted - _scale) * stiffness - _speed * damping) * seconds;
    _scale += _speed * seconds;
    Settle();
}

void Springy::Settle() {
    GetTransform().SetLocalScale(_restScale * _scale);
}

}  // namespace Engine
