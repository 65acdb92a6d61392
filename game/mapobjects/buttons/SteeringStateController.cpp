/*
 * Moves an object by the presses of the buttons linked to it. Initialize subscribes to the
 * buttons; OnPressed then accepts each press and counts it, and the last one needed takes the
 * object one state on through OnInteractionFinished. The returning variant does not count but
 * follows press and release between states 1 and 0.
 */
#include "game/mapobjects/buttons/SteeringStateController.h"

#include "engine/fields/ContentReport.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/buttons/ClampedButtonController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SteeringStateController, StateController);
BRENNVALE_COMPONENT(ReturnSteeringStateController, SteeringStateController);

void SteeringStateController::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("Buttons", _buttons);
}

void SteeringStateController::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    for (auto& button : _buttons) {
        // One that is held has to stay so that a second tap can release it.
        if (!button || dynamic_cast<ClampedButtonController*>(button.Get())) continue;
        const auto states = button->GetObject().FindAll<BaseState>(true);
        report.Check(states.size() >= 2 && !states.back()->IsMadeInteractable(), "Buttons",
                     "a pressed button must not be Interactable, or it counts again");
    }
}

void SteeringStateController::Initialize() {
    StateController::Initialize();
    // Without buttons no press can come to move the object, so it moves here.
    if (_buttons.empty()) OnInteractionFinished(1);
    for (auto& button : _buttons) {
        if (button) button->Subscrube(*this);
    }
}

void SteeringStateController::OnPressed(IButton& button) {
    button.Complete();
    // Tests for equality, so the step is taken once: with three buttons the third press moves the
    // object, and a fourth would not.
    if (++_countPressedButton == CountButtons()) OnInteractionFinished(1);
}

void SteeringStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
}

// ---- ReturnSteeringStateController

void ReturnSteeringStateController::OnPressed(IButton&) {
    Switch(1);
}

void ReturnSteeringStateController::OnReleased(IButton& button) {
    button.Return();
    Switch(0);
}

void ReturnSteeringStateController::Switch(int state) {
    SetState(state);
    // Sent after the state is set, so whoever answers it sees the new one.
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

}  // namespace Game::MapObjects
