#pragma once

#include "engine/tween/Tween.h"

namespace Engine {

class SequenceNode;

// Several tweens, pauses and callbacks on one time line, played, paused and ended as one tween:
//
//     Sequence pop(GetLifetime().GetToken());
//     pop.Append(ScaleTo(icon, 1.2f, 0.1f)).AppendCallback([this] { Light(); });
//     tweens.Play(pop);
//
// It belongs to its owner and is dropped with it; a step whose own target is gone is passed over. It is found
// by the target of each step that is not over yet. A step cannot be endless and runs once instead; the
// sequence as a whole can.
class Sequence final : public Tween {
public:
    explicit Sequence(Lifetime::Token owner);

    // After the whole length so far, inserted steps included.
    Sequence& Append(const Tween& tween);
    Sequence& AppendInterval(double seconds);
    Sequence& AppendCallback(std::function<void()> callback);
    // Together with the step added last.
    Sequence& Join(const Tween& tween);
    // At a time of its own, in seconds from the start.
    Sequence& Insert(double time, const Tween& tween);
    Sequence& InsertCallback(double time, std::function<void()> callback);

private:
    SequenceNode& Node();
};

}  // namespace Engine
