#pragma once

#include <string>

namespace TestSupport {

// The bytes of a real Ogg Vorbis file with a steady tone.
std::string MakeOgg(double seconds, int sampleRate = 44100, int channels = 1);

}  // namespace TestSupport
