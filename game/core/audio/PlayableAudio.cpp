/*
 * Runs one reusable sound: Reinitialize starts a clip under a new lifetime, the fades are tied to
 * that lifetime's token, and Despawned ends it. The fades use _lifetime without a check, so they
 * may be called only between those two.
 */
#include "game/core/audio/PlayableAudio.h"

#include "engine/base/Random.h"
#include "engine/tween/AudioTweens.h"
#include "engine/tween/TweenRunner.h"

namespace Game::Managers::AudioManager {

void PlayableAudio::Reinitialize(std::shared_ptr<const Engine::AudioClip> clip) {
    _lifetime.emplace();
    _source.SetClip(std::move(clip));
    _source.Play();
}

void PlayableAudio::Despawned() {
    _lifetime.reset();
    _source.Stop();
    _source.SetClip(nullptr);
}

void PlayableAudio::FadeFromTo(float from, float to, double seconds, double delay) {
    Engine::FadeVolume(_tweens, _source, _lifetime->GetToken(), from, to, seconds, delay);
}

void PlayableAudio::FadeOut(double seconds) {
    // Lets a sound that was started without auto-despawn be put away too, once the fade has
    // stopped it.
    _isAutoDespawn = true;
    Engine::FadeVolume(_tweens, _source, _lifetime->GetToken(), _source.Volume(), 0, seconds)
        .OnComplete([this] { _source.Stop(); });
}

void PlayableAudio::SetRandomPosition() {
    _source.SetPosition(_random.Between(0, _source.Length() / 2));
}

void PlayableAudio::OnGamePauseChanged(bool isPaused) {
    if (_isIgnorePause) return;
    isPaused ? _source.Pause() : _source.Resume();
}

}  // namespace Game::Managers::AudioManager
