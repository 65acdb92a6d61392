/*
 * Takes an object forward through its states, one step for each finished interaction. NextState
 * also moves the object one sorting layer back, once, around its entry to the last state. The path
 * queries look at the next or the last state to tell whether the way will be free. ToEndState uses
 * the same NextState, so the layer changes there too.
 */
#include "game/mapobjects/steps/ForwardStateController.h"

#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ForwardStateController, StateController);

void ForwardStateController::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("IsTower", _isTower);
}

void ForwardStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
    // Fired after the step, so listeners that ask IsAvailableBonus get the answer of the new
    // state.
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

void ForwardStateController::NextState() {
    // Before others hear of the next state and put something around it.
    if (IsPreLastState()) LowerLayer();
    StateController::NextState();
    // For a last state that was not reached from the one before it. Otherwise the layer is already
    // lowered and this does nothing.
    if (IsLastState()) LowerLayer();
}

void ForwardStateController::LowerLayer() {
    if (_isTower || std::exchange(_isLowered, true)) return;
    SetVirtualSortingLayer(
        static_cast<Managers::AlignManager::EVirtualLayer>(static_cast<int>(GetVirtualSortingLayer()) - 1));
}

bool ForwardStateController::IsCountGoals() const {
    auto* state = CurrentAs<IInteractableTarget>();
    return !state || !state->IsInteractable() || !state->GetObject().IsActiveSelf();
}

bool ForwardStateController::IsAvailableBonus() const {
    return StateController::IsAvailableBonus() && IsInteractable();
}

bool ForwardStateController::IsPathWillUnblocked() const {
    auto next = static_cast<std::size_t>(GetCurrentStateIndex()) + 1;
    // With three states and index 2, next is 3: nothing follows that could block the path.
    if (next == GetStates().size()) return true;
    auto* state = dynamic_cast<const BaseState*>(GetStates()[next]);
    return state && !state->GetPathSettings().Attached;
}

bool ForwardStateController::IsPathWillBeUnlockedDuringGameplay() const {
    auto* last = dynamic_cast<const BaseState*>(GetStates().back());
    // A last state that is no BaseState counts as unlocking here, while IsPathWillUnblocked
    // answers false for such a next state.
    return !last || !last->GetPathSettings().Attached || last->IsMadeInteractable();
}

void ForwardStateController::ToEndState() {
    while (!IsLastState()) NextState();
    // It still wants work.
    if (IsInteractable()) NextState();
}

}  // namespace Game::MapObjects
