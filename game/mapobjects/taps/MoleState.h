#pragma once

#include <array>

#include "engine/Forward.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/taps/TapableState.h"

namespace Game::MapObjects {

// A mole in one of its holes. It grows out of the ground in `InteractionTime` seconds, and shrinks back into
// it when somebody begins to hit it.
class MoleState final : public TapableState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Enter() override;
    void Tick() override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;

private:
    enum class EState { AboveAGround, Burying, Underground, Unearthing };
    void SetSize(float part);

    const Engine::Clock* _clock = nullptr;
    EState _stage = EState::AboveAGround;
    Engine::Vec2 _scale{1, 1};
    // 0..1
    float _size = 1;
};

// A mole with two holes, on a waypoint each. Hit, it is gone for a while, comes up in the other hole and
// blocks the way there. What stands beside its holes is scenery, and no hammer frightens it.
class Molehills final : public StateController, public IIgnoreBonusProvider {
public:
    void Construct(Engine::TweenRunner& tweens, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    void NextState() override;
    bool IsAvailableBonus() const override { return false; }
    bool IsIgnoreHammerBonus() const override { return true; }

protected:
    void Tick() override;

private:
    void FindWayPoints();
    // The hole where it is now.
    void ToggleHole(bool isAttached);
    void ComeUp();

    Engine::TweenRunner* _tweens = nullptr;
    const Engine::Clock* _clock = nullptr;
    float _delayMoleUnderground = 3;
    // Seconds for which it is still hit.
    float _timerInteraction = 0;
    // Of each hole.
    std::array<WayPoint*, 2> _wayPoints{};
};

}  // namespace Game::MapObjects
