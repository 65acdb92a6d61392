#pragma once

#include <functional>
#include <string>

#include "engine/animation/SkeletonData.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Listeners.h"

namespace Engine {

// One playing (or waiting) animation of a SkeletonAnimation. Whoever drives the animation may keep the entry:
// once another one has taken its place, changing it has no effect any more.
class TrackEntry final {
public:
    using Callback = std::function<void(TrackEntry&)>;

    TrackEntry(std::shared_ptr<const SkeletonData> data, const SkeletonData::Animation& animation, bool loop);

    const std::string& AnimationName() const { return _animation->name; }
    // The length of the stretch that is played.
    float Duration() const { return _end - _start; }

    // Seconds played since the entry began; goes on growing while the animation loops. Setting it jumps there
    // without raising the events in between. To restart an animation, set 0.001.
    float TrackTime() const { return static_cast<float>(_time); }
    void SetTrackTime(float seconds);
    // The moment within the animation that is shown.
    float AnimationTime() const;

    // 0 freezes the entry.
    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = scale; }
    bool Loop() const { return _loop; }
    void SetLoop(bool loop) { _loop = loop; }

    // The stretch of the animation that is played.
    float AnimationStart() const { return _start; }
    float AnimationEnd() const { return _end; }
    void SetAnimationStart(float seconds);
    void SetAnimationEnd(float seconds);

    // Seconds before the entry moves on from where it stands.
    float Delay() const { return _delay; }
    void SetDelay(float seconds) { _delay = seconds > 0 ? seconds : 0; }

    // The end of the stretch has been reached; also after each round of a loop.
    bool IsComplete() const { return _time >= Duration(); }

    // Called each time the stretch has been played to its end. The callback goes with its
    // owner; the answer is what `ForgetComplete` takes to drop it before.
    int OnComplete(Lifetime::Token owner, Callback callback);
    void ForgetComplete(int callback) { _completeListeners.Remove(callback); }
    // Called when the entry makes way for another or is cleared.
    void OnEnd(Lifetime::Token owner, Callback callback);

private:
    friend class SkeletonAnimation;

    std::shared_ptr<const SkeletonData> _data;
    const SkeletonData::Animation* _animation;
    double _time = 0;
    float _timeScale = 1;
    float _start = 0;
    float _end;
    float _delay = 0;
    bool _loop;
    bool _isFresh = true;
    Listeners<TrackEntry&> _completeListeners;
    Listeners<TrackEntry&> _endListeners;
};

}  // namespace Engine
