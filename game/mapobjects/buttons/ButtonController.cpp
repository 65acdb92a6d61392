/*
 * Tells its listeners about each finished press and then returns to state 0, unless it is marked
 * completed.
 */
#include "game/mapobjects/buttons/ButtonController.h"

#include <algorithm>

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ButtonController, ForwardStateController);

void ButtonController::OnInteractionFinished(int multiplier) {
    ForwardStateController::OnInteractionFinished(multiplier);
    TellListeners(&IButtonListener::OnPressed);
    if (!_isCompleted) SetState(0);
}

void ButtonController::Return() {
    SetState(0);
    _isCompleted = false;
}

void ButtonController::Subscrube(IButtonListener& listener) {
    // A listener already present is not added again, so it hears each press once.
    if (std::ranges::find(_listeners, &listener, &Engine::Weak<IButtonListener>::Get) != _listeners.end())
        return;
    _listeners.emplace_back(listener);
}

void ButtonController::TellListeners(void (IButtonListener::*what)(IButton&)) {
    // What is told may subscribe others.
    for (auto& listener : std::vector(_listeners)) {
        // Listeners that are gone are passed over but stay in the list.
        if (auto* alive = listener.Get()) (alive->*what)(*this);
    }
}

}  // namespace Game::MapObjects
