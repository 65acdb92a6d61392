/*
 * Lets vorbisfile read a file that lies in memory and decodes it to 16-bit samples. Stream plays
 * the part of the file through callbacks; the constructor opens it, notes its properties and sets
 * _isOpen only when all checks have passed. Read and Seek share the library's one position, so a
 * Read goes on where the last one ended.
 */
#include "engine/audio/OggDecoder.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <cstdio>
#include <cstring>

namespace Engine {

// The library keeps this object's address as its data source, so it lives on the heap and must not
// move.
struct OggDecoder::Stream {
    std::string_view bytes;
    std::size_t position = 0;
    OggVorbis_File file{};

    static std::size_t Read(void* target, std::size_t size, std::size_t count, void* self) {
        auto& stream = *static_cast<Stream*>(self);
        // Near the end less is given than asked: with 10 bytes left, a request for 4096 gets 10,
        // and the next one 0, which means the end.
        const std::size_t length = std::min(size * count, stream.bytes.size() - stream.position);
        std::memcpy(target, stream.bytes.data() + stream.position, length);
        stream.position += length;
        return size > 0 ? length / size : 0;
    }

    static int Seek(void* self, ogg_int64_t offset, int whence) {
        auto& stream = *static_cast<Stream*>(self);
        const auto size = static_cast<ogg_int64_t>(stream.bytes.size());
        const auto from = whence == SEEK_SET   ? 0
                          : whence == SEEK_CUR ? static_cast<ogg_int64_t>(stream.position)
                                               : size;
        // The end itself is a valid place: the library seeks there to learn the length. A refused
        // seek leaves the position as it was.
        if (from + offset < 0 || from + offset > size) return -1;
        stream.position = static_cast<std::size_t>(from + offset);
        return 0;
    }

    static long Tell(void* self) { return static_cast<long>(static_cast<Stream*>(self)->position); }
};

OggDecoder::OggDecoder(std::string_view bytes) : _stream(std::make_unique<Stream>()) {
    _stream->bytes = bytes;
    // No close callback, as the bytes belong to the caller.
    const ov_callbacks callbacks{&Stream::Read, &Stream::Seek, nullptr, &Stream::Tell};
    if (ov_open_callbacks(_stream.get(), &_stream->file, nullptr, 0, callbacks) != 0) {
        // A file that failed to open must not be cleared, and the destructor tells that by the
        // missing stream.
        _stream.reset();
        return;
    }
    const vorbis_info* info = ov_info(&_stream->file, -1);
    _channels = info->channels;
    _sampleRate = static_cast<int>(info->rate);
    _frames = ov_pcm_total(&_stream->file, -1);
    // Chained streams could change channels or rate midway, while one value of each is kept here.
    const bool isPlain = ov_streams(&_stream->file) == 1 && (_channels == 1 || _channels == 2);
    _isOpen = isPlain && _sampleRate > 0 && _frames >= 0;
}

OggDecoder::~OggDecoder() {
    if (_stream) ov_clear(&_stream->file);
}

std::size_t OggDecoder::Read(std::int16_t* samples, std::size_t frames) {
    const std::size_t frameSize = sizeof(std::int16_t) * static_cast<std::size_t>(_channels);
    char* target = reinterpret_cast<char*>(samples);
    std::size_t wanted = frames * frameSize;
    // ov_read often gives less than it is asked for, so it is called until the request is filled,
    // the data ends or an error comes.
    while (wanted > 0) {
        constexpr bool isBigEndian = std::endian::native == std::endian::big;
        const long length =
            ov_read(&_stream->file, target, static_cast<int>(std::min<std::size_t>(wanted, 65536)),
                    isBigEndian, sizeof(std::int16_t), 1, nullptr);
        if (length <= 0) break;
        target += length;
        wanted -= static_cast<std::size_t>(length);
    }
    // Bytes back to frames: of 100 stereo frames, 400 bytes, 120 missing bytes make 70 frames
    // read.
    return frames - wanted / frameSize;
}

void OggDecoder::Seek(std::int64_t frame) {
    ov_pcm_seek(&_stream->file, std::clamp<std::int64_t>(frame, 0, _frames));
}

}  // namespace Engine
