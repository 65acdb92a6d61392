/*
 * Compares each press with a fixed order of buttons and opens the way after the last one. The
 * press count of the base class is the whole progress, as it is also the index of the next right
 * button. OnPressed hands a right button to Accept, which raises the count, and a wrong one to
 * Refuse, which clears it and lifts the buttons.
 */
#include "game/mapobjects/buttons/RuneStonesController.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/physics/Collider.h"
#include "game/level/Goals.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(RuneStonesController, SteeringStateController);

void RuneStonesController::Construct() {
    _skeleton = GetObject().FindInChildren<Engine::SkeletonPlayer>(true);
    _collider = GetObject().FindInChildren<Engine::Collider>(true);
}

ButtonController* RuneStonesController::GetCurrentButton() const {
    // The test keeps the index in range: with three buttons, a count of 3 gives null instead of
    // reading past the end.
    return IsFinished() ? nullptr : GetButtons()[static_cast<std::size_t>(CountPressed())].Get();
}

std::vector<ButtonController*> RuneStonesController::GetRestButtons() const {
    std::vector<ButtonController*> rest;
    for (auto i = static_cast<std::size_t>(CountPressed()); i < GetButtons().size(); ++i) {
        rest.push_back(GetButtons()[i].Get());
    }
    return rest;
}

void RuneStonesController::OnPressed(IButton& button) {
    if (IsFinished()) return;
    if (&button == static_cast<IButton*>(GetCurrentButton())) {
        Accept(button);
    } else {
        Refuse();
    }
}

void RuneStonesController::Accept(IButton& button) {
    constexpr const char* right[] = {"1", "3", "5"};
    // Chosen before the count goes up: the first three presses play "1", "3" and "5", and later
    // ones "5" again.
    PlayAnimation(right[std::min(CountPressed(), 2)]);
    SetCountPressed(CountPressed() + 1);
    button.Complete();
    if (!IsFinished()) return;
    DetachFromPath();
    if (_collider) _collider->SetEnabled(false);
    Signals().Fire(StateChangedSignal{});
}

void RuneStonesController::Refuse() {
    // Has to read the count before it is cleared below: after one right press it plays "2",
    // otherwise "4".
    PlayAnimation(CountPressed() == 1 ? "2" : "4");
    SetCountPressed(0);
    if (auto* state = CurrentAs<BaseState>()) state->PlaySpecial();
    for (auto& button : GetButtons()) {
        if (!button) continue;
        button->Return();
        Signals().Fire(Level::GoalTargetReopenedSignal{*button});
    }
}

void RuneStonesController::PlayAnimation(const char* name) const {
    if (!_skeleton) return;
    _skeleton->SetAnimationName(name);
    if (auto entry = _skeleton->GetCurrentEntry()) entry->SetTrackTime(0.001f);
}

Bounds RuneStonesController::GetBounds() const {
    return {OwnPosition() + Vec3{0, 0.2f, 0}, {1.2f, 1.2f, 1.2f}};
}

}  // namespace Game::MapObjects
