#include "game/workers/clan/WorkerMovementController.h"

#include "game/level/WayPoint.h"
#include "game/workers/ai/MoveTowards.h"
#include "game/workers/ai/WorkTime.h"
#include "game/workers/paths/PathSeeker.h"

namespace Game::Level {

void WorkerMovementController::Tick() {
    if (!_time.IsRunning()) return;
    auto* wayPoint = _pathSeeker.GetCurrentWayPoint();
    if (!wayPoint) return;
    _latestWayPoint = wayPoint;
    if (IsAt(*wayPoint)) {
        _pathSeeker.CompleteWayPoint();
        wayPoint = _pathSeeker.GetCurrentWayPoint();
        if (!wayPoint) return;
        TryTeleporting(*wayPoint);
    }
    const float step = GetWalkingSpeed() * _teleportMultiplier * _time.DeltaTime();
    MoveTowards(_worker.GetObject().GetTransform(), wayPoint->Position(), step);
    if (!IsAt(*wayPoint)) return;
    TryTeleporting(*wayPoint);
    _pathSeeker.CompleteWayPoint();
}

void WorkerMovementController::Reset() {
    _pathSeeker.Reset();
}

void WorkerMovementController::MoveTo(const Engine::Vec3& target, bool inclusive) {
    _pathSeeker.SetTarget(target, inclusive);
}

void WorkerMovementController::MoveTo(Engine::Object& target, bool inclusive) {
    _pathSeeker.SetTarget(target, inclusive);
}

bool WorkerMovementController::IsMoving() const {
    return _pathSeeker.GetCurrentWayPoint() != nullptr;
}

Engine::Vec2 WorkerMovementController::GetMoveVector() const {
    const auto* wayPoint = _pathSeeker.GetCurrentWayPoint();
    if (!wayPoint) return {0, 0};
    const Engine::Vec2 way = WayTo(*wayPoint);
    const float length = glm::length(way);
    return length > 0 ? way / length : way;
}

Engine::Vec2 WorkerMovementController::WayTo(const WayPoint& wayPoint) const {
    return Engine::Vec2(wayPoint.Position()) - Engine::Vec2(_worker.GetObject().GetTransform().Position());
}

void WorkerMovementController::TryTeleporting(WayPoint& wayPoint) {
    if (wayPoint.TryTeleporting(_worker)) _latestTeleportPoint = &wayPoint;
}

}  // namespace Game::Level
