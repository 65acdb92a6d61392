/*
 * Turns pointer events into a pressed state and clicks, and shows the state on a graphic. Changes
 * of state end in Show, which works out the whole look anew. Click checks again whether the button
 * can be used, then runs the actions before the listeners.
 */
#include "engine/ui/Button.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

namespace Engine {

BRENNVALE_COMPONENT(Button, UiComponent);

void Button::Fields(FieldVisitor& visit) {
    visit("interactable", _isInteractable)("graphic", _graphic)("pressedTint", _pressedTint)(
        "disabledTint", _disabledTint)("pressedSprite", _pressedSprite)("disabledSprite", _disabledSprite)(
        "actions", _actions);
}

void Button::Awake() {
    if (!_graphic) _graphic = Link<Graphic>(GetObject().Find<Graphic>(), GetObject());
    Show();
}

void Button::OnDisable() {
    // A button disabled while held could otherwise come back looking pressed.
    _isPressed = false;
    Show();
    UiComponent::OnDisable();
}

void Button::SetInteractable(bool isInteractable) {
    if (isInteractable == _isInteractable) return;
    _isInteractable = isInteractable;
    Show();
}

int Button::AddListener(const Lifetime::Token& owner, std::function<void()> listener) {
    return _clicked.Add(owner, std::move(listener));
}

bool Button::CanBeUsed() const {
    return _isInteractable && IsActiveAndEnabled() && CanvasGroup::IsInteractable(GetObject());
}

void Button::Click() {
    if (!CanBeUsed()) return;
    for (const ActionCall& action : _actions) action.Run();
    _clicked.Raise();
}

void Button::OnPointerDown(const PointerEvent&) {
    _isPressed = CanBeUsed();
    Show();
}

void Button::OnPointerUp(const PointerEvent&) {
    _isPressed = false;
    Show();
}

void Button::OnPointerExit(const PointerEvent&) {
    _isPressed = false;
    Show();
}

void Button::Show() {
    if (!_graphic) return;
    // Disabled wins over pressed; the normal state has no sprite here, which takes back an earlier
    // override. Just the own flag counts: a group that blocks clicks doesn't bring the disabled
    // look.
    const Asset<Sprite>* sprite = !_isInteractable ? &_disabledSprite
                                  : _isPressed     ? &_pressedSprite
                                                   : nullptr;
    if (auto* image = dynamic_cast<UiImage*>(_graphic.Get()))
        image->SetOverrideSprite(sprite ? sprite->Share() : nullptr);
    // A replacing sprite is shown untinted, as is the normal state.
    if (!sprite || *sprite) return _graphic->SetTint({});
    _graphic->SetTint(_isInteractable ? _pressedTint : _disabledTint);
}

}  // namespace Engine
