#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/taps/TapableState.h"

namespace Game::MapObjects {

// Counts how often work on it begins, up to `FloatParam0`. The count falls by one a second, unless its object
// says otherwise. A finished interaction, such as a tap, completes it at once.
class ManyTapState : public TapableState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Enter() override;
    void Exit() override;
    void Tick() override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;

    void ResetState();
    void SetCooldown(bool flag) { _isCooldown = flag; }
    bool IsStarted() const { return _stage == EState::Process; }
    bool IsCompleted() const { return _stage == EState::Complete; }
    bool IsEndInteraction() const { return _stage != EState::Process; }

protected:
    void Jump() override;

private:
    enum class EState { Fail, Process, Complete };
    float NeededTaps() const { return GetBalanceSettings()->FloatParam0; }

    const Engine::Clock* _clock = nullptr;
    EState _stage = EState::Fail;
    float _count = 0;
    bool _isCooldown = true;
    Engine::Weak<IFXPlayable> _startEffect;
    // In the parent.
    Vec3 _place{0, 0, 0};
};

// Shakes the ground when it lands.
class MeteorState final : public ManyTapState {
public:
    void Enter() override;
};

}  // namespace Game::MapObjects
