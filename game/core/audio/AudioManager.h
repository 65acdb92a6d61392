#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Random.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/core/audio/AudioSettings.h"
#include "game/core/audio/PlayableAudio.h"
#include "game/shared/GameSignals.h"

namespace Engine {
class AudioDevice;
}

namespace Game::Managers::AudioManager {

enum class EMixer { Sound, Music };
enum class EPlayMode { Single, Loop };

struct PlaySettings {
    EPlayMode PlayMode = EPlayMode::Single;
    // Ends after so many seconds in which the game is not paused; 0 or less: at the end of the clip.
    float Timeout = -1;
    // Goes on while the game is paused.
    bool IsIgnorePause = false;
    EMixer Mixer = EMixer::Sound;
    float Volume = 1;
    float Pitch = 1;
    // False keeps a finished sound until somebody stops it.
    bool IsAutoDespawn = true;

    bool operator==(const PlaySettings&) const = default;
};

// Plays every sound of the game, and follows the player's switches and the game's pause. What stands still in
// the pause belongs to a level and ends with it. At most one finished sound and one whose time is over are
// put away each frame.
class AudioManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    AudioManager(Engine::AudioDevice& device, Engine::TweenRunner& tweens, Engine::Random& random,
                 const Engine::Clock& clock, Engine::SignalBus& signalBus,
                 GameManager::GamePauseManager& gamePauseManager, const AudioSettings& audioSettings);

    void Initialize() override;
    void Tick() override;

    // Empty without a clip, and from the moment the sound has ended. What starts several times in one frame
    // plays once: the same wave on top of itself would only be louder. Loops, which each have an end of their
    // own, and sounds that vary all play.
    Engine::Weak<PlayableAudio> Play(std::shared_ptr<const Engine::AudioClip> clip,
                                     const PlaySettings& settings);
    void Stop(const Engine::Weak<PlayableAudio>& sound);
    // All sounds of the clip, but for those that have a time-out.
    void Stop(const Engine::AudioClip& clip);

private:
    struct Sound {
        std::unique_ptr<PlayableAudio> audio;
        // Its time-out counts down.
        PlaySettings settings;
        // In which it started.
        std::uint64_t frame = 0;
    };
    using Sounds = std::vector<Sound>;

    void OnAudioSettingsUpdated(const AudioSettingsUpdatedSignal& signal);
    void OnGamePauseChanged(const GameManager::GamePauseChangedSignal& signal);
    void OnSceneGone();
    std::unique_ptr<PlayableAudio> MakeSound() const;
    // So that no two strokes of an axe sound the same.
    void Vary(PlayableAudio& audio);
    // Ends the first sound for which the condition holds; false if there is none.
    bool EndFirst(Sounds& sounds, const std::function<bool(Sound&)>& isOver);

    Engine::AudioDevice& _device;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    const Engine::Clock& _clock;
    Engine::SignalBus& _signalBus;
    GameManager::GamePauseManager& _gamePauseManager;
    const AudioSettings& _audioSettings;
    // Its own chance: when a clip has loaded must not change what the game draws.
    Engine::Random _variety{1};
    std::vector<std::unique_ptr<PlayableAudio>> _pool;
    // In the order of their start.
    Sounds _playing;
    Sounds _withTimeout;
};

}  // namespace Game::Managers::AudioManager
