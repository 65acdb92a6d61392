#pragma once

#include "engine/Forward.h"
#include "engine/animation/SkeletonPlayer.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/shared/helpers/Timer.h"

namespace Game::MapObjects {

// These play a short animation now and then, whether or not the game is paused.

// A fish that jumps out of the water; in between its shadow circles below the surface.
class FishAnimator final : public Engine::Component {
public:
    void Construct(Engine::Random& random, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void Play();
    void Rest();
    void ShowFish(bool isShown) const;

    Engine::Random* _random = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::SkeletonPlayer> _fishAnimation;
    Engine::Link<Engine::Object> _fishGameObject;
    Engine::Link<Engine::Object> _topGameObject;
    float _idleTimeoutMin = 5;
    float _idleTimeoutMax = 15;
    Timer _timer{1, Timer::endless};
};

// A sign that the wind moves. Without a time-out it moves all the time.
class NameplateAnimator final : public Engine::Component {
public:
    void Construct(Engine::Random& random, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void Play();

    Engine::Random* _random = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::SkeletonPlayer> _nameplateAnimation;
    float _idleTimeout = -1;
    Timer _timer{1, Timer::endless};
    bool _isAnimated = false;
};

// Stands on a state of a map object and draws the eye to it: when it becomes available, and with a time-out
// again and again as long as it is.
class ForwardItemAnimator final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Engine::Random& random, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void OnAviabilityChanged();
    void Play();

    Engine::Random* _random = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::SkeletonPlayer> _animation;
    float _idleTimeout = -1;
    Timer _timer{1, Timer::endless};
    bool _isAnimated = false;
    bool _isAviability = false;
};

}  // namespace Game::MapObjects
