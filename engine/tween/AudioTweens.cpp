/*
 * Gives an audio source a linear volume fade in place of the tweens that already work on it.
 */
#include "engine/tween/AudioTweens.h"

#include "engine/audio/AudioSource.h"
#include "engine/tween/TweenRunner.h"

namespace Engine {

Tween FadeVolume(TweenRunner& tweens, AudioSource& source, const Lifetime::Token& life, float from, float to,
                 double seconds, double delay) {
    // Done before Play, because the new tween has this same address as its target.
    tweens.KillAll(&source);
    auto volume = TweenProperty::Of(
        {&source, life}, [&source] { return source.Volume(); },
        [&source](float value) { source.SetVolume(value); });
    return tweens.Play(ChangeTo(std::move(volume), to, seconds).Ease(Ease::Linear).From(from).Delay(delay));
}

}  // namespace Engine
