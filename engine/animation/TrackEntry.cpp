/*
 * Keeps the time of one playing animation and turns it into a moment within the stretch that is
 * played.
 */
#include "engine/animation/TrackEntry.h"

namespace Engine {

TrackEntry::TrackEntry(std::shared_ptr<const SkeletonData> data, const SkeletonData::Animation& animation,
                       bool loop)
    : _data(std::move(data)), _animation(&animation), _end(animation.duration), _loop(loop) {}

void TrackEntry::SetTrackTime(float seconds) {
    _time = std::max(seconds, 0.0f);
    _isFresh = _time == 0;
}

// With a stretch from 1 to 3 and a track time of 5, a loop shows 1 + fmod(5, 2) = 2, a single run
// stays at 3. An empty stretch never reaches fmod, which has no answer for a divisor of 0.
float TrackEntry::AnimationTime() const {
    const float duration = Duration();
    if (_time < duration) return _start + static_cast<float>(_time);
    if (!_loop || duration <= 0) return _end;
    return _start + static_cast<float>(std::fmod(_time, duration));
}

void TrackEntry::SetAnimationStart(float seconds) {
    _start = std::clamp(seconds, 0.0f, _end);
}

// Both setters clamp against the other bound, so Duration is never negative.
void TrackEntry::SetAnimationEnd(float seconds) {
    _end = std::clamp(seconds, _start, _animation->duration);
}

int TrackEntry::OnComplete(Lifetime::Token owner, Callback callback) {
    return _completeListeners.Add(std::move(owner), std::move(callback));
}

void TrackEntry::OnEnd(Lifetime::Token owner, Callback callback) {
    _endListeners.Add(std::move(owner), std::move(callback));
}

}  // namespace Engine
