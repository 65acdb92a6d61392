#pragma once

#include <memory>

#include "engine/audio/AudioMixer.h"

namespace Engine {

class AudioOutput;

enum class AudioOutputKind {
    Speakers,  // the device's sound; silent when there is none
    Silent,    // nothing is heard, and time passes by the steps of Update alone
};

// The way out for all sound. One for the whole run; main thread only. Sources may outlive it and are then
// silent. When the sound card vanishes, the playing sources go on where they were: on another card if there
// is one, else in silence until one appears.
class AudioDevice final {
public:
    explicit AudioDevice(AudioOutputKind kind);
    AudioDevice(const AudioDevice&) = delete;
    AudioDevice& operator=(const AudioDevice&) = delete;
    ~AudioDevice();

    AudioMixer& SoundMixer() { return _soundMixer; }
    AudioMixer& MusicMixer() { return _musicMixer; }

    // Once a frame with its unscaled length: feeds the sources and notices which have ended.
    void Update(float deltaTime);

    // Nothing sounds or advances while the application is in the background.
    void SetSuspended(bool suspended);

private:
    friend class AudioSource;
    AudioMixer _soundMixer;
    AudioMixer _musicMixer;
    std::unique_ptr<AudioOutput> _output;
};

}  // namespace Engine
