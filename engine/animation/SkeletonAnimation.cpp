/*
 * Plays one track entry at a time, with a queue behind it, and works out the pose only when asked.
 * Update moves the time on through Play, which raises events, then completion, then passes to the
 * next entry in the queue; Begin is where the current entry changes. Listeners may set another
 * animation in the middle of this, so the code compares `_current` with its own entry after
 * raising.
 */
#include "engine/animation/SkeletonAnimation.h"

#include "engine/base/Log.h"

namespace Engine {

// `_pose` is declared before `_data`, so it gets its copy before `data` is moved from.
SkeletonAnimation::SkeletonAnimation(std::shared_ptr<const SkeletonData> data)
    : _pose(data), _data(std::move(data)) {}

std::shared_ptr<TrackEntry> SkeletonAnimation::MakeEntry(std::string_view animation, bool loop) const {
    if (const SkeletonData::Animation* found = _data->FindAnimation(animation)) {
        return std::make_shared<TrackEntry>(_data, *found, loop);
    }
    Log::Warning("The skeleton has no animation \"{}\"", animation);
    return nullptr;
}

std::shared_ptr<TrackEntry> SkeletonAnimation::Set(std::string_view animation, bool loop, float blend) {
    std::shared_ptr<TrackEntry> entry = MakeEntry(animation, loop);
    if (!entry) return nullptr;
    _queue.clear();
    if (blend > 0) {
        // The old pose must be worked out and kept before the blend values and the entry change,
        // since Pose reads both.
        Pose();
        _pose.Keep();
    }
    _blend = _blendLeft = std::max(blend, 0.0f);
    Begin(entry);
    return entry;
}

std::shared_ptr<TrackEntry> SkeletonAnimation::Queue(std::string_view animation, bool loop) {
    if (!_current) return Set(animation, loop);
    std::shared_ptr<TrackEntry> entry = MakeEntry(animation, loop);
    if (entry) _queue.push_back(entry);
    return entry;
}

void SkeletonAnimation::Clear() {
    _queue.clear();
    _blendLeft = 0;
    Begin(nullptr);
}

void SkeletonAnimation::Begin(std::shared_ptr<TrackEntry> entry) {
    // The new entry is in place before the old one's listeners hear of the end, so an animation
    // they set is not overwritten. `previous` keeps the old entry alive meanwhile.
    const std::shared_ptr<TrackEntry> previous = std::exchange(_current, std::move(entry));
    Refresh();
    if (previous) previous->_endListeners.Raise(*previous);
}

void SkeletonAnimation::OnEvent(Lifetime::Token owner, EventListener listener) {
    _listeners.Add(std::move(owner), std::move(listener));
}

void SkeletonAnimation::Update(float seconds) {
    if (!_current) return;
    seconds *= _timeScale;
    // The blend runs at the entry's speed: 0.1 seconds at scales 2 and 0.5 take 0.1 off it, and at
    // scale 0 it stands still.
    _blendLeft = std::max(_blendLeft - seconds * _current->_timeScale, 0.0f);
    const float left = Play(seconds);
    // Leftover time is handed on once per update; what a second change leaves over is dropped.
    if (left > 0) Play(left);
    Refresh();
}

void SkeletonAnimation::UpdateUnseen(float seconds) {
    _isUnseen = true;
    Update(seconds);
    _isUnseen = false;
}

float SkeletonAnimation::Play(float seconds) {
    const std::shared_ptr<TrackEntry> entry = _current;
    // The delay is used up first: with 0.3 to wait, a step of 0.5 plays only 0.2.
    const float waited = std::min(entry->_delay, seconds);
    entry->_delay -= waited;
    const float played = (seconds - waited) * entry->_timeScale;
    if (played <= 0) return 0;

    // A fresh entry counts from before 0, or an event at its very beginning would never be raised.
    const double from = entry->_isFresh ? -1 : entry->_time;
    const double duration = entry->Duration();
    entry->_time += played;
    entry->_isFresh = false;
    RaiseEvents(entry, from);
    if (_current != entry) return 0;

    // With a duration of 1, going from 1.9 to 2.1 ends a round. The -1 of a fresh entry is raised
    // to 0, or its first step would count as one.
    const bool isRoundOver = entry->_loop ? duration > 0 && std::floor(entry->_time / duration) >
                                                                std::floor(std::max(from, 0.0) / duration)
                                          : from < duration && entry->_time >= duration;
    const double over =
        entry->_loop && duration > 0 ? std::fmod(entry->_time, duration) : entry->_time - duration;
    if (isRoundOver) entry->_completeListeners.Raise(*entry);

    // An entry that ended earlier, before anything was queued, also makes way, but then no time is
    // left over.
    const bool isDone = isRoundOver || (!entry->_loop && entry->IsComplete());
    if (_current != entry || _queue.empty() || !isDone) return 0;
    const std::shared_ptr<TrackEntry> next = _queue.front();
    _queue.pop_front();
    Begin(next);
    // Undoes the entry's time scale: 0.25 too far at scale 2 is 0.125 seconds for the next one.
    return _current == next && isRoundOver ? static_cast<float>(over) / entry->_timeScale : 0;
}

void SkeletonAnimation::RaiseEvents(const std::shared_ptr<TrackEntry>& entry, double from) {
    const std::vector<SkeletonData::Event>& events = entry->_animation->events;
    if (events.empty() || _isUnseen) return;

    // Track time of the round's beginning; a frame that spans several rounds raises the last one's events
    // only.
    const double to = entry->_time;
    const double duration = entry->Duration();
    const bool isLooping = entry->_loop && duration > 0;
    const double round = isLooping ? std::floor(to / duration) * duration : 0;
    const auto raiseWithin = [&](double begin) {
        for (const SkeletonData::Event& event : events) {
            if (event.time < entry->_start || event.time > entry->_end) continue;
            const double moment = begin + event.time - entry->_start;
            // What stands at the very end of a loop belongs to the end, not to the next beginning.
            if (moment <= from || moment > to) continue;
            _listeners.Raise(event.name);
            if (_current != entry) return;
        }
    };
    // With a duration of 1, a step from 1.8 to 2.3 has its round begin at 2: first come the events
    // after 1.8 in the round from 1, then those up to 2.3.
    if (round > 0 && from < round) raiseWithin(round - duration);
    if (_current == entry) raiseWithin(round);
}

const SkeletonPose& SkeletonAnimation::Pose() const {
    if (std::exchange(_isPosed, true)) return _pose;
    if (_current) {
        _pose.Apply(*_current->_animation, _current->AnimationTime());
        // With 0.1 left of a blend of 0.4 the new animation has a weight of 0.75. `_blend` is not
        // 0 here, as both are set together.
        if (_blendLeft > 0) _pose.BlendFromKept(1 - _blendLeft / _blend);
    } else {
        _pose.Rest();
    }
    _pose.PlaceBones();
    return _pose;
}

}  // namespace Engine
