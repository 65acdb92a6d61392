#pragma once

#include <memory>
#include <vector>

#include "engine/audio/AudioDevice.h"

namespace Engine {

class AudioChannel;
struct AudioVoice;

// The sound library's side of the audio device: opens the card (or renders into nothing), gives every voice
// that plays a channel of its own, and moves all of them to another card when theirs vanishes.
class AudioOutput final {
public:
    explicit AudioOutput(AudioOutputKind kind);
    AudioOutput(const AudioOutput&) = delete;
    AudioOutput& operator=(const AudioOutput&) = delete;
    ~AudioOutput();

    // The voice belongs to its source; the output forgets it when it is gone.
    void Add(const std::shared_ptr<AudioVoice>& voice);
    void Update(float deltaTime);
    void SetSuspended(bool suspended);

private:
    struct Entry {
        std::weak_ptr<AudioVoice> voice;
        std::unique_ptr<AudioChannel> channel;
    };

    struct Card;

    bool OpenSpeakers();
    void OpenSilence();
    void Use(std::unique_ptr<Card> card);
    void WatchDevice(float deltaTime);
    void FeedAll();
    void Feed(Entry& entry, AudioVoice& voice);
    void RenderSilently(float deltaTime);

    std::unique_ptr<Card> _card;
    bool _isSilent = true;
    bool _isSuspended = false;
    bool _isLost = false;
    float _untilRetry = 0;
    double _pendingFrames = 0;
    std::vector<short> _rendered;
    std::vector<Entry> _entries;
};

}  // namespace Engine
