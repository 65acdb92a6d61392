/*
 * Passes the device's work on to AudioOutput, whose full type must be known here to create and
 * destroy it.
 */
#include "engine/audio/AudioDevice.h"

#include "engine/audio/AudioOutput.h"

namespace Engine {

AudioDevice::AudioDevice(AudioOutputKind kind) : _output(std::make_unique<AudioOutput>(kind)) {}

AudioDevice::~AudioDevice() = default;

void AudioDevice::Update(float deltaTime) {
    _output->Update(deltaTime);
}

void AudioDevice::SetSuspended(bool suspended) {
    _output->SetSuspended(suspended);
}

}  // namespace Engine
