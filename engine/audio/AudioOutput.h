#pragma once

#include <memory>
#include <vector>

#include "engine/audio/AudioDevice.h"

namespace Engine {

class AudioChannel;
struct AudioVoice;

// The sound library's side of the audio device: opens the card, gives every voice that is heard a channel of
// its own, and moves all of them to another card when theirs vanishes. What nobody hears (it is muted, or
// there is no card) costs nothing: only its position goes on, by exactly the steps of the caller's clock.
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
        // Time that has passed unheard and is not yet a whole frame of the clip.
        double pendingFrames = 0;
    };

    struct Card;

    bool OpenSpeakers();
    void Use(std::unique_ptr<Card> card);
    void WatchDevice(float deltaTime);
    // False when the voice has come to its end.
    bool Play(Entry& entry, AudioVoice& voice, float deltaTime);
    static bool Count(Entry& entry, AudioVoice& voice, float deltaTime);

    // None: everything is silent.
    std::unique_ptr<Card> _card;
    bool _isSuspended = false;
    bool _isLost = false;
    float _untilRetry = 0;
    std::vector<Entry> _entries;
};

}  // namespace Engine
