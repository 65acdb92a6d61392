/*
 * Makes a clip from Ogg Vorbis bytes and converts between its frames and seconds. By its length a
 * clip fills either _samples or _compressed, and AudioReader chooses its way of reading by whether
 * _compressed is empty.
 */
#include "engine/audio/AudioClip.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/audio/OggDecoder.h"
#include "engine/base/Log.h"
#include "engine/fields/AssetType.h"

namespace Engine {
namespace {

// What is longer costs more memory decoded than it costs time while it plays.
constexpr int longestDecodedSeconds = 5;

}  // namespace

static std::shared_ptr<const AudioClip> ReadClip(AssetInput input) {
    return AudioClip::FromOgg(std::move(input.name), std::move(input.bytes));
}
BRENNVALE_ASSET(AudioClip, ReadClip);

std::shared_ptr<const AudioClip> AudioClip::FromOgg(std::string name, std::string bytes) {
    std::shared_ptr<AudioClip> clip(new AudioClip);
    clip->_name = std::move(name);
    OggDecoder decoder(bytes);
    if (!decoder.IsOpen()) {
        Log::Error("The sound {} is damaged or no Ogg Vorbis file; it stays silent", clip->_name);
        return clip;
    }
    clip->_channels = decoder.Channels();
    clip->_sampleRate = decoder.SampleRate();
    clip->_frames = decoder.Frames();
    // At 44100 Hz the limit is 220500 frames; a clip of just that length is still decoded.
    if (clip->_frames > std::int64_t{longestDecodedSeconds} * clip->_sampleRate) {
        // The decoder looks into these bytes, so nothing may be read from it after the move.
        clip->_compressed = std::move(bytes);
        return clip;
    }
    const auto frames = static_cast<std::size_t>(clip->_frames);
    clip->_samples.resize(frames * static_cast<std::size_t>(clip->_channels));
    if (decoder.Read(clip->_samples.data(), frames) < frames) {
        Log::Error("The sound {} is damaged; it stays silent", clip->_name);
        // Samples and length go together: a reader trusts _frames when it copies from _samples.
        clip->_samples.clear();
        clip->_frames = 0;
    }
    return clip;
}

float AudioClip::SecondsAt(std::int64_t frame) const {
    // The rate is 0 for a clip that could not be opened.
    return _sampleRate > 0 ? static_cast<float>(static_cast<double>(frame) / _sampleRate) : 0.0f;
}

std::int64_t AudioClip::FrameAt(float seconds) const {
    const double frame = std::round(static_cast<double>(seconds) * _sampleRate);
    // Limited before the cast, so that huge seconds cannot overflow the integer; negative ones
    // give 0.
    return frame > 0 ? static_cast<std::int64_t>(std::min(frame, static_cast<double>(_frames))) : 0;
}

}  // namespace Engine
