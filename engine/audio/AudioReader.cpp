/*
 * Copies samples from a moving place in a clip, out of its decoded samples or through a decoder of
 * its own, so that many readers can share one clip. The shared pointer to the clip also keeps
 * alive the bytes that the decoder looks into. _frame stays within 0 and the clip's length, and
 * Seek moves the decoder along with it.
 */
#include "engine/audio/AudioReader.h"

#include <algorithm>
#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/audio/OggDecoder.h"
#include "engine/base/Log.h"

namespace Engine {

AudioReader::AudioReader(std::shared_ptr<const AudioClip> clip, std::int64_t frame) : _clip(std::move(clip)) {
    if (!_clip->_compressed.empty()) _decoder = std::make_unique<OggDecoder>(_clip->_compressed);
    if (frame > 0) Seek(frame);
}

AudioReader::~AudioReader() = default;

int AudioReader::Channels() const {
    return _clip->_channels;
}

int AudioReader::SampleRate() const {
    return _clip->_sampleRate;
}

std::int64_t AudioReader::Frames() const {
    return _clip->_frames;
}

std::size_t AudioReader::Read(std::int16_t* samples, std::size_t frames) {
    const std::int64_t left = _clip->_frames - _frame;
    const std::size_t wanted = std::min(frames, static_cast<std::size_t>(std::max<std::int64_t>(left, 0)));
    std::size_t count = wanted;
    if (_decoder) {
        count = _decoder->Read(samples, wanted);
        // Silence in place of what is damaged keeps the clip at its length.
        if (count < wanted && !std::exchange(_isDamageKnown, true)) {
            Log::Warning("The sound {} is damaged at frame {}", _clip->Name(), _frame);
        }
        std::fill_n(samples + count * static_cast<std::size_t>(_clip->_channels),
                    (wanted - count) * static_cast<std::size_t>(_clip->_channels), std::int16_t{0});
    } else {
        // Samples are interleaved: frame 100 of a stereo clip starts at sample 200.
        std::copy_n(_clip->_samples.begin() + _frame * _clip->_channels,
                    wanted * static_cast<std::size_t>(_clip->_channels), samples);
    }
    // Moves on by what was handed out, silence included: if 1000 of 4096 frames decode, the place
    // still advances by 4096.
    _frame += static_cast<std::int64_t>(wanted);
    return wanted;
}

void AudioReader::Seek(std::int64_t frame) {
    _frame = std::clamp<std::int64_t>(frame, 0, _clip->_frames);
    if (_decoder) _decoder->Seek(_frame);
}

}  // namespace Engine
