/*
 * Each sound is in one of three places: the pool of idle ones, the running ones, or the running
 * ones with a time-out. Play takes a sound from the pool and sets it up; EndFirst, which Stop,
 * Tick and the preparation of a new level all use, brings it back. The lists own the sounds and
 * callers get only weak handles. The switches and the pause are followed from Initialize on.
 */
#include "game/core/audio/AudioManager.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/shared/LoadingSignals.h"

namespace Game::Managers::AudioManager {

namespace {

constexpr std::size_t initialSounds = 10;
constexpr float silence = -80;
// Knocks and voices, which have no key. The others are in tune with the music.
constexpr std::array<std::string_view, 4> untunedClips{"audio/Work/", "audio/Worker/", "audio/Dinosaur/",
                                                       "audio/ResourcesItem/"};

bool IsUntuned(const Engine::AudioClip& clip) {
    return std::any_of(untunedClips.begin(), untunedClips.end(), [&](std::string_view folder) {
        return clip.Name().find(folder) != std::string::npos;
    });
}

}  // namespace

AudioManager::AudioManager(Engine::AudioDevice& device, Engine::TweenRunner& tweens, Engine::Random& random,
                           const Engine::Clock& clock, Engine::SignalBus& signalBus,
                           GameManager::GamePauseManager& gamePauseManager,
                           const AudioSettings& audioSettings)
    : _device(device),
      _tweens(tweens),
      _random(random),
      _clock(clock),
      _signalBus(signalBus),
      _gamePauseManager(gamePauseManager),
      _audioSettings(audioSettings) {
    while (_pool.size() < initialSounds) _pool.push_back(MakeSound());
}

void AudioManager::Initialize() {
    _signalBus.Subscribe<AudioSettingsUpdatedSignal>(this, &AudioManager::OnAudioSettingsUpdated);
    _signalBus.Subscribe<GameManager::GamePauseChangedSignal>(this, &AudioManager::OnGamePauseChanged);
    _signalBus.Subscribe<UI::LoadingLevelPrepareSignal>(this, &AudioManager::OnSceneGone);
    // Sets the mixers from the settings as they stand, since a signal fired before the
    // subscription would not have arrived here.
    OnAudioSettingsUpdated({_audioSettings.GetSoundEnabled(), _audioSettings.GetMusicEnabled()});
}

// A switch turns its mixer down and stops nothing, so running sounds go on unheard and can be
// heard again when it is turned back on.
void AudioManager::OnAudioSettingsUpdated(const AudioSettingsUpdatedSignal& signal) {
    _device.SoundMixer().SetVolume(signal.SoundFlag ? 0 : silence);
    _device.MusicMixer().SetVolume(signal.MusicFlag ? 0 : silence);
}

void AudioManager::OnGamePauseChanged(const GameManager::GamePauseChangedSignal& signal) {
    for (auto* sounds : {&_playing, &_withTimeout}) {
        for (auto& sound : *sounds) sound.audio->OnGamePauseChanged(signal.Flag);
    }
}

// EndFirst takes out one sound per call, so it is repeated until it finds none. Sounds that ignore
// the pause survive the change of level.
void AudioManager::OnSceneGone() {
    for (auto* sounds : {&_playing, &_withTimeout}) {
        while (EndFirst(*sounds, [](const Sound& sound) { return !sound.audio->GetIgnorePause(); })) {
        }
    }
}

std::unique_ptr<PlayableAudio> AudioManager::MakeSound() const {
    return std::make_unique<PlayableAudio>(_device, _tweens, _random);
}

Engine::Weak<PlayableAudio> AudioManager::Play(std::shared_ptr<const Engine::AudioClip> clip,
                                               const PlaySettings& settings) {
    if (!clip) return nullptr;
    if (settings.PlayMode == EPlayMode::Single && !IsUntuned(*clip)) {
        // Frame, settings and clip must all agree: the same clip at volume 0.5 and at 1 plays
        // twice. The second caller gets a handle to the sound already started, so stopping it ends
        // it for both.
        const auto same = std::ranges::find_if(_playing, [&](const Sound& sound) {
            return sound.frame == _clock.Frame() && sound.settings == settings &&
                   sound.audio->GetAudioClip() == clip;
        });
        if (same != _playing.end()) return Engine::Weak(*same->audio);
    }
    // With ten sounds running, the eleventh is made here. It joins the pool when it ends, so the
    // total never shrinks.
    if (_pool.empty()) _pool.push_back(MakeSound());
    auto audio = std::move(_pool.back());
    _pool.pop_back();

    audio->SetMixer(settings.Mixer == EMixer::Music ? _device.MusicMixer() : _device.SoundMixer());
    audio->SetAutoDespawn(settings.IsAutoDespawn);
    audio->SetLoop(settings.PlayMode == EPlayMode::Loop);
    audio->SetIgnorePause(settings.IsIgnorePause);
    audio->SetVolume(settings.Volume);
    audio->SetPitch(settings.Pitch);
    // Must follow the lines above, since Vary replaces the volume and pitch that were asked for,
    // and precede the next one, which moves the clip away.
    if (settings.PlayMode == EPlayMode::Single && IsUntuned(*clip)) Vary(*audio);
    audio->Reinitialize(std::move(clip));

    // Taken before the move, after which audio is null. The object itself stays where it is, so
    // the handle still fits once the list owns it.
    Engine::Weak<PlayableAudio> started(*audio);
    (settings.Timeout > 0 ? _withTimeout : _playing).push_back({std::move(audio), settings, _clock.Frame()});
    return started;
}

void AudioManager::Vary(PlayableAudio& audio) {
    audio.SetVolume(_variety.Between(0.7f, 1));
    audio.SetPitch(_variety.Between(0.91f, 1.09f));
}

void AudioManager::Stop(const Engine::Weak<PlayableAudio>& sound) {
    if (!sound) return;
    // Compares addresses in both lists, because the handle does not tell which of them holds the
    // sound.
    auto isIt = [&](const Sound& other) { return other.audio.get() == sound.Get(); };
    EndFirst(_playing, isIt);
    EndFirst(_withTimeout, isIt);
}

void AudioManager::Stop(const Engine::AudioClip& clip) {
    while (
        EndFirst(_playing, [&](const Sound& sound) { return sound.audio->GetAudioClip().get() == &clip; })) {
    }
}

void AudioManager::Tick() {
    if (!_gamePauseManager.IsPaused()) {
        // The condition counts down while it searches: with 0.05 left and a frame of 0.1 the
        // time-out becomes -0.05 and the sound ends. At exactly 0 it still goes on.
        EndFirst(_withTimeout,
                 [this](Sound& sound) { return (sound.settings.Timeout -= _clock.DeltaTime()) < 0; });
    }
    // Stands outside the check for the pause, so that sounds which ignore it are put away too.
    // Those with a time-out are not looked at here and stay in use until it is over, even if their
    // clip is shorter.
    EndFirst(_playing,
             [](Sound& sound) { return sound.audio->GetAutoDespawn() && !sound.audio->IsPlaying(); });
}

bool AudioManager::EndFirst(Sounds& sounds, const std::function<bool(Sound&)>& isOver) {
    auto over = std::find_if(sounds.begin(), sounds.end(), isOver);
    if (over == sounds.end()) return false;
    // The sound is told of its end while the list still owns it; then it moves to the pool and the
    // emptied entry goes. Erasing keeps the others in the order of their start.
    over->audio->Despawned();
    _pool.push_back(std::move(over->audio));
    sounds.erase(over);
    return true;
}

}  // namespace Game::Managers::AudioManager
