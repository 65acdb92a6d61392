#pragma once

#include <memory>
#include <optional>

#include "engine/Forward.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Lifetime.h"

namespace Game::Managers::AudioManager {

// One sound that AudioManager plays. Its object is used again for other sounds; its lifetime is that of the
// sound, so that a weak reference is empty as soon as the sound has ended.
class PlayableAudio final {
public:
    PlayableAudio(Engine::AudioDevice& device, Engine::TweenRunner& tweens, Engine::Random& random)
        : _source(device), _tweens(tweens), _random(random) {}

    // For AudioManager: the beginning and the end of a sound.
    void Reinitialize(std::shared_ptr<const Engine::AudioClip> clip);
    void Despawned();

    const Engine::Lifetime& GetLifetime() const { return *_lifetime; }
    const std::shared_ptr<const Engine::AudioClip>& GetAudioClip() const { return _source.Clip(); }
    // Also while it is paused.
    bool IsPlaying() const { return _source.IsPlaying(); }

    // Is at `from` at once, and after the delay goes evenly to `to`. Takes the place of a fade before.
    void FadeFromTo(float from, float to, double seconds, double delay);
    // Ends after fading from where it is; AudioManager then puts it away.
    void FadeOut(double seconds);
    // Somewhere in the first half of the clip.
    void SetRandomPosition();

    void SetMixer(const Engine::AudioMixer& mixer) { _source.SetMixer(mixer); }
    void SetLoop(bool isLoop) { _source.SetLoop(isLoop); }
    float GetVolume() const { return _source.Volume(); }
    void SetVolume(float volume) { _source.SetVolume(volume); }
    void SetPitch(float pitch) { _source.SetPitch(pitch); }
    bool GetIgnorePause() const { return _isIgnorePause; }
    void SetIgnorePause(bool isIgnorePause) { _isIgnorePause = isIgnorePause; }
    bool GetAutoDespawn() const { return _isAutoDespawn; }
    void SetAutoDespawn(bool isAutoDespawn) { _isAutoDespawn = isAutoDespawn; }

    void OnGamePauseChanged(bool isPaused);

private:
    Engine::AudioSource _source;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    std::optional<Engine::Lifetime> _lifetime;
    bool _isIgnorePause = false;
    bool _isAutoDespawn = false;
};

}  // namespace Game::Managers::AudioManager
