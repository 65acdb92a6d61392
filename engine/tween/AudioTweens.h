#pragma once

#include "engine/base/Lifetime.h"

namespace Engine {

class AudioSource;
class Tween;
class TweenRunner;

// Sets the volume to `from` at once and, after the delay, fades it evenly to `to`. It takes the place of the
// fade that is running: a track that has just been silenced stays silent until its own delay is over. `life`:
// of the source's owner.
Tween FadeVolume(TweenRunner& tweens, AudioSource& source, const Lifetime::Token& life, float from, float to,
                 double seconds, double delay = 0);

}  // namespace Engine
