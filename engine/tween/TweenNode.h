#pragma once

#include <algorithm>
#include <functional>
#include <random>

#include "engine/tween/Tween.h"

namespace Engine {

// Frame times are rounded sums: what lasts 0.3 s ends with frame 18 of 1/60 s, not with the one after.
inline constexpr double tweenSlack = 1e-5;

// One move of a running tween and of all its steps along the time line. A callback on the way may end the
// tween, complete it or play it anew; then the rest of the move no longer counts.
class TweenWalk final {
public:
    TweenWalk(const unsigned& control, std::mt19937& random, bool callsBack)
        : random(random), callsBack(callsBack), _control(control), _begun(control) {}
    bool IsOvertaken() const { return _control != _begun; }

    std::mt19937& random;
    const bool callsBack;

private:
    const unsigned& _control;
    const unsigned _begun;
};

// The tween itself, behind its handles: settings, place in time, rounds. What it shows at a given part of one
// round is up to the kinds of tweens below it.
class TweenNode {
public:
    explicit TweenNode(TweenTarget target) : target(std::move(target)) {}
    TweenNode(const TweenNode&) = delete;
    TweenNode& operator=(const TweenNode&) = delete;
    virtual ~TweenNode() = default;

    bool IsRunning() const { return running && target.life.IsAlive(); }
    // Whether it has completed, as a step of a sequence or by itself.
    bool IsOver() const { return _completed; }
    double Duration() const;
    virtual bool WorksOn(const void* object) const { return target.object == object; }

    // Goes to a time, forwards or back, and calls back for what lies between.
    void MoveTo(double newTime, const TweenWalk& walk);
    // Goes back to before the beginning, silently: the start values are shown again.
    void Rewind(const TweenWalk& walk);
    // Forgets progress and start values, without showing anything.
    virtual void Reset();
    // Whoever intervenes from outside overtakes the walk that may be under way.
    void Stop();
    void Complete(bool callsBack);
    void Kill();

    virtual void GiveStart(const TweenValue&) {}
    virtual void ShowGivenStart() {}

    const TweenTarget target;
    Ease ease = Ease::OutQuad;
    double delay = 0;
    int loops = 1;
    LoopKind loopKind = LoopKind::Restart;
    std::function<void()> onUpdate;
    std::function<void()> onComplete;
    std::function<void()> onKill;

    // Kept by the runner.
    bool running = false;
    bool paused = false;
    bool listed = false;
    double time = 0;
    unsigned control = 0;
    std::mt19937* random = nullptr;

protected:
    virtual double RoundDuration() const = 0;
    // Reads what the tween starts from.
    virtual void Begin(const TweenWalk& walk) = 0;
    virtual void Show(double progress, const TweenWalk& walk) = 0;
    virtual void ShowStart(const TweenWalk& walk) = 0;

private:
    void ShowRound(double position, const TweenWalk& walk);
    void MoveToRound(int round, const TweenWalk& walk);

    int _round = 0;
    bool _begun = false;
    bool _completed = false;
};

}  // namespace Engine
