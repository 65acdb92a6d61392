#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/audio/AudioReader.h"

namespace Engine {

struct AudioVoice;

// Plays one voice through the current context of the sound library: keeps a queue of decoded pieces ahead of
// what is heard, long enough to bridge a stalled frame and filled a little in each one.
class AudioChannel final {
public:
    // Nothing when the library has no channel left.
    static std::unique_ptr<AudioChannel> Open(const AudioVoice& voice);
    AudioChannel(const AudioChannel&) = delete;
    AudioChannel& operator=(const AudioChannel&) = delete;
    ~AudioChannel();

    void Feed(const AudioVoice& voice);
    // Brings the voice's position up to date. False when its clip has come to its end.
    bool Follow(AudioVoice& voice) const;

private:
    struct Piece {
        unsigned buffer;
        std::int64_t start;  // its first frame in the clip
        std::size_t frames;
    };
    static constexpr std::size_t pieceFrames = 4096;
    static constexpr std::size_t mostPieces = 24;
    static constexpr std::size_t piecesPerFeed = 2;

    AudioChannel(const AudioVoice& voice, unsigned source);
    void TakePlayedPieces();
    bool AddPiece(bool isLoop);
    int State() const;

    unsigned _source;
    AudioReader _reader;
    std::vector<Piece> _queue;
    std::vector<unsigned> _freeBuffers;
    std::array<std::int16_t, pieceFrames * 2> _samples;
};

}  // namespace Engine
