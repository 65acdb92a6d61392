/*
 * Turns decibels into a linear factor: -20 gives 0.1, -80 or less exactly 0.
 */
#include "engine/audio/AudioMixer.h"

#include <cmath>

namespace Engine {
namespace {

constexpr float silence = -80;

}  // namespace

float AudioMixer::Gain() const {
    return _decibels <= silence ? 0.0f : std::pow(10.0f, _decibels / 20);
}

}  // namespace Engine
