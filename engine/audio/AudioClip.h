#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

// A sound or a piece of music, ready to be played by any number of sources at once. Short clips are decoded
// when they are made; long ones keep their compressed bytes and are decoded while they play. Immutable, and
// can be made on every thread.
class AudioClip final {
public:
    // From the bytes of an Ogg Vorbis file. Damaged bytes give a silent clip of length 0 and a line in the
    // log that names it.
    static std::shared_ptr<const AudioClip> FromOgg(std::string name, std::string bytes);

    const std::string& Name() const { return _name; }
    int SampleRate() const { return _sampleRate; }
    std::int64_t Frames() const { return _frames; }
    // In seconds.
    float Length() const { return SecondsAt(_frames); }
    float SecondsAt(std::int64_t frame) const;
    // Within the clip, whatever the seconds.
    std::int64_t FrameAt(float seconds) const;

private:
    friend class AudioReader;
    AudioClip() = default;

    std::string _name;
    int _channels = 1;
    int _sampleRate = 0;
    std::int64_t _frames = 0;
    std::vector<std::int16_t> _samples;  // of a short clip, channels interleaved
    std::string _compressed;             // of a long one
};

}  // namespace Engine
