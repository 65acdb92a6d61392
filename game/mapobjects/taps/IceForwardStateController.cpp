/*
 * Runs a cover of ice through a cycle: hidden and off the path while a countdown runs, then shown
 * and on the path until its taps are complete, then hidden again with the countdown refilled. Tick
 * drives this by polling the waypoint, `_timeout` and the ManyTapState. Frost and Unfrost both go
 * through Cover, which keeps visibility, path and signal in step. Once nothing is left on the
 * waypoint, the ice goes on to its next state instead.
 */
#include "game/mapobjects/taps/IceForwardStateController.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "game/level/IBuilding.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/taps/ManyTapState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(IceForwardStateController, ForwardStateController);

namespace {

// The limit itself is already too many: a way with 4 blocked points lets the countdown run, one
// with 5 holds it.
constexpr int manyObstacles = 5;
// When it finds somebody at work, or on his way there.
constexpr float postponedSeconds = 2;

}  // namespace

void IceForwardStateController::Construct(const Engine::Clock& clock, IBuildingManager& buildingManager) {
    _clock = &clock;
    _buildingManager = &buildingManager;
}

void IceForwardStateController::Fields(Engine::FieldVisitor& visit) {
    ForwardStateController::Fields(visit);
    visit("IsCooldown", _isCooldown)("IsFrozenOnStart", _isFrozenOnStart)("FreezingTime", _freezingTime);
}

void IceForwardStateController::CheckContent(Engine::ContentReport& report) const {
    ForwardStateController::CheckContent(report);
    report.Check(_freezingTime > 0, "FreezingTime", "has to be above 0");
    auto* state = GetObject().FindInChildren<ManyTapState>(true);
    auto* balance = state ? state->GetBalanceSettings() : nullptr;
    auto* scene = GetObject().GetScene();
    if (!balance || !scene) return;
    const auto homes = scene->FindAll<IWorkerProviderBuilding>(true);
    report.Check(std::ranges::any_of(
                     homes, [&](auto* home) { return home->GetProvidedWorkerType() == balance->WorkerType; }),
                 "BalanceSettings", "its WorkerType needs a home in the level, or it never freezes");
}

void IceForwardStateController::Initialize() {
    ForwardStateController::Initialize();
    if (auto* state = CurrentAs<ManyTapState>()) state->SetCooldown(_isCooldown);
    GetCurrentState()->GetObject().SetActive(false);
    DetachFromPath();
    // Zero keeps Tick from counting down for ice that Start freezes itself. If Frost is put off
    // there, the seconds it adds set the countdown going.
    _timeout = _isFrozenOnStart ? 0 : _freezingTime;
    Aviability().SetCheckPathOnWayPoint(true);
    Signals().Subscribe<PathChangedSignal>(this, &IceForwardStateController::OnPathChanged);
}

void IceForwardStateController::Start() {
    // The signal only reports later changes, so the first value is worked out here. Without it
    // `_isNearEnough` would stay false until some path changed.
    OnPathChanged();
    // Not before: what lies below it has to hear of it.
    if (_isFrozenOnStart) Frost();
}

void IceForwardStateController::OnPathChanged() {
    // With no building for its worker the result is false, and the countdown stands still.
    auto* home = _buildingManager->GetBuildingForWorkerType(GetWorkerType());
    _isNearEnough = home && PathGraph()
                                    .SearchPath(home->GetObject().GetTransform().Position(), OwnPosition())
                                    .CountBlockedPoints() < manyObstacles;
}

bool IceForwardStateController::IsCoveringSomething() const {
    // Having no waypoint counts as covering nothing, and Tick then ends the ice.
    return GetWayPoint() && GetWayPoint()->GetGameObjectsCount() > 0;
}

// An order that has been taken is carried out, or the player would find it gone without a word.
bool IceForwardStateController::IsOrderedBelow() const {
    if (!IsCoveringSomething()) return false;
    auto* below = GetWayPoint()->GetGameObjects().front()->Find<StateController>();
    auto* state = below ? dynamic_cast<BaseState*>(below->GetCurrentState()) : nullptr;
    // The negated check catches an order that is already in the task list but that nobody has
    // begun.
    return state && (state->IsInteraction() || !TaskManager().CheckTaskNotDuplicated(*below));
}

void IceForwardStateController::Tick() {
    ForwardStateController::Tick();
    if (!IsPlayed()) return;
    // While the way is too blocked the remaining time is kept, not refilled. Once the ice has
    // formed, `_timeout` is 0 or less, and that is what lets control reach the checks below.
    if (_isNearEnough && IsCoveringSomething() && _timeout > 0) {
        _timeout -= _clock->DeltaTime();
        if (_timeout <= 0) Frost();
        return;
    }
    auto* state = CurrentAs<ManyTapState>();
    if (!IsCoveringSomething()) {
        NextState();
    } else if (state && state->IsCompleted()) {
        Unfrost();
    }
}

void IceForwardStateController::Frost() {
    if (IsOrderedBelow()) {
        // Added, not set: a timeout of -0.1 becomes 1.9, so Tick counts down again and asks again.
        // Left at 0 or below, Tick would never get back to Frost.
        _timeout += postponedSeconds;
        return;
    }
    Cover(true);
}

void IceForwardStateController::Unfrost() {
    // A state left complete would make Tick break the next ice as soon as it had formed.
    if (auto* state = CurrentAs<ManyTapState>()) state->ResetState();
    Cover(false);
    _timeout = _freezingTime;
}

void IceForwardStateController::Cover(bool flag) {
    GetCurrentState()->GetObject().SetActive(flag);
    flag ? AttachToPath() : DetachFromPath();
    // Fired last, so that listeners find the ice already shown and attached, or hidden and
    // detached.
    Signals().Fire(FrozenStateChangedSignal{GetWayPoint(), flag});
}

void IceForwardStateController::NextState() {
    ForwardStateController::NextState();
    // Ice that ends because its waypoint is empty does not pass through Unfrost, so listeners are
    // told here that the frost is over.
    Signals().Fire(FrozenStateChangedSignal{GetWayPoint(), false});
}

}  // namespace Game::MapObjects
