/*
 * Limits how many trades an object makes. A finished interaction or ForceDecreaseCount takes one
 * off, and at 0 EndTrading goes to the next state or detaches the object from the path. The same
 * count scales the resources still to be consumed and decides whether a hint stays.
 */
#include "game/mapobjects/stocks/TraderStateController.h"

#include "engine/fields/ContentReport.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(TraderStateController, StateController);

void TraderStateController::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("CountTrading", _countTrading)("SwitchToNextStateAfterFinish", _switchToNextStateAfterFinish);
}

void TraderStateController::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    report.Check(_countTrading > 0, "CountTrading", "has to be above 0");
    report.Check(!_switchToNextStateAfterFinish || GetObject().FindAll<IState>(true).size() > 1,
                 "SwitchToNextStateAfterFinish", "there is no next state");
}

void TraderStateController::OnInteractionFinished(int multiplier) {
    // Stops at 0: a negative count would miss the test below and make the consumed resources
    // negative.
    if (_countTrading > 0) --_countTrading;
    StateController::OnInteractionFinished(multiplier);
    if (_countTrading == 0) EndTrading();
}

void TraderStateController::ForceDecreaseCount() {
    // While a task is set on it, the count is left to OnInteractionFinished, so a trade under way
    // doesn't lose its turn.
    if (_countTrading == 0 || TaskManager().GetTaskForTarget(*this)) return;
    --_countTrading;
    // Whoever shows the number looks again.
    Signals().Fire(StateChangedSignal{});
    if (_countTrading == 0) EndTrading();
}

void TraderStateController::EndTrading() {
    if (_switchToNextStateAfterFinish) {
        NextState();
    } else {
        // The state stays as it is, and only the path is given up.
        DetachFromPath();
    }
}

ResourceStacks TraderStateController::GetAllConsumedResources() const {
    // With 3 trades left at 10 of a resource each, the answer is 30.
    return Entities::Times(StateController::GetAllConsumedResources(), _countTrading);
}

void TraderStateController::OnHintShown(IHint& hint) {
    if (_countTrading > 0) {
        StateController::OnHintShown(hint);
    } else {
        // No trades are left to tell of, so the hint goes away at once.
        hint.FadeVeryFastOut([] {});
    }
}

bool TraderStateController::IsInteractableOrWorking() const {
    return StateController::IsInteractableOrWorking() && IsAvailable();
}

}  // namespace Game::MapObjects
