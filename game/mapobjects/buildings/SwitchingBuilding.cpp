/*
 * Moves a building between two states that each have their own waypoint. Starting work attaches it
 * to the far waypoint at once and detaches it from the near one half-way through, so for a time it
 * is attached to both. Finishing makes the far state current, and cancelling puts the attachments
 * back. `_leaving` holds the delayed detachment; finishing and cancelling both kill it before they
 * set the attachments themselves.
 */
#include "game/mapobjects/buildings/SwitchingBuilding.h"

#include <algorithm>
#include <stdexcept>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IPathGraph.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/steps/SpecialStates.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SwitchingBuilding, StateController);

void SwitchingBuilding::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    report.Check(GetObject().FindAll<SwitchableState>(true).size() == 2, "StartState",
                 "needs two SwitchableStates");
    auto* scene = GetObject().GetScene();
    if (!scene) return;
    const auto wayPoints = scene->FindAll<WayPoint>(true);
    const auto count = std::ranges::count_if(
        wayPoints, [this](auto* wayPoint) { return wayPoint->HasGameObject(GetObject()); });
    report.Check(count == 2, "StartState", "has to stand on two waypoints, one on each side");
}

SwitchableState* SwitchingBuilding::StateAt(int index) const {
    return dynamic_cast<SwitchableState*>(GetStates()[static_cast<std::size_t>(index)]);
}

void SwitchingBuilding::Attach(int index, bool flag) {
    // State and path graph have to change together, or they would disagree about where it stands.
    if (auto* state = StateAt(index)) flag ? state->Attach() : state->Detach();
    PathGraph().ToggleGameObjectAttachment(*_wayPoints[static_cast<std::size_t>(index)], GetObject(), flag);
}

void SwitchingBuilding::Initialize() {
    StateController::Initialize();
    _wayPoints = PathGraph().GetWayPoints(GetObject());
    if (_wayPoints.size() < 2 || GetStatesCount() != 2) {
        throw std::logic_error(GetObject().Path() + " needs two states and two waypoints to stand on");
    }
    // Further waypoints are dropped, as `_wayPoints` is indexed by state.
    _wayPoints.resize(2);
    auto distance = [this](int state) {
        return glm::distance(_wayPoints[0]->Position(), StateAt(state)->GetTransform().Position());
    };
    // Puts the waypoints in the order of the states: if waypoint 0 is 5 away from state 0 and 1
    // away from state 1, it belongs to state 1, and the two change places.
    if (distance(0) >= distance(1)) std::swap(_wayPoints[0], _wayPoints[1]);
    for (int i : {0, 1}) {
        StateAt(i)->SetNextStatePosition(StateAt(1 - i)->GetTransform().Position());
        Attach(i, false);
    }
    // Both were detached first, so just the current place is attached, whatever the graph held
    // before.
    Attach(GetCurrentStateIndex(), true);
}

void SwitchingBuilding::OnInteractionStarted() {
    StateController::OnInteractionStarted();
    SwitchAttachPoint();
    if (auto* state = CurrentAs<SwitchableState>()) state->Moving();
}

void SwitchingBuilding::Tick() {
    StateController::Tick();
    // Whoever rows rests too.
    const bool isResting = !IsPlayed();
    _leaving.SetPaused(isResting);
    if (auto* state = CurrentAs<SwitchableState>()) state->SetPaused(isResting);
}

void SwitchingBuilding::SwitchAttachPoint() {
    auto* balance = GetBalanceSettings();
    // Kept for the callback, which runs after half the work: 2 seconds for an `InteractionTime` of
    // 4.
    int old = GetCurrentStateIndex();
    Engine::Sequence leaving(GetObject().GetLifetime().GetToken());
    leaving.AppendInterval(balance ? balance->InteractionTime / 2 : 0).AppendCallback([this, old] {
        Attach(old, false);
    });
    _leaving = _tweens->Play(leaving);
    Attach(NextIndex(), true);
}

void SwitchingBuilding::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
}

void SwitchingBuilding::OnInteractionCancelled() {
    StateController::OnInteractionCancelled();
    // It is back where it was, and blocks only that.
    _leaving.Kill();
    if (auto* state = CurrentAs<SwitchableState>()) state->StopMoving();
    // Needed when the work is called off after half-way, as the old place is detached by then.
    Attach(GetCurrentStateIndex(), true);
    Attach(NextIndex(), false);
}

void SwitchingBuilding::NextState() {
    // Left running, the callback could detach the old place after a quick return to it.
    _leaving.Kill();
    const int old = GetCurrentStateIndex();
    GetCurrentState()->Exit();
    GetCurrentState()->GetObject().SetActive(false);
    SetCurrentIndex(NextIndex());
    GetCurrentState()->GetObject().SetActive(true);
    GetCurrentState()->Enter();
    // Work that was hurried may end before the old place is left, and the hammer needs no work at all.
    Attach(GetCurrentStateIndex(), true);
    Attach(old, false);
}

}  // namespace Game::MapObjects
