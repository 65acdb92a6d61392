#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string_view>

#include "engine/animation/SkeletonPose.h"
#include "engine/animation/TrackEntry.h"

namespace Engine {

// Plays animations on one skeleton, one at a time. Owned by whoever shows the skeleton and updated by it once
// a frame. While an animation plays on, nothing is allocated. Callbacks and event listeners may set another
// animation; they must not destroy the SkeletonAnimation.
class SkeletonAnimation final {
public:
    using EventListener = std::function<void(std::string_view event)>;

    explicit SkeletonAnimation(std::shared_ptr<const SkeletonData> data);
    SkeletonAnimation(const SkeletonAnimation&) = delete;
    SkeletonAnimation& operator=(const SkeletonAnimation&) = delete;

    // Worked out when somebody asks, since most skeletons of a scene are out of sight.
    const SkeletonPose& Pose() const;
    bool SetSkin(std::string_view name) { return _pose.SetSkin(name); }

    // Plays at once and drops what was queued. `blend` seconds lead over from the present pose. Without such
    // an animation: a warning, an empty answer, and what plays goes on.
    std::shared_ptr<TrackEntry> Set(std::string_view animation, bool loop, float blend = 0);
    // Follows when the latest animation has been played to its end (a looping one: its running round). Plays
    // at once when there is none.
    std::shared_ptr<TrackEntry> Queue(std::string_view animation, bool loop);
    // Nothing plays; the skeleton stands at rest.
    void Clear();

    // Empty when nothing plays.
    const std::shared_ptr<TrackEntry>& Current() const { return _current; }

    // Applies to whatever plays, besides the entry's own time scale.
    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = scale; }

    // Hears the animations' events by name until its owner's life ends.
    void OnEvent(Lifetime::Token owner, EventListener listener);

    void Update(float seconds);
    // Goes on as if nobody saw it: without events.
    void UpdateUnseen(float seconds);
    // Shows what the entry stands at, without time passing.
    void Refresh() { _isPosed = false; }

private:
    std::shared_ptr<TrackEntry> MakeEntry(std::string_view animation, bool loop) const;
    void Begin(std::shared_ptr<TrackEntry> entry);
    // Returns the time left over when the entry made way for the next one in the queue.
    float Play(float seconds);
    void RaiseEvents(const std::shared_ptr<TrackEntry>& entry, double from);

    mutable SkeletonPose _pose;
    mutable bool _isPosed = true;
    std::shared_ptr<const SkeletonData> _data;
    std::shared_ptr<TrackEntry> _current;
    std::deque<std::shared_ptr<TrackEntry>> _queue;
    Listeners<std::string_view> _listeners;
    float _timeScale = 1;
    float _blend = 0;
    float _blendLeft = 0;
    bool _isUnseen = false;
};

}  // namespace Engine
