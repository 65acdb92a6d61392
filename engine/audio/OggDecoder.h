#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string_view>

namespace Engine {

// Turns the bytes of one Ogg Vorbis file into samples, piece by piece. The bytes must outlive it.
class OggDecoder final {
public:
    explicit OggDecoder(std::string_view bytes);
    OggDecoder(const OggDecoder&) = delete;
    OggDecoder& operator=(const OggDecoder&) = delete;
    ~OggDecoder();

    // False for what is not one mono or stereo stream; nothing else may be asked then.
    bool IsOpen() const { return _isOpen; }
    int Channels() const { return _channels; }
    int SampleRate() const { return _sampleRate; }
    std::int64_t Frames() const { return _frames; }

    // Fills up to `frames` frames, channels interleaved; fewer only at the end or where the file is damaged.
    std::size_t Read(std::int16_t* samples, std::size_t frames);
    void Seek(std::int64_t frame);

private:
    struct Stream;
    std::unique_ptr<Stream> _stream;
    bool _isOpen = false;
    int _channels = 0;
    int _sampleRate = 0;
    std::int64_t _frames = 0;
};

}  // namespace Engine
