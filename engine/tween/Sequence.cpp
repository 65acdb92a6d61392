/*
 * Plays tweens and callbacks as steps on one time line. The methods of Sequence only fill a
 * SequenceNode, which keeps the steps sorted by start and knows the whole length. When played,
 * Show turns progress into a position in seconds and walks the steps forwards or backwards,
 * handing each tween its own local time. A step remembers whether it was reached, so that a
 * callback runs when it is crossed and not on every frame.
 */
#include "engine/tween/Sequence.h"

#include <algorithm>

#include "engine/tween/TweenNode.h"

namespace Engine {

class SequenceNode final : public TweenNode {
public:
    explicit SequenceNode(Lifetime::Token owner) : TweenNode({nullptr, std::move(owner)}) {
        // Progress has to run evenly, or the steps' own seconds would be stretched.
        ease = Ease::Linear;
    }

    double Length() const { return _length; }
    double LastStart() const { return _lastStart; }

    void Add(double start, std::shared_ptr<TweenNode> tween, std::function<void()> callback) {
        start = std::max(start, 0.0);
        // The duration is taken now, so delay and loops have to be set before the tween is added.
        Extend(start + (tween ? tween->Duration() : 0));
        _lastStart = start;
        // Steps with equal starts stay in the order in which they were added.
        const auto after = std::upper_bound(_steps.begin(), _steps.end(), start,
                                            [](double time, const Step& step) { return time < step.start; });
        _steps.insert(after, Step{start, std::move(tween), std::move(callback)});
    }
    void Extend(double length) { _length = std::max(_length, length); }

    bool WorksOn(const void* object) const override {
        // A step that is over still counts if the sequence loops, since the next round plays it
        // again.
        return std::any_of(_steps.begin(), _steps.end(), [&](const Step& step) {
            return step.tween && step.tween->target.life.IsAlive() && step.tween->WorksOn(object) &&
                   (loops != 1 || !step.tween->IsOver());
        });
    }

    void Reset() override {
        TweenNode::Reset();
        _position = 0;
        for (Step& step : _steps) {
            step.reached = false;
            if (step.tween) step.tween->Reset();
        }
    }

private:
    struct Step {
        double start;
        std::shared_ptr<TweenNode> tween;
        std::function<void()> callback;
        bool reached = false;
    };

    double RoundDuration() const override { return _length; }
    void Begin(const TweenWalk&) override {}

    void Show(double progress, const TweenWalk& walk) override {
        // The clamp is for eases that leave 0..1, should the sequence be given one.
        const double position = std::clamp(progress, 0.0, 1.0) * _length;
        // Standing still counts as forwards, so a step at 0 is reached when 0 is first shown.
        const bool forwards = position >= _position;
        _position = position;
        forwards ? GoForwards(walk) : GoBack(walk);
    }

    void GoForwards(const TweenWalk& walk) {
        const double position = _position;
        for (Step& step : _steps) {
            if (step.start > position + tweenSlack || walk.IsOvertaken()) return;
            const bool isNew = !std::exchange(step.reached, true);
            if (step.tween) {
                // The slack can let a step in just before its start, hence the lower bound of 0.
                step.tween->MoveTo(std::max(position - step.start, 0.0), walk);
            } else if (isNew && walk.callsBack) {
                step.callback();
            }
        }
    }

    // Goes from the last step to the first, so that where two steps change one value, the earlier
    // has the final word.
    void GoBack(const TweenWalk& walk) {
        const double position = _position;
        for (auto step = _steps.rbegin(); step != _steps.rend() && !walk.IsOvertaken(); ++step) {
            if (!step->reached) continue;
            // A callback at 1 runs again on the way from 1.5 to 0.8 and is then ready for the way
            // forwards.
            const bool isLeft = step->start >= position - tweenSlack;
            step->reached = !isLeft;
            if (step->tween) {
                isLeft ? step->tween->Rewind(walk) : step->tween->MoveTo(position - step->start, walk);
            } else if (isLeft && walk.callsBack) {
                step->callback();
            }
        }
    }

    // Also rewinds steps that were not reached, and runs none of the steps' callbacks.
    void ShowStart(const TweenWalk& walk) override {
        _position = 0;
        for (auto step = _steps.rbegin(); step != _steps.rend() && !walk.IsOvertaken(); ++step) {
            step->reached = false;
            if (step->tween) step->tween->Rewind(walk);
        }
    }

    std::vector<Step> _steps;
    double _length = 0;
    double _lastStart = 0;
    double _position = 0;
};

Sequence::Sequence(Lifetime::Token owner) : Tween(std::make_shared<SequenceNode>(std::move(owner))) {}

SequenceNode& Sequence::Node() {
    return static_cast<SequenceNode&>(*_node);
}

Sequence& Sequence::Append(const Tween& tween) {
    return Insert(Node().Length(), tween);
}

Sequence& Sequence::AppendInterval(double seconds) {
    Node().Extend(Node().Length() + seconds);
    return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> callback) {
    return InsertCallback(Node().Length(), std::move(callback));
}

Sequence& Sequence::Join(const Tween& tween) {
    return Insert(Node().LastStart(), tween);
}

Sequence& Sequence::Insert(double time, const Tween& tween) {
    // It may have been played by itself before.
    tween._node->Stop();
    tween._node->Reset();
    // Before Add, which counts the duration into the length.
    if (tween._node->loops == endless) tween._node->loops = 1;
    Node().Add(time, tween._node, nullptr);
    return *this;
}

Sequence& Sequence::InsertCallback(double time, std::function<void()> callback) {
    Node().Add(time, nullptr, std::move(callback));
    return *this;
}

}  // namespace Engine
