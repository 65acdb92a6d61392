#pragma once

#include <optional>

#include "engine/container/Hooks.h"
#include "game/level/IAIFacade.h"
#include "game/workers/Forward.h"
#include "game/workers/clan/WorkerSettings.h"
#include "game/workers/paths/PathSeeker.h"

namespace Game::Level {

// Walks one worker from waypoint to waypoint and hands him to the teleporters on his way.
class WorkerMovementController final : public IAIMovementController, public Engine::ITickable {
public:
    WorkerMovementController(const WorkTime& time, PathSeeker& pathSeeker, const WorkerSettings& settings,
                             IAIFacade& worker)
        : _time(time), _pathSeeker(pathSeeker), _settings(settings), _worker(worker) {}

    void Tick() override;

    void Reset() override;
    void MoveTo(const Engine::Vec3& target, bool inclusive) override;
    void MoveTo(Engine::Object& target, bool inclusive) override;
    bool IsBeside(const Engine::Object& target) const override { return _pathSeeker.IsBeside(target); }
    void StepAside(const Engine::Vec2& place) override;
    bool IsMoving() const override;
    void SetSpeedMultiplier(float multiplier) override { _speedMultiplier = multiplier; }
    void SetTeleportMultiplier(float multiplier) override { _teleportMultiplier = multiplier; }
    void SetTotemMultiplier(float multiplier) override { _totemMultiplier = multiplier; }
    // Inside a teleporter. The rush home of one whose way is blocked is slower and does not count.
    bool IsTeleporting() const override { return _teleportMultiplier > 100.01f; }
    WayPoint* GetLatestWayPoint() const override { return _latestWayPoint; }
    Engine::Vec2 GetMoveVector() const override;

    // The last one whose teleporter took him; null before.
    WayPoint* GetLatestTeleportWayPoint() const { return _latestTeleportPoint; }
    // Without any bonus.
    float GetSpeed() const { return _settings.Speed; }
    // Units a second that he walks now, if he does.
    float GetWalkingSpeed() const { return _settings.Speed * _speedMultiplier * _totemMultiplier; }
    float GetEpsilon() const { return _settings.Epsilon; }

private:
    float GetStep() const;
    Engine::Vec2 WayTo(const Engine::Vec2& place) const;
    bool IsAt(const Engine::Vec2& place) const { return glm::length(WayTo(place)) < _settings.Epsilon; }
    void TryTeleporting(WayPoint& wayPoint);

    const WorkTime& _time;
    PathSeeker& _pathSeeker;
    const WorkerSettings& _settings;
    IAIFacade& _worker;
    // Beside a waypoint, where he stands or steps to.
    std::optional<Engine::Vec2> _place;
    WayPoint* _latestWayPoint = nullptr;
    WayPoint* _latestTeleportPoint = nullptr;
    float _speedMultiplier = 1;
    float _teleportMultiplier = 1;
    float _totemMultiplier = 1;
};

}  // namespace Game::Level
