/*
 * Loads a clip for each name of EUIAudioClip and answers three signals with them. The clips reach
 * _clips as their loads finish, and each handler returns at once if its own is not there. Coins
 * pass through FitIntoRow, which changes the settings before AudioManager gets them. The two
 * crowding handlers also call FadeIn on the music.
 */
#include "game/core/audio/AudioUIHandler.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/audio/AudioClip.h"
#include "engine/fields/EnumNames.h"
#include "engine/time/Clock.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/MusicManager.h"

namespace Game::Managers::AudioManager {

namespace {

constexpr double coinsInARowSeconds = 0.3;
// Six or seven of them are heard at once; together they are then about as loud as the first.
constexpr float nextCoinsVolume = 0.5f;
// Factors for the pitch, from the clip as it is up to the octave above.
constexpr std::array majorScale{1.0f, 1.125f, 1.25f, 1.333f, 1.5f, 1.667f, 1.875f, 2.0f};

Engine::ClipName ClipOf(std::string_view name) {
    return Engine::ClipName(fmt::format("Other/{}", name));
}

// Runs at static initialization for its effect alone, hence the unused bool. The names come from
// the same ClipOf as the loads, so the two cannot drift apart.
[[maybe_unused]] const bool areClipsKnown = Engine::NamesInCode::Add(Engine::NameKind::Clip, [] {
    std::vector<std::string> clips;
    for (auto& [value, name] : Engine::EnumNames<EUIAudioClip>()) clips.push_back(ClipOf(name));
    return clips;
});

}  // namespace

AudioUIHandler::AudioUIHandler(IAudioLoader& audioLoader, AudioManager& audioManager,
                               Engine::SignalBus& signalBus, MusicManager& musicManager,
                               const Engine::Clock& clock)
    : _audioLoader(audioLoader),
      _audioManager(audioManager),
      _signalBus(signalBus),
      _musicManager(musicManager),
      _clock(clock) {}

void AudioUIHandler::Initialize() {
    for (auto& [value, name] : Engine::EnumNames<EUIAudioClip>()) {
        _audioLoader.LoadAudioClipAsync(ClipOf(name), _lifetime.GetToken(), [this, value = value](auto clip) {
            // A null clip is not stored, so a handler that finds an entry can use it without a
            // further check.
            if (clip) _clips[value] = std::move(clip);
        });
    }
    _signalBus.Subscribe<UIAudioPlaySignal>(this, &AudioUIHandler::OnUIAudioPlay);
    _signalBus.Subscribe<UIAudioPlaySignalMusicCrowdingOut>(this,
                                                            &AudioUIHandler::OnUIAudioPlayMusicCrowdingOut);
    _signalBus.Subscribe<UIAudioStopSignalMusicCrowdingIn>(this,
                                                           &AudioUIHandler::OnUIAudioStopMusicCrowdingIn);
}

void AudioUIHandler::OnUIAudioPlay(const UIAudioPlaySignal& signal) {
    auto clip = _clips.find(signal.AudioClip);
    if (clip == _clips.end()) return;
    PlaySettings settings{.IsIgnorePause = signal.IsIgnorePause};
    FitIntoRow(signal.AudioClip, settings);
    _audioManager.Play(clip->second, settings);
}

// Clips other than the two coins leave the row untouched. Flying and landing coins share one
// count, so either kind carries the row on for the other.
void AudioUIHandler::FitIntoRow(EUIAudioClip coin, PlaySettings& settings) {
    const bool isLanding = coin == EUIAudioClip::VictoryCollectGem;
    if (!isLanding && coin != EUIAudioClip::VictoryFlyGem) return;
    const double now = _clock.RealTime();
    // Measured from the coin before, not from the start of the row: coins at 5.0, 5.2 and 5.4
    // count 0, 1 and 2, and one at 5.8 starts again at 0.
    _coinsInARow = now - _lastCoin < coinsInARowSeconds ? _coinsInARow + 1 : 0;
    _lastCoin = now;
    if (_coinsInARow > 0) settings.Volume = nextCoinsVolume;
    // A count of 2 gives 1.25; from 7 on the pitch stays at 2.0, as the index stops at the last
    // step.
    if (isLanding) settings.Pitch = majorScale[std::min(_coinsInARow, majorScale.size() - 1)];
}

void AudioUIHandler::OnUIAudioPlayMusicCrowdingOut(const UIAudioPlaySignalMusicCrowdingOut& signal) {
    auto clip = _clips.find(signal.AudioClip);
    if (clip == _clips.end()) return;
    // Goes through the music mixer, so the switch for music decides whether it is heard, not the
    // one for sounds.
    _audioManager.Play(clip->second, {.IsIgnorePause = signal.IsIgnorePause, .Mixer = EMixer::Music});
    // A length of 4 and a ReturnMusic of 0.5 hand 2 to FadeIn.
    _musicManager.FadeIn(clip->second->Length() * signal.ReturnMusic);
}

void AudioUIHandler::OnUIAudioStopMusicCrowdingIn(const UIAudioStopSignalMusicCrowdingIn& signal) {
    auto clip = _clips.find(signal.AudioClip);
    if (clip == _clips.end()) return;
    // No handle was kept when the sound began, so it is found by its clip, which ends every copy
    // running without a time-out.
    _audioManager.Stop(*clip->second);
    _musicManager.FadeIn(0);
}

}  // namespace Game::Managers::AudioManager
