/*
 * Runs an object through a cycle of states, the last of which is a timed rest. NextSelectState,
 * for whoever serves it, goes on by one state, while a finished interaction calls NextState, which
 * jumps to the last. There Tick counts the rest down, and BeginAnew returns to the first. With
 * three states the way is 0 to 1 by serving, 1 to 2 by a worker and 2 to 0 by time.
 */
#include "game/mapobjects/served/SelectStateController.h"

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/level/Bars.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;

BRENNVALE_COMPONENT(SelectStateController, StateController);

void SelectStateController::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    report.Check(GetObject().FindAll<IState>(true).size() >= 3, "StartState",
                 "needs three states: it waits to be served, gives, and rests");
}

void SelectStateController::Blocked() {
    _isBlocked = true;
    Signals().Fire(StateChangedSignal{});
}

// The last two states can't be served: of three states just the first can, of four the first two.
bool SelectStateController::IsBlocked() const {
    return _isBlocked || GetCurrentStateIndex() >= GetStatesCount() - 2 ||
           !TaskManager().CheckTaskNotDuplicated(*this);
}

void SelectStateController::NextState() {
    if (IsLastState()) {
        BeginAnew();
    } else {
        Rest();
    }
}

void SelectStateController::Rest() {
    // The state must change first, since the time below is read from the state that is then
    // current.
    SetState(GetStatesCount() - 1);
    auto* state = CurrentAs<BaseState>();
    auto* balance = state ? state->GetBalanceSettings() : nullptr;
    _timeout = balance ? balance->InteractionTime : 0;
    if (state) Signals().TryFire(ProducingStartSignal{*state, _timeout, _multiplier});
}

void SelectStateController::BeginAnew() {
    // Goes out before SetState, while the resting state is still the current one.
    if (auto* state = CurrentAs<BaseState>()) Signals().TryFire(ProducingStopSignal{*state});
    SetState(0);
    Signals().Fire(PathChangedSignal{});
}

void SelectStateController::Tick() {
    StateController::Tick();
    if (!IsLastState()) return;
    // Tested before the countdown, so the rest ends on the tick after the time has dropped below
    // zero. A time of 10 with a multiplier of 2 lasts about 5 seconds.
    if (_timeout < 0) return BeginAnew();
    _timeout -= _clock->DeltaTime() * _multiplier;
}

void SelectStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

void SelectStateController::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    StateController::AppliedBooster(type, effects);
    if (type == BoosterType::Acceleration) _multiplier = effects.AccelerationMultiplier;
}

ResourceStacks SelectStateController::GetProvidedResourcesForDeadlockManager() const {
    // Looks at the second state whichever one is current, so its fruit counts even before that
    // state is reached.
    auto* fruit = GetStatesCount() > 1 ? dynamic_cast<const IResourceProvider*>(GetStates()[1]) : nullptr;
    return fruit ? fruit->GetProvidedResourcesForDeadlockManager() : GetProvidedResources();
}

}  // namespace Game::MapObjects
