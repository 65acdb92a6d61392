/*
 * Streams one voice through an OpenAL source. Feed sets gain and pitch, takes back the buffers
 * that have been played, queues freshly decoded pieces and then starts or pauses the source;
 * Follow turns the source's offset back into a frame of the clip. _queue mirrors the library's own
 * queue in the same order, so both must change together. Calls go to the current context, which
 * must be the one the source was made in.
 */
#include "engine/audio/AudioChannel.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioVoice.h"

namespace Engine {
namespace {

bool IsCardConnected() {
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(alcGetContextsDevice(alcGetCurrentContext()), ALC_CONNECTED, 1, &isConnected);
    return isConnected;
}

// The library would share a mono sound out between the speakers, each getting little more than half of it.
void DoubleChannel(std::int16_t* samples, std::size_t frames) {
    // Works in place from the last frame to the first, so that no sample is overwritten before it
    // is read: of 3 frames, sample 2 goes to 4 and 5, then 1 to 2 and 3. The array needs room for
    // twice the frames.
    for (std::size_t i = frames; i-- > 0;) samples[2 * i] = samples[2 * i + 1] = samples[i];
}

}  // namespace

std::unique_ptr<AudioChannel> AudioChannel::Open(const AudioVoice& voice) {
    ALuint source = 0;
    // Clears an older error, which would otherwise pass for a failure of alGenSources.
    alGetError();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR) return nullptr;
    return std::unique_ptr<AudioChannel>(new AudioChannel(voice, source));
}

AudioChannel::AudioChannel(const AudioVoice& voice, unsigned source)
    : _source(source), _reader(voice.clip, voice.frame) {
    // Heard as it is, from no place in particular.
    alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    _queue.reserve(mostPieces);
}

AudioChannel::~AudioChannel() {
    alSourceStop(_source);
    // The library refuses to delete a buffer that a source still holds.
    alSourcei(_source, AL_BUFFER, 0);
    alDeleteSources(1, &_source);
    for (const Piece& piece : _queue) _freeBuffers.push_back(piece.buffer);
    alDeleteBuffers(static_cast<ALsizei>(_freeBuffers.size()), _freeBuffers.data());
}

void AudioChannel::Feed(const AudioVoice& voice) {
    alSourcef(_source, AL_GAIN, voice.Gain());
    alSourcef(_source, AL_PITCH, voice.pitch);
    // Must come before the source is started again: a stopped source plays from the front of its
    // queue and would repeat what was already heard.
    TakePlayedPieces();
    // 24 pieces of 4096 frames last about 2.2 seconds at 44100 Hz and pitch 1; two per call spread
    // the decoding over several frames.
    for (std::size_t i = 0; i < piecesPerFeed && _queue.size() < mostPieces; ++i) {
        if (!AddPiece(voice.isLoop)) break;
    }
    const int state = State();
    if (voice.state == AudioVoice::State::Paused) {
        if (state == AL_PLAYING) alSourcePause(_source);
    } else if (state != AL_PLAYING && !_queue.empty()) {
        // At the start, after a pause, or when a long frame has let the queue run dry.
        alSourcePlay(_source);
    }
}

bool AudioChannel::Follow(AudioVoice& voice) const {
    const int state = State();
    // A card that vanishes stops everything; what was heard up to then is known.
    if (state == AL_STOPPED && !IsCardConnected()) return true;
    ALint offset = 0;
    alGetSourcei(_source, AL_SAMPLE_OFFSET, &offset);
    // All that was queued has been heard, so the reader's place is the voice's. Frames still
    // unread mean that the queue ran dry, not that the clip ended.
    if (state == AL_STOPPED || _queue.empty()) {
        voice.frame = _reader.Frame();
        return voice.isLoop || voice.frame < _reader.Frames();
    }
    // The offset counts from the front of the queue. With pieces starting at 8192 and 12288 and an
    // offset of 5000, 904 is left after the first, which gives frame 13192. Each piece knows its
    // own start, so a loop's seam needs no special case.
    auto left = static_cast<std::size_t>(offset);
    for (const Piece& piece : _queue) {
        if (left < piece.frames) {
            voice.frame = piece.start + static_cast<std::int64_t>(left);
            break;
        }
        left -= piece.frames;
    }
    return true;
}

void AudioChannel::TakePlayedPieces() {
    ALint played = 0;
    alGetSourcei(_source, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(_source, 1, &buffer);
        _freeBuffers.push_back(buffer);
        _queue.erase(_queue.begin());
    }
}

bool AudioChannel::AddPiece(bool isLoop) {
    // No piece spans the seam of a loop: 10000 frames give pieces of 4096, 4096 and 1808, and the
    // next one starts at 0. An empty clip still reads 0 frames and adds nothing.
    if (isLoop && _reader.Frame() >= _reader.Frames()) _reader.Seek(0);
    const std::int64_t start = _reader.Frame();
    const std::size_t frames = _reader.Read(_samples.data(), pieceFrames);
    if (frames == 0) return false;
    if (_reader.Channels() == 1) DoubleChannel(_samples.data(), frames);
    if (_freeBuffers.empty()) alGenBuffers(1, &_freeBuffers.emplace_back());
    const ALuint buffer = _freeBuffers.back();
    _freeBuffers.pop_back();
    alBufferData(buffer, AL_FORMAT_STEREO16, _samples.data(),
                 static_cast<ALsizei>(frames * 2 * sizeof(std::int16_t)), _reader.SampleRate());
    alSourceQueueBuffers(_source, 1, &buffer);
    _queue.push_back({buffer, start, frames});
    return true;
}

int AudioChannel::State() const {
    ALint state = AL_STOPPED;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    return state;
}

}  // namespace Engine
