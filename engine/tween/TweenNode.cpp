/*
 * Moves one tween along its time line: MoveTo turns a time into a round and a position in it,
 * catches up the rounds between and hands the eased progress to Show. Callbacks may intervene in
 * the same tween: Stop raises `control`, and a walk that finds it changed gives up the rest of its
 * move.
 */
#include "engine/tween/TweenNode.h"

#include <algorithm>
#include <limits>

namespace Engine {
namespace {

// The callback may give the tween another one while it runs.
void Call(std::function<void()> callback) {
    if (callback) callback();
}

}  // namespace

double TweenNode::Duration() const {
    return loops == Tween::endless ? std::numeric_limits<double>::infinity()
                                   : delay + RoundDuration() * loops;
}

void TweenNode::MoveTo(double newTime, const TweenWalk& walk) {
    if (!target.life.IsAlive()) return;
    const bool atEnd = newTime >= Duration() - tweenSlack;
    if (atEnd && _completed) return;
    time = newTime;

    const double played = newTime - delay;
    if (played < -tweenSlack) return Rewind(walk);
    if (!_begun) {
        _begun = true;
        Begin(walk);
    }

    const double length = RoundDuration();
    int round = _round;
    double position = length;
    if (atEnd) {
        round = loops - 1;
    } else if (length > tweenSlack) {
        // With a length of 0.5, a played time of 1.2 gives round 2 and position 0.2. The slack
        // takes 0.499995 as round 1 already, and the clamp turns its position of -0.000005 into 0.
        round = static_cast<int>((played + tweenSlack) / length);
        position = std::clamp(played - round * length, 0.0, length);
    } else {
        // Endless rounds without length: one a frame.
        ++round;
    }

    MoveToRound(round, walk);
    if (walk.IsOvertaken()) return;
    ShowRound(position, walk);
    if (walk.IsOvertaken()) return;
    if (walk.callsBack && onUpdate) {
        onUpdate();
        if (walk.IsOvertaken()) return;
    }

    _completed = atEnd;
    if (!atEnd) return;
    // Has to come before the callback: one that plays this tween anew sets `running` again, and
    // that must last.
    running = false;
    if (walk.callsBack) Call(onComplete);
}

// Shows the edge of each round it leaves, so that a long frame skips no end value; on the way back
// that edge is the round's start.
void TweenNode::MoveToRound(int round, const TweenWalk& walk) {
    while (_round < round && !walk.IsOvertaken()) {
        ShowRound(RoundDuration(), walk);
        if (walk.IsOvertaken()) return;
        ++_round;
        if (loopKind == LoopKind::Restart) ShowStart(walk);
    }
    while (_round > round && !walk.IsOvertaken()) {
        ShowRound(0, walk);
        --_round;
    }
}

void TweenNode::ShowRound(double position, const TweenWalk& walk) {
    const double length = RoundDuration();
    double progress = length > tweenSlack ? position / length : 1;
    if (loopKind == LoopKind::Yoyo && _round % 2 == 1) progress = 1 - progress;
    Show(ApplyEase(ease, progress), walk);
}

void TweenNode::Rewind(const TweenWalk& walk) {
    if (!_begun || !target.life.IsAlive()) return;
    _round = 0;
    _completed = false;
    ShowStart(walk);
}

void TweenNode::Reset() {
    time = 0;
    _round = 0;
    _begun = false;
    _completed = false;
}

void TweenNode::Stop() {
    ++control;
    running = false;
}

void TweenNode::Complete(bool callsBack) {
    if (!IsRunning()) return;
    Stop();
    const int givenLoops = loops;
    // Endless rounds have no end to go to, so the one under way counts as the last; the given
    // number comes back below.
    if (loops == Tween::endless) loops = _round + 1;
    MoveTo(Duration(), TweenWalk(control, *random, callsBack));
    loops = givenLoops;
}

void TweenNode::Kill() {
    if (!IsRunning()) return;
    Stop();
    Call(onKill);
}

}  // namespace Engine
