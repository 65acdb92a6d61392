/*
 * Carries all voices forward once per Update: the card is checked first and replaced if it is
 * lost, then each voice either plays through its channel or, unheard, is only counted on. Entries
 * hold their voices weakly, so a voice that is gone takes its channel with it at the next update.
 * Channels act on the current context, so the card's context is made current before they are
 * touched.
 */
#include "engine/audio/AudioOutput.h"

#include <AL/alc.h>
#include <AL/alext.h>

#include <cmath>
#include <utility>

#include "engine/audio/AudioChannel.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioVoice.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr float retrySeconds = 10;

}  // namespace

// Owns a device and its context as a pair. The context is released from use and destroyed before
// its device is closed.
struct AudioOutput::Card {
    ALCdevice* device;
    ALCcontext* context;

    // Nothing when the device is none or does not work.
    static std::unique_ptr<Card> Open(ALCdevice* device) {
        if (!device) return nullptr;
        if (ALCcontext* context = alcCreateContext(device, nullptr)) {
            return std::make_unique<Card>(device, context);
        }
        alcCloseDevice(device);
        return nullptr;
    }
    Card(ALCdevice* itsDevice, ALCcontext* itsContext) : device(itsDevice), context(itsContext) {}
    Card(const Card&) = delete;
    Card& operator=(const Card&) = delete;
    ~Card() {
        if (alcGetCurrentContext() == context) alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }
};

AudioOutput::AudioOutput(AudioOutputKind kind) {
    // _isLost stays false here, so WatchDevice does not retry; it does so for a card that was
    // there and vanished.
    if (kind == AudioOutputKind::Speakers && !OpenSpeakers())
        Log::Warning("There is no sound card; the game is silent");
}

AudioOutput::~AudioOutput() {
    Use(nullptr);
}

void AudioOutput::Add(const std::shared_ptr<AudioVoice>& voice) {
    _entries.emplace_back().voice = voice;
}

void AudioOutput::Update(float deltaTime) {
    if (_isSuspended) return;
    WatchDevice(deltaTime);
    // Use leaves a new card's context not yet current, so this has to stand between WatchDevice
    // and Play.
    if (_card) alcMakeContextCurrent(_card->context);
    std::erase_if(_entries, [](const Entry& entry) { return entry.voice.expired(); });
    for (Entry& entry : _entries) {
        const auto voice = entry.voice.lock();
        if (!voice || Play(entry, *voice, deltaTime)) continue;
        // The voice has ended or found no channel. Frame 0 lets its next start begin at the
        // beginning.
        entry.channel.reset();
        voice->state = AudioVoice::State::Stopped;
        voice->frame = 0;
    }
}

void AudioOutput::SetSuspended(bool suspended) {
    if (suspended == _isSuspended) return;
    _isSuspended = suspended;
    if (!_card) return;
    // The queues stay as they are. WatchDevice does not run while suspended, so the device resumed
    // is the one that was paused.
    suspended ? alcDevicePauseSOFT(_card->device) : alcDeviceResumeSOFT(_card->device);
}

bool AudioOutput::OpenSpeakers() {
    auto card = Card::Open(alcOpenDevice(nullptr));
    if (!card) return false;
    Use(std::move(card));
    return true;
}

// The voices keep their places, so that they go on there on the new card.
void AudioOutput::Use(std::unique_ptr<Card> card) {
    // Channels delete their sources in the current context, so the old one must be current and
    // alive until they are gone; the assignment below then closes it.
    if (_card) alcMakeContextCurrent(_card->context);
    for (Entry& entry : _entries) entry.channel.reset();
    _card = std::move(card);
}

void AudioOutput::WatchDevice(float deltaTime) {
    if (_isLost) {
        _untilRetry -= deltaTime;
        if (_untilRetry > 0) return;
        _untilRetry = retrySeconds;
        _isLost = !OpenSpeakers();
        return;
    }
    if (!_card) return;
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(_card->device, ALC_CONNECTED, 1, &isConnected);
    if (isConnected) return;
    // Success has already replaced the old card through Use; after a failure it is still held and
    // is dropped below.
    _isLost = !OpenSpeakers();
    Log::Warning("The sound card is gone; {}", _isLost ? "the game is silent" : "another one takes over");
    if (!_isLost) return;
    _untilRetry = retrySeconds;
    Use(nullptr);
}

bool AudioOutput::Play(Entry& entry, AudioVoice& voice, float deltaTime) {
    // Pieces queued from the old clip or place are useless now, so the channel goes. For a stopped
    // voice the flag is not even read and stays set until it plays.
    if (voice.state == AudioVoice::State::Stopped || std::exchange(voice.isRestarted, false)) {
        entry.channel.reset();
        entry.pendingFrames = 0;
    }
    if (voice.state == AudioVoice::State::Stopped) return true;
    if (!_card || voice.Gain() == 0) {
        // When it is heard again, a new channel opens at the counted frame, as if it had played
        // on.
        entry.channel.reset();
        return Count(entry, voice, deltaTime);
    }
    if (!entry.channel) entry.channel = AudioChannel::Open(voice);
    if (!entry.channel) {
        Log::Warning("Too many sounds at once; one is left out");
        return false;
    }
    entry.channel->Feed(voice);
    return entry.channel->Follow(voice);
}

bool AudioOutput::Count(Entry& entry, AudioVoice& voice, float deltaTime) {
    if (voice.state == AudioVoice::State::Paused) return true;
    entry.pendingFrames += static_cast<double>(deltaTime) * voice.pitch * voice.clip->SampleRate();
    // The remainder, which may be negative, is carried over so that rounding does not add up:
    // steps of 367.5 frames count as 368, then 367.
    const auto passed = std::llround(entry.pendingFrames);
    entry.pendingFrames -= static_cast<double>(passed);
    voice.frame += passed;
    if (voice.frame < voice.clip->Frames()) return true;
    // An empty clip ends even when looped, which also keeps the division below from being by zero.
    if (!voice.isLoop || voice.clip->Frames() == 0) return false;
    // One long step may pass the end several times: frame 2500 of a 1000-frame clip becomes 500.
    voice.frame %= voice.clip->Frames();
    return true;
}

}  // namespace Engine
