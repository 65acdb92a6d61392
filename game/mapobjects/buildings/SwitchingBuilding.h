#pragma once

#include "engine/Forward.h"
#include "engine/tween/Tween.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

class SwitchableState;

// A raft between two banks: it stands on one of two waypoints, and each piece of work takes it to the other
// one. Its states, `SwitchableState`s, are the two places. Half-way it stops blocking the old waypoint.
class SwitchingBuilding final : public StateController, public ISwitchingBuilding {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    void OnInteractionCancelled() override;
    void NextState() override;
    std::vector<WayPoint*> GetAttachWayPoints() const override { return _wayPoints; }

protected:
    void Tick() override;

private:
    SwitchableState* StateAt(int index) const;
    int NextIndex() const { return (GetCurrentStateIndex() + 1) % GetStatesCount(); }
    void Attach(int index, bool flag);
    void SwitchAttachPoint();

    Engine::TweenRunner* _tweens = nullptr;
    // One for each state.
    std::vector<WayPoint*> _wayPoints;
    Engine::Tween _leaving;
};

}  // namespace Game::MapObjects
