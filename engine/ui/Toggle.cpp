/*
 * Keeps an on/off state, shows the mark that fits it, and tells listeners when it changes.
 */
#include "engine/ui/Toggle.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/CanvasGroup.h"

namespace Engine {

BRENNVALE_COMPONENT(Toggle, UiComponent);

void Toggle::Fields(FieldVisitor& visit) {
    visit("on", _isOn)("interactable", _isInteractable)("onMark", _onMark)("offMark", _offMark);
}

void Toggle::Awake() {
    // Brings the marks in line with the loaded state without telling the listeners.
    Show();
}

void Toggle::SetOn(bool isOn) {
    // Setting the same state again tells nobody, so listeners may set it back without an endless
    // round.
    if (isOn == _isOn) return;
    _isOn = isOn;
    Show();
    _changed.Raise(isOn);
}

int Toggle::AddListener(const Lifetime::Token& owner, std::function<void(bool)> listener) {
    return _changed.Add(owner, std::move(listener));
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (_isInteractable && IsActiveAndEnabled() && CanvasGroup::IsInteractable(GetObject())) SetOn(!_isOn);
}

void Toggle::Show() {
    if (_onMark) _onMark->SetActive(_isOn);
    if (_offMark) _offMark->SetActive(!_isOn);
}

}  // namespace Engine
