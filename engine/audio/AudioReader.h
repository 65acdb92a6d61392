#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>

namespace Engine {

class AudioClip;
class OggDecoder;

// One listener's place in a clip: hands out the samples from there on, whichever way the clip keeps them.
class AudioReader final {
public:
    AudioReader(std::shared_ptr<const AudioClip> clip, std::int64_t frame);
    AudioReader(const AudioReader&) = delete;
    AudioReader& operator=(const AudioReader&) = delete;
    ~AudioReader();

    int Channels() const;
    int SampleRate() const;
    // The next one to be read, and how many the clip has.
    std::int64_t Frame() const { return _frame; }
    std::int64_t Frames() const;

    // Fewer than `frames` only at the end of the clip.
    std::size_t Read(std::int16_t* samples, std::size_t frames);
    void Seek(std::int64_t frame);

private:
    std::shared_ptr<const AudioClip> _clip;
    std::unique_ptr<OggDecoder> _decoder;
    std::int64_t _frame = 0;
    bool _isDamageKnown = false;
};

}  // namespace Engine
