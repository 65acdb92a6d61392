#pragma once

#include <cstdint>
#include <vector>

#include "engine/platform/PlatformEvents.h"

namespace Engine {

// Turns presses, moves and releases, as they trickle in, into one entry a finger and frame: Began first,
// Moved or Stationary while it is held, Ended last. A tap shorter than a frame is spread over two frames, so
// nobody misses it. Fed by the window, or by a test in its place.
class TouchTracker final {
public:
    void Press(std::int64_t fingerId, Vec2 position);
    void Move(std::int64_t fingerId, Vec2 position);
    void Release(std::int64_t fingerId, Vec2 position);
    // The system took every finger away, for instance because the game went to the background.
    void CancelAll();

    // Whether something is left for the next frame.
    bool IsWaiting() const { return !_changes.empty(); }

    // Appends this frame's touches.
    void TakeFrame(std::vector<Touch>& touches);

private:
    enum class Kind { Press, Move, Release, Cancel };
    struct Change {
        std::int64_t fingerId;
        Kind kind;
        Vec2 position;
    };
    struct Finger {
        std::int64_t id;
        Vec2 position;
    };
    bool Apply(const Change& change, std::vector<Touch>& touches, std::size_t firstTouch);

    std::vector<Finger> _held;
    std::vector<Change> _changes;
};

}  // namespace Engine
