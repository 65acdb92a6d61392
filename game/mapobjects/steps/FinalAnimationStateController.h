#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/steps/ForwardStateController.h"

namespace Game::MapObjects {

// Says farewell: its last state is shown for `Timeout` seconds, fading after the first `FadeTimeout` of them,
// and then the object is gone.
class FinalAnimationStateController final : public ForwardStateController {
public:
    void Construct(const Engine::Clock& clock, MaterialAnimator& materials);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void NextState() override;

protected:
    void Tick() override;

private:
    const Engine::Clock* _clock = nullptr;
    MaterialAnimator* _materials = nullptr;
    float _farewellSeconds = 1.55f;
    float _fadeDelay = 1;
    // Left of the farewell; 0 until it begins.
    float _timeout = 0;
};

// The hammer clears it at one blow, through all of its states.
class PiranhaHole final : public ForwardStateController {
public:
    void ApplyHammerBonus(float multiplier) override;
};

}  // namespace Game::MapObjects
