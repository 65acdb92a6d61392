#include "engine/audio/AudioOutput.h"

#include <AL/alc.h>
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/audio/AudioChannel.h"
#include "engine/audio/AudioVoice.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr int silentRate = 44100;
// Less than what a channel is fed at a time.
constexpr int silentStep = 2048;
constexpr float retrySeconds = 10;

}  // namespace

struct AudioOutput::Card {
    ALCdevice* device;
    ALCcontext* context;

    // Nothing when the device is none or does not work.
    static std::unique_ptr<Card> Open(ALCdevice* device, const ALCint* attributes) {
        if (!device) return nullptr;
        if (ALCcontext* context = alcCreateContext(device, attributes)) {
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
    if (kind == AudioOutputKind::Speakers && OpenSpeakers()) return;
    if (kind == AudioOutputKind::Speakers) Log::Warning("There is no sound card; the game is silent");
    OpenSilence();
}

AudioOutput::~AudioOutput() {
    Use(nullptr);
}

void AudioOutput::Add(const std::shared_ptr<AudioVoice>& voice) {
    _entries.push_back({voice, nullptr});
}

void AudioOutput::Update(float deltaTime) {
    if (_isSuspended) return;
    WatchDevice(deltaTime);
    if (!_card) return;
    alcMakeContextCurrent(_card->context);
    std::erase_if(_entries, [](const Entry& entry) { return entry.voice.expired(); });
    FeedAll();
    if (_isSilent) RenderSilently(deltaTime);
    for (Entry& entry : _entries) {
        const auto voice = entry.voice.lock();
        if (!entry.channel || !voice || entry.channel->Follow(*voice)) continue;
        entry.channel.reset();
        voice->state = AudioVoice::State::Stopped;
        voice->frame = 0;
    }
}

void AudioOutput::SetSuspended(bool suspended) {
    if (suspended == _isSuspended) return;
    _isSuspended = suspended;
    if (_isSilent || !_card) return;
    suspended ? alcDevicePauseSOFT(_card->device) : alcDeviceResumeSOFT(_card->device);
}

bool AudioOutput::OpenSpeakers() {
    auto card = Card::Open(alcOpenDevice(nullptr), nullptr);
    if (!card) return false;
    Use(std::move(card));
    _isSilent = false;
    return true;
}

void AudioOutput::OpenSilence() {
    constexpr ALCint attributes[] = {ALC_FORMAT_CHANNELS_SOFT,
                                     ALC_STEREO_SOFT,
                                     ALC_FORMAT_TYPE_SOFT,
                                     ALC_SHORT_SOFT,
                                     ALC_FREQUENCY,
                                     silentRate,
                                     0};
    Use(Card::Open(alcLoopbackOpenDeviceSOFT(nullptr), attributes));
    _isSilent = true;
    if (!_card) Log::Error("The sound library cannot start; no sound will play");
}

// The voices keep their places, so that they go on there on the new card.
void AudioOutput::Use(std::unique_ptr<Card> card) {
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
    if (_isSilent) return;
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(_card->device, ALC_CONNECTED, 1, &isConnected);
    if (isConnected) return;
    _isLost = !OpenSpeakers();
    Log::Warning("The sound card is gone; {}", _isLost ? "the game is silent" : "another one takes over");
    if (!_isLost) return;
    _untilRetry = retrySeconds;
    OpenSilence();
}

void AudioOutput::FeedAll() {
    for (Entry& entry : _entries) {
        if (const auto voice = entry.voice.lock()) Feed(entry, *voice);
    }
}

void AudioOutput::Feed(Entry& entry, AudioVoice& voice) {
    if (voice.state == AudioVoice::State::Stopped || std::exchange(voice.isRestarted, false))
        entry.channel.reset();
    if (voice.state == AudioVoice::State::Stopped) return;
    if (!entry.channel) entry.channel = AudioChannel::Open(voice);
    if (entry.channel) return entry.channel->Feed(voice);
    Log::Warning("Too many sounds at once; one is left out");
    voice.state = AudioVoice::State::Stopped;
}

// Time passes for the channels as it would on a card, by exactly the steps of the caller's clock.
void AudioOutput::RenderSilently(float deltaTime) {
    _rendered.resize(silentStep * 2);
    _pendingFrames += static_cast<double>(deltaTime) * silentRate;
    auto frames = std::max(0L, std::lround(_pendingFrames));
    _pendingFrames -= static_cast<double>(frames);
    while (frames > 0) {
        const int step = static_cast<int>(std::min<long>(frames, silentStep));
        alcRenderSamplesSOFT(_card->device, _rendered.data(), step);
        frames -= step;
        if (frames > 0) FeedAll();
    }
}

}  // namespace Engine
