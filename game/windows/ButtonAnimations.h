#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Game::UI {

// Pulses and sways without end, to be noticed.
class ButtonAttentionAnimationComponent final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

private:
    Engine::TweenRunner* _tweens = nullptr;
    float _scaleMax = 1.05f;
    // Degrees.
    float _rotateFinal = -15;
};

// Lets a picture shine and dim without end: its own, if none is named.
class ButtonShineAnimationComponent final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

private:
    Engine::TweenRunner* _tweens = nullptr;
    Engine::Link<Engine::UiImage> _shine;
};

}  // namespace Game::UI
