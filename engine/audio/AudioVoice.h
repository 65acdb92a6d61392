#pragma once

#include <cstdint>
#include <memory>

#include "engine/audio/AudioMixer.h"

namespace Engine {

class AudioClip;

// What a source wants to be heard. The source writes it; the output makes it sound in its next update and
// keeps `frame` and `state` true.
struct AudioVoice {
    enum class State { Stopped, Playing, Paused };

    std::shared_ptr<const AudioClip> clip;
    State state = State::Stopped;
    std::int64_t frame = 0;    // of the clip, the next one heard
    bool isRestarted = false;  // `clip`, `frame` or `isLoop` were changed by the source
    bool isLoop = false;
    float volume = 1;
    float pitch = 1;  // and speed
    const AudioMixer* mixer = nullptr;

    // 0: nobody hears it.
    float Gain() const { return volume * (mixer ? mixer->Gain() : 1.0f); }
};

}  // namespace Engine
