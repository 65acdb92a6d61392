#pragma once

#include "engine/Forward.h"
#include "game/level/Forward.h"
#include "game/mapobjects/steps/ForwardStateController.h"

namespace Game::MapObjects {

// Ice that forms over whatever stands on its waypoint, and stops all work there until the player has broken
// it by tapping. It comes back after `FreezingTime`, and ends with what it covers.
class IceForwardStateController final : public ForwardStateController {
public:
    void Construct(const Engine::Clock& clock, IBuildingManager& buildingManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void Start() override;
    // Broken, it has not come to its end: it will freeze again.
    void OnInteractionFinished(int multiplier) override {
        StateController::OnInteractionFinished(multiplier);
    }
    void NextState() override;

protected:
    void Tick() override;

private:
    void OnPathChanged();
    void Frost();
    void Unfrost();
    void Cover(bool flag);
    bool IsCoveringSomething() const;
    bool IsOrderedBelow() const;

    const Engine::Clock* _clock = nullptr;
    IBuildingManager* _buildingManager = nullptr;
    // Its taps are forgotten after a while.
    bool _isCooldown = true;
    bool _isFrozenOnStart = false;
    float _freezingTime = 0;
    float _timeout = 0;
    // It waits while the clan has many obstacles to clear before it.
    bool _isNearEnough = false;
};

}  // namespace Game::MapObjects
