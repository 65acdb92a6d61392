/*
 * Answers a press in a fixed order: the actions set in content run first, one after another, and
 * then the listeners added from code are raised.
 */
#include "engine/ui/PressHandler.h"

#include "engine/fields/FieldVisitor.h"

namespace Engine {

BRENNVALE_COMPONENT(PressHandler, UiComponent);

void PressHandler::Fields(FieldVisitor& visit) {
    visit("actions", _actions);
}

int PressHandler::AddListener(const Lifetime::Token& owner, std::function<void()> listener) {
    return _pressed.Add(owner, std::move(listener));
}

void PressHandler::OnPointerDown(const PointerEvent&) {
    for (const ActionCall& action : _actions) action.Run();
    _pressed.Raise();
}

}  // namespace Engine
