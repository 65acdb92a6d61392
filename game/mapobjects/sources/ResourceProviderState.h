#pragma once

#include "game/mapobjects/sources/PacedState.h"

namespace Game::MapObjects {

// Puts what it gives into the stock when it is entered, and again every `FloatParam0` seconds of play. Nobody
// works there.
class ResourceProviderState : public PacedState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Enter() override;
    void Exit() override;
    void Tick() override;
    bool IsInteractableOrWorking() const override { return true; }

    // Seconds to the next delivery; the largest float while it is frozen.
    virtual float GetLastTime() const;

protected:
    virtual void Deliver();
    virtual void Restart() { RestartPeriod(); }
    void FireSpeed(float multiplier) override;
    float Period() const { return GetBalanceSettings()->FloatParam0; }
    void RestartPeriod() { _currentTimeout = Period(); }
    // True in the frame in which the period ends.
    bool CountDown();

private:
    float _currentTimeout = 0;
};

// The same; objects are told apart by it.
class ResourceWithWorkerProviderState final : public ResourceProviderState {};

}  // namespace Game::MapObjects
