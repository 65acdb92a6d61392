/*
 * Holds two endings for objects that go through their states once. FinalAnimationStateController
 * starts a countdown on entering its last state, and Tick fades the material and calls NextState
 * again when it is over. PiranhaHole repeats the hammer and the finished work for one state after
 * another until the last, and then reports a finished task.
 */
#include "game/mapobjects/steps/FinalAnimationStateController.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/MaterialAnimator.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(FinalAnimationStateController, ForwardStateController);
BRENNVALE_COMPONENT(PiranhaHole, ForwardStateController);

void FinalAnimationStateController::Construct(const Engine::Clock& clock, MaterialAnimator& materials) {
    _clock = &clock;
    _materials = &materials;
}

void FinalAnimationStateController::Fields(Engine::FieldVisitor& visit) {
    ForwardStateController::Fields(visit);
    visit("Timeout", _farewellSeconds)("FadeTimeout", _fadeDelay);
}

void FinalAnimationStateController::CheckContent(Engine::ContentReport& report) const {
    ForwardStateController::CheckContent(report);
    // The difference of the two is the divisor of the fade in Tick, so it has to stay above 0.
    report.Check(_fadeDelay >= 0 && _fadeDelay < _farewellSeconds, "FadeTimeout", "has to be below Timeout");
}

void FinalAnimationStateController::NextState() {
    const int last = GetStatesCount() - 1;
    // Read before the base call moves the index. With three states, the step from index 1 to 2
    // starts the farewell.
    const bool isFarewell = GetCurrentStateIndex() == last - 1;
    ForwardStateController::NextState();
    if (isFarewell) _timeout = _farewellSeconds;
}

void FinalAnimationStateController::Tick() {
    ForwardStateController::Tick();
    if (_timeout <= 0) return;
    _timeout -= _clock->DeltaTime();
    // With 1.55 and 1 the divisor is 0.55: alpha stays 1 until 0.55 seconds are left, and is 0.5
    // at 0.275.
    _materials->SetAlpha(std::clamp(_timeout / (_farewellSeconds - _fadeDelay), 0.f, 1.f));
    if (_timeout <= 0) NextState();
}

void PiranhaHole::ApplyHammerBonus(float multiplier) {
    TaskManager().TryCancelTask(*this);
    // OnInteractionFinished calls NextState, which brings the loop to its end.
    while (!IsLastState()) {
        Tell(&IHammerBonusProvider::ApplyHammerBonus, multiplier);
        OnInteractionFinished(static_cast<int>(multiplier));
    }
    auto task = std::make_shared<Task>(*this, ResourceStacks(), 0.f, false, ETaskType::Sync);
    TaskManager().SetTaskStatus(task, ETaskStatus::Finished);
}

}  // namespace Game::MapObjects
