#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/input/ITapHandler.h"
#include "game/mapobjects/steps/ForwardStateController.h"

namespace Game::MapObjects {

// While a worker works on it the player helps by tapping. Each tap adds one to a count, which falls by one a
// second from the first tap on: above `FloatParam0` the work is complete, at 0 it has failed.
class ManyInteractState final : public BaseState, public ITapHandler {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Enter() override;
    void Tick() override;
    bool HandleTap() override;
    void OnInteractionStarted() override;
    void OnInteractionProcessed(std::string_view) override {}
    void OnInteractionFinished(int multiplier) override;
    void OnInteractionCancelled() override;
    void ApplyHammerBonus(float multiplier) override;

    void ResetState();
    // Its gems are for a work that is complete, not for each try.
    void Reward() { BaseState::GiveGems(); }
    bool IsStarted() const { return _stage == EState::Process; }
    bool IsCompleted() const { return _stage == EState::Complete; }
    bool IsEndInteraction() const { return _stage == EState::Fail || _stage == EState::Complete; }

protected:
    void GiveGems() override {}

private:
    enum class EState { None, Process, Fail, Complete };
    void Fail();
    float NeededTaps() const { return GetBalanceSettings()->FloatParam0; }

    const Engine::Clock* _clock = nullptr;
    EState _stage = EState::None;
    float _count = 0;
    bool _isHelped = false;
    // The hammer does what the taps would have.
    bool _isHammered = false;
};

// Goes on when the worker and the player have done it together, and lets them try again when they have not.
class ManyInteractController final : public ForwardStateController {
public:
    void OnInteractionFinished(int multiplier) override;

protected:
    void Tick() override;

private:
    // False while it is still open how the work ends.
    bool Settle();
};

}  // namespace Game::MapObjects
