/*
 * Restarts an effect's particle systems, keeps it at its provider's position and tells when it is
 * over. Play resets the state; LateUpdate then moves the effect, runs down the timeout and watches
 * for the first particles, and IsPlaying judges from what it recorded. Looping effects judge by a
 * stop flag instead of the particle count.
 */
#include "game/effects/player/FXPlayable.h"

#include <algorithm>

#include "engine/time/Clock.h"

namespace Game::Effects {

BRENNVALE_COMPONENT(FXPlayable, Engine::Component);
BRENNVALE_COMPONENT(LoopFXPlayable, FXPlayable);
BRENNVALE_COMPONENT(MovementFXPlayable, LoopFXPlayable);

namespace {

// Particles need a moment to appear.
constexpr int skipFrames = 15;

}  // namespace

Engine::Weak<Level::IFXPlayable> FXPlayable::Play(FXPlaySettings settings) {
    _settings = std::move(settings);
    GetTransform().SetPosition(_settings.PositionProvider->GetPosition());
    _currentFrame = 0;
    _isParticlesCreated = false;
    if (_particleSystems.empty()) _particleSystems = GetObject().FindAll<Engine::ParticleSystem>(true);
    for (auto* particles : _particleSystems) {
        particles->Clear();
        particles->Play();
    }
    // Replacing the lifetime ends the weak references of the previous play, so their holders
    // cannot stop this one.
    _play.emplace();
    return {this, _play->GetToken()};
}

void FXPlayable::Stop() {
    for (auto* particles : _particleSystems) particles->Stop();
}

bool FXPlayable::IsPlaying() const {
    // Until 15 frames have passed and a particle has been seen, a count of zero may only mean that
    // nothing has appeared yet.
    if (_currentFrame < skipFrames || !_isParticlesCreated) return true;
    return std::ranges::any_of(_particleSystems,
                               [](auto* particles) { return particles->GetParticleCount() > 0; });
}

void FXPlayable::SetPosition() {
    GetTransform().SetPosition(_settings.PositionProvider->GetPosition());
}

void FXPlayable::LateUpdate() {
    if (!_settings.PositionProvider) return;
    SetPosition();
    if (_settings.UseTimeout) {
        float before = _settings.Timeout;
        _settings.Timeout -= static_cast<float>(_clock->DeltaTime());
        // Testing both sides of zero makes this fire once: 0.01 less 0.02 gives -0.01, and the
        // next frame already starts below zero.
        if (before > 0 && _settings.Timeout <= 0) FXPlayable::Stop();
    }
    _currentFrame = std::min(_currentFrame + 1, skipFrames);
    _isParticlesCreated = _isParticlesCreated || std::ranges::any_of(_particleSystems, [](auto* particles) {
                              return particles->GetParticleCount() > 0;
                          });
}

void LoopFXPlayable::Stop() {
    FXPlayable::Stop();
    // Once particles have been seen, this makes IsPlaying false even while some are still alive.
    _forceStop = true;
}

}  // namespace Game::Effects
