/*
 * Moves a worker a little in each tick, either along the waypoints that the path seeker hands out
 * or to a place beside one. MoveTo and StepAside only set the goal; Tick does the walking, reports
 * reached waypoints to the seeker and offers them the worker for teleporting.
 */
#include "game/workers/clan/WorkerMovementController.h"

#include "game/level/WayPoint.h"
#include "game/workers/ai/MoveTowards.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

void WorkerMovementController::Tick() {
    if (!_time.IsRunning()) return;
    auto& transform = _worker.GetObject().GetTransform();
    auto* wayPoint = _pathSeeker.GetCurrentWayPoint();
    if (!wayPoint) return;
    // Kept after the path has ended, as the playing handler checks the way home from here.
    _latestWayPoint = wayPoint;
    if (_place) {
        MoveTowards(transform, *_place, GetStep());
        return;
    }
    // He already stands on this waypoint, so it is completed at once and the tick is spent on the
    // next one.
    if (IsAt(wayPoint->Position())) {
        _pathSeeker.CompleteWayPoint();
        wayPoint = _pathSeeker.GetCurrentWayPoint();
        if (!wayPoint) return;
        TryTeleporting(*wayPoint);
    }
    MoveTowards(transform, wayPoint->Position(), GetStep());
    if (!IsAt(wayPoint->Position())) return;
    TryTeleporting(*wayPoint);
    _pathSeeker.CompleteWayPoint();
}

float WorkerMovementController::GetStep() const {
    // With speed 1, speed bonus 1.5, totem 2, no teleport factor and a tick of 0.02 seconds the
    // step is 0.06 units.
    return GetWalkingSpeed() * _teleportMultiplier * _time.DeltaTime();
}

void WorkerMovementController::Reset() {
    // Only this clears the place. While one is set, Tick heads there and not along the path, even
    // after MoveTo.
    _place.reset();
    _pathSeeker.Reset();
}

void WorkerMovementController::MoveTo(const Engine::Vec3& target, bool inclusive) {
    _pathSeeker.SetTarget(target, inclusive);
}

void WorkerMovementController::MoveTo(Engine::Object& target, bool inclusive) {
    _pathSeeker.SetTarget(target, inclusive);
}

void WorkerMovementController::StepAside(const Engine::Vec2& place) {
    _pathSeeker.Stay();
    _place = place;
}

bool WorkerMovementController::IsMoving() const {
    // Nearer than Epsilon counts as arrived: with 0.2, a worker 0.15 away no longer moves.
    if (_place) return !IsAt(*_place);
    return _pathSeeker.GetCurrentWayPoint() != nullptr;
}

Engine::Vec2 WorkerMovementController::GetMoveVector() const {
    const auto* wayPoint = _pathSeeker.GetCurrentWayPoint();
    if (!wayPoint) return {0, 0};
    const Engine::Vec2 way = WayTo(_place.value_or(wayPoint->Position()));
    const float length = glm::length(way);
    // Scaled to length 1, so (3, 4) becomes (0.6, 0.8). A zero way is returned as it is, to avoid
    // dividing by 0.
    return length > 0 ? way / length : way;
}

Engine::Vec2 WorkerMovementController::WayTo(const Engine::Vec2& place) const {
    return place - Engine::Vec2(_worker.GetObject().GetTransform().Position());
}

void WorkerMovementController::TryTeleporting(WayPoint& wayPoint) {
    if (wayPoint.TryTeleporting(_worker)) _latestTeleportPoint = &wayPoint;
}

}  // namespace Game::Level
