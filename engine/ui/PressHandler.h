#pragma once

#include <vector>

#include "engine/base/Listeners.h"
#include "engine/ui/NamedActions.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

// Tells at once when its object is pressed, before any release and whether or not a button there is
// interactable.
class PressHandler final : public UiComponent, public IPointerHandler {
public:
    void Fields(FieldVisitor& visit) override;
    int AddListener(const Lifetime::Token& owner, std::function<void()> listener);
    void OnPointerDown(const PointerEvent&) override;

private:
    std::vector<ActionCall> _actions;
    Listeners<> _pressed;
};

}  // namespace Engine
