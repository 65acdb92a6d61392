#pragma once

#include <memory>

namespace Engine {

class AudioClip;
class AudioDevice;
class AudioMixer;
struct AudioVoice;

// Plays one clip at a time. Owned by whoever wants the sound, and silent with its end. A source without a
// mixer belongs to the device's sound mixer.
class AudioSource final {
public:
    explicit AudioSource(AudioDevice& device);
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;
    ~AudioSource();

    // Stops what was playing. No clip: Play does nothing.
    void SetClip(std::shared_ptr<const AudioClip> clip);
    const std::shared_ptr<const AudioClip>& Clip() const;

    // Plays from the current position, which is 0 after a stop or an end.
    void Play();
    void Pause();
    // Goes on after a pause; does nothing otherwise.
    void Resume();
    void Stop();
    // Also true for a paused source.
    bool IsPlaying() const;

    // In seconds; setting it does not start or stop anything.
    float Position() const;
    void SetPosition(float seconds);
    // Of the clip, in seconds; 0 without one.
    float Length() const;

    // 0..1
    float Volume() const;
    void SetVolume(float volume);
    // 1 is the clip's own; 1.05 sounds a little higher and ends a little earlier.
    void SetPitch(float pitch);
    void SetLoop(bool loop);
    // The mixer must live as long as the source: one of the device's own.
    void SetMixer(const AudioMixer& mixer);

private:
    std::shared_ptr<AudioVoice> _voice;
};

}  // namespace Engine
