/*
 * Queues the changes of fingers as they come and turns them into one entry a finger when TakeFrame
 * is called. Apply fits each change into the frame or leaves it queued for the next one. `_held`
 * lists the fingers whose press has been applied, so it follows what the game was told, not what
 * the hand does.
 */
#include "engine/platform/TouchTracker.h"

#include <algorithm>

namespace Engine {

void TouchTracker::Press(std::int64_t fingerId, Vec2 position) {
    _changes.push_back({fingerId, Kind::Press, position});
}

void TouchTracker::Move(std::int64_t fingerId, Vec2 position) {
    _changes.push_back({fingerId, Kind::Move, position});
}

void TouchTracker::Release(std::int64_t fingerId, Vec2 position) {
    _changes.push_back({fingerId, Kind::Release, position});
}

void TouchTracker::CancelAll() {
    // What nobody has heard of yet needs no cancelling.
    _changes.clear();
    // The fingers stay in `_held` until Apply has told of the cancelling, so calling this twice
    // queues no doubles.
    for (const Finger& finger : _held) _changes.push_back({finger.id, Kind::Cancel, finger.position});
}

void TouchTracker::TakeFrame(std::vector<Touch>& touches) {
    // Entries that were in the list before are not this frame's and must not be matched.
    const std::size_t firstTouch = touches.size();
    // What a finger cannot show in this frame any more stays for the next one.
    std::erase_if(_changes, [&](const Change& change) { return Apply(change, touches, firstTouch); });
    for (const Finger& finger : _held) {
        const auto isHis = [&](const Touch& touch) { return touch.fingerId == finger.id; };
        if (std::none_of(touches.begin() + firstTouch, touches.end(), isHis)) {
            touches.push_back({finger.id, TouchPhase::Stationary, finger.position});
        }
    }
}

// Returns false when the change has to wait for the next frame.
bool TouchTracker::Apply(const Change& change, std::vector<Touch>& touches, std::size_t firstTouch) {
    const auto isHis = [&](const auto& entry) { return entry.fingerId == change.fingerId; };
    const auto touch = std::find_if(touches.begin() + firstTouch, touches.end(), isHis);
    // Began, Ended and Canceled are final for the frame; only Moved may be overwritten. With
    // press, move and release in one frame, Began is told now and the other two wait. In the next
    // frame Moved is replaced by Ended. Once one change waits, the finger's later ones wait too,
    // which keeps their order.
    if (touch != touches.end() && touch->phase != TouchPhase::Moved) return false;

    const auto finger =
        std::find_if(_held.begin(), _held.end(), [&](const Finger& f) { return f.id == change.fingerId; });
    const bool isHeld = finger != _held.end();
    if (isHeld == (change.kind == Kind::Press)) return true;  // a move without a press, or a second press

    TouchPhase phase = TouchPhase::Moved;
    switch (change.kind) {
        case Kind::Press:
            phase = TouchPhase::Began;
            // Adding or erasing makes `finger` invalid, so it is not used after the switch.
            _held.push_back({change.fingerId, change.position});
            break;
        case Kind::Move:
            // Makes no entry, so TakeFrame reports the finger as Stationary.
            if (finger->position == change.position) return true;
            finger->position = change.position;
            break;
        case Kind::Release:
            phase = TouchPhase::Ended;
            _held.erase(finger);
            break;
        case Kind::Cancel:
            phase = TouchPhase::Canceled;
            _held.erase(finger);
            break;
    }
    if (touch == touches.end()) {
        touches.push_back({change.fingerId, phase, change.position});
    } else {
        *touch = {change.fingerId, phase, change.position};
    }
    return true;
}

}  // namespace Engine
