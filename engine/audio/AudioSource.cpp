/*
 * Writes what is wanted into a voice shared with the output and makes no sound itself; changes are
 * heard from the device's next update. isRestarted marks those that make already queued pieces
 * useless. Volume, pitch and mixer do without it, since they are read anew in each update. With
 * the source its voice goes too, and the output then closes the channel.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioOutput.h"
#include "engine/audio/AudioVoice.h"

namespace Engine {

AudioSource::AudioSource(AudioDevice& device) : _voice(std::make_shared<AudioVoice>()) {
    _voice->mixer = &device.SoundMixer();
    device._output->Add(_voice);
}

AudioSource::~AudioSource() = default;

void AudioSource::SetClip(std::shared_ptr<const AudioClip> clip) {
    // A frame of the old clip means nothing in the new one, so the position goes back to 0 first.
    Stop();
    _voice->clip = std::move(clip);
}

const std::shared_ptr<const AudioClip>& AudioSource::Clip() const {
    return _voice->clip;
}

void AudioSource::Play() {
    // Leaves the frame alone, so a paused source goes on where it was.
    if (_voice->clip) _voice->state = AudioVoice::State::Playing;
}

void AudioSource::Pause() {
    if (_voice->state == AudioVoice::State::Playing) _voice->state = AudioVoice::State::Paused;
}

void AudioSource::Resume() {
    if (_voice->state == AudioVoice::State::Paused) _voice->state = AudioVoice::State::Playing;
}

void AudioSource::Stop() {
    _voice->state = AudioVoice::State::Stopped;
    _voice->frame = 0;
    // If Play follows before the next update, the state looks as if nothing had happened; only
    // this flag tells the output to begin anew.
    _voice->isRestarted = true;
}

bool AudioSource::IsPlaying() const {
    return _voice->state != AudioVoice::State::Stopped;
}

float AudioSource::Position() const {
    return _voice->clip ? _voice->clip->SecondsAt(_voice->frame) : 0.0f;
}

void AudioSource::SetPosition(float seconds) {
    if (!_voice->clip) return;
    _voice->frame = _voice->clip->FrameAt(seconds);
    _voice->isRestarted = true;
}

float AudioSource::Length() const {
    return _voice->clip ? _voice->clip->Length() : 0.0f;
}

float AudioSource::Volume() const {
    return _voice->volume;
}

void AudioSource::SetVolume(float volume) {
    _voice->volume = std::clamp(volume, 0.0f, 1.0f);
}

void AudioSource::SetPitch(float pitch) {
    _voice->pitch = std::clamp(pitch, 0.5f, 2.0f);
}

void AudioSource::SetLoop(bool loop) {
    // Setting the same value again would reopen the channel for nothing.
    if (loop == _voice->isLoop) return;
    _voice->isLoop = loop;
    // The queue may already hold the beginning after the seam, or lack it. The frame stays, so
    // playing goes on from there.
    _voice->isRestarted = true;
}

void AudioSource::SetMixer(const AudioMixer& mixer) {
    _voice->mixer = &mixer;
}

}  // namespace Engine
