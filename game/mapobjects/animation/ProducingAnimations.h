#pragma once

#include "engine/Forward.h"
#include "engine/animation/SkeletonPlayer.h"
#include "engine/scene/Link.h"
#include "game/level/Bars.h"

namespace Game::MapObjects {

using namespace Level;

class BaseState;

// These stand beside a state and move a skeleton while the state produces. They drive what the skeleton plays
// and choose no animation themselves.

// Plays once from beginning to end over each period of a state that throws what it makes.
class SkeletonAnimationProducingHandler : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

protected:
    virtual void OnRestoreableTapStart(float period, float speed);
    virtual void OnRestoreableTapSpeedChanged(float speed);
    virtual void OnRestoreableTapStop();

    // Its own, or one below it, if content names none.
    Engine::SkeletonPlayer& Skeleton() const;
    void SetSpeed(float timeScale) const;
    // Shows the animation's beginning.
    void Rewind() const;

private:
    void OnStart(const RestoreableTapStartSignal& signal);
    void OnSpeedChanged(const RestoreableTapSpeedChangedSignal& signal);
    void OnStop(const RestoreableTapStopSignal& signal);
    bool IsOurs(const BarState& state) const;
    void PlayOver(float period, float speed) const;

    Engine::Link<Engine::SkeletonPlayer> _skeletonAnimation;
    float _latestNecessaryAnimationTime = 1;
};

// The same; between the periods a picture stands there instead of the skeleton.
class SkeletonAnimationAndSpriteProducingHandler final : public SkeletonAnimationProducingHandler {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

protected:
    void OnRestoreableTapStart(float period, float speed) override;
    void OnRestoreableTapStop() override;

private:
    void ShowSkeleton(bool isShown) const;
    Engine::Link<Engine::SpriteRenderer> _spriteRenderer;
};

// Plays at its own pace for as long as the state produces.
class SkeletonAnimationWhileProducingHandler final : public SkeletonAnimationProducingHandler {
protected:
    void OnRestoreableTapStart(float, float) override { SetSpeed(1); }
    void OnRestoreableTapSpeedChanged(float speed) override;
    void OnRestoreableTapStop() override { SetSpeed(0); }
};

// Plays while somebody works on the state, whatever state it is.
class SkeletonAnimationWorkerProducingHandler final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void SetSpeed(float timeScale) const;

    Engine::Link<Engine::SkeletonPlayer> _skeletonAnimation;
    BaseState* _state = nullptr;
    bool _isPlaying = false;
};

}  // namespace Game::MapObjects
