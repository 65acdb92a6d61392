#pragma once

#include "engine/base/Listeners.h"
#include "engine/scene/Link.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

// A switch: each tap turns it on or off and shows or hides its mark.
class Toggle final : public UiComponent, public IClickHandler {
public:
    void Fields(FieldVisitor& visit) override;
    void Awake() override;

    bool IsOn() const { return _isOn; }
    // Whoever listens by now is told of a change, as after a tap.
    void SetOn(bool isOn);

    int AddListener(const Lifetime::Token& owner, std::function<void(bool isOn)> listener);

    void OnPointerClick(const PointerEvent&) override;

private:
    void Show();

    bool _isOn = false;
    bool _isInteractable = true;
    // Shown while on, and while off.
    Link<Object> _onMark;
    Link<Object> _offMark;
    Listeners<bool> _changed;
};

}  // namespace Engine
