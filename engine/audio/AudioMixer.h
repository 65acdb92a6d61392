#pragma once

namespace Engine {

// A group of sources with one volume, in decibels: 0 plays them as they are, -80 silences them. Silenced
// sources go on playing.
class AudioMixer final {
public:
    float Volume() const { return _decibels; }
    void SetVolume(float decibels) { _decibels = decibels; }
    // The factor that the volume means.
    float Gain() const;

private:
    float _decibels = 0;
};

}  // namespace Engine
