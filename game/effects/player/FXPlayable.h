#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Component.h"
#include "game/level/Effects.h"

namespace Game::Effects {

// One play of an effect.
struct FXPlaySettings {
    std::shared_ptr<const Level::IPositionProvider> PositionProvider;
    // After so many seconds no more particles come; without one they end by themselves.
    float Timeout = -1;
    bool UseTimeout = false;
};

// On the root of each effect's template: restarts its particle systems, follows its place, and knows when all
// particles are gone.
class FXPlayable : public Engine::Component, public Level::IFXPlayable {
public:
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void LateUpdate() override;

    // Until the next play, which is somebody else's.
    Engine::Weak<Level::IFXPlayable> Play(FXPlaySettings settings);
    void Stop() override;
    virtual bool IsPlaying() const;

protected:
    virtual void SetPosition();
    bool HasShownParticles() const { return _isParticlesCreated; }

private:
    const Engine::Clock* _clock = nullptr;
    std::vector<Engine::ParticleSystem*> _particleSystems;
    FXPlaySettings _settings;
    std::optional<Engine::Lifetime> _play;
    int _currentFrame = 0;
    bool _isParticlesCreated = false;
};

// Goes on until it is stopped, and vanishes then: an aura, a trail.
class LoopFXPlayable : public FXPlayable {
public:
    void OnEnable() override { _forceStop = false; }
    void Stop() override;
    bool IsPlaying() const override { return !HasShownParticles() || !_forceStop; }

private:
    bool _forceStop = false;
};

// Stays where it began; whoever wants it elsewhere moves it.
class MovementFXPlayable final : public LoopFXPlayable {
protected:
    void SetPosition() override {}
};

}  // namespace Game::Effects
