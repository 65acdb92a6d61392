/*
 * Runs a state machine over one skeleton: an Update takes at most one transition, the first in the
 * list that holds, and otherwise keeps the animation in line with the state's chooser parameter.
 * The constructor, Play and Update start animations through StartAnimation, which sets the
 * starting time and applies the speed. Parameters of every kind are floats in `_values`, at the
 * same index as in the shared data.
 */
#include "engine/animation/Animator.h"

#include <cmath>

#include "engine/animation/SkeletonAnimation.h"

namespace Engine {

// The vector is sized from `_data` because `data` has been moved from by then. State 0 starts at
// once, so the data needs at least one state.
Animator::Animator(std::shared_ptr<const AnimatorData> data, SkeletonAnimation& skeleton, float phase)
    : _data(std::move(data)), _skeleton(skeleton), _values(_data->parameters.size()), _phase(phase) {
    StartAnimation(0, 0);
}

void Animator::SetFloat(std::string_view name, float value) {
    const int parameter = _data->FindParameter(name);
    if (parameter != AnimatorData::none) _values[parameter] = value;
}

void Animator::SetSpeed(float speed) {
    _speed = speed;
    ApplySpeed();
}

bool Animator::Play(std::string_view state, float part) {
    const int found = _data->FindState(state);
    if (found == AnimatorData::none) return false;
    _state = found;
    StartAnimation(0, part);
    return true;
}

void Animator::Update() {
    if (_speed == 0) return;
    for (const AnimatorData::Transition& transition : _data->transitions) {
        if (!Holds(transition)) continue;
        UseTriggers(transition);
        _state = transition.to;
        StartAnimation(transition.blend, 0);
        return;
    }
    // Nothing plays, for instance after a Clear from outside, so the state's animation starts
    // again. One known to be missing is not asked for again, which would log a warning every
    // frame.
    if (!_skeleton.Current()) {
        if (!_isMissing) StartAnimation(0, 0);
        return;
    }
    if (ChosenAnimation() == _animation) return;

    // The new one takes up the step of the old one, so that a walk stays in rhythm.
    constexpr float shortBlend = 0.1f;
    const std::shared_ptr<TrackEntry>& entry = _skeleton.Current();
    const bool isInStep = _data->states[_state].loop && entry->Duration() > 0;
    StartAnimation(shortBlend,
                   isInStep ? (entry->AnimationTime() - entry->AnimationStart()) / entry->Duration() : 0);
}

int Animator::ChosenAnimation() const {
    const AnimatorData::State& state = _data->states[_state];
    if (state.chooser == AnimatorData::none) return 0;
    // 1.4 chooses animation 1 and 1.6 animation 2; a value outside the list, or NaN, falls back to
    // animation 0.
    const float chosen = std::round(_values[state.chooser]);
    return chosen >= 0 && chosen < static_cast<float>(state.animations.size()) ? static_cast<int>(chosen) : 0;
}

void Animator::StartAnimation(float blend, float part) {
    const AnimatorData::State& state = _data->states[_state];
    _animation = ChosenAnimation();
    const std::shared_ptr<TrackEntry> entry = _skeleton.Set(state.animations[_animation], state.loop, blend);
    _isMissing = !entry;
    if (!entry) return;
    // From part 0 and phase 0.7 this start is at 0.7, and the phase for the next one becomes 1.318
    // - 1 = 0.318.
    if (state.startsAnywhere) {
        part = std::fmod(part + _phase, 1.0f);
        // The golden section spreads the following starts evenly.
        _phase = std::fmod(_phase + 0.618f, 1.0f);
    }
    entry->SetTrackTime(part * entry->Duration());
    ApplySpeed();
    _skeleton.Refresh();
}

void Animator::ApplySpeed() {
    if (const auto& entry = _skeleton.Current()) entry->SetTimeScale(_speed * _data->states[_state].speed);
}

bool Animator::Holds(const AnimatorData::Condition& condition) const {
    using enum AnimatorData::Condition::Test;
    switch (condition.test) {
        case Done:
            return !_skeleton.Current() || _skeleton.Current()->IsComplete();
        case IsSet:
            return _values[condition.parameter] != 0;
        case IsNotSet:
            return _values[condition.parameter] == 0;
        case Above:
            return _values[condition.parameter] > condition.value;
        case Below:
            return _values[condition.parameter] < condition.value;
    }
    return false;
}

bool Animator::Holds(const AnimatorData::Transition& transition) const {
    // A transition into the present state never holds; otherwise one from any state would restart
    // its target each frame while its conditions stay true.
    const bool isFromHere = transition.from == _state || transition.from == AnimatorData::none;
    return isFromHere && transition.to != _state &&
           std::all_of(transition.conditions.begin(), transition.conditions.end(),
                       [&](const AnimatorData::Condition& condition) { return Holds(condition); });
}

void Animator::UseTriggers(const AnimatorData::Transition& transition) {
    for (const AnimatorData::Condition& condition : transition.conditions) {
        // Done has no parameter, and its index of -1 must not reach the vectors.
        if (condition.parameter == AnimatorData::none) continue;
        if (_data->parameters[condition.parameter].kind == AnimatorData::Kind::Trigger) {
            _values[condition.parameter] = 0;
        }
    }
}

}  // namespace Engine
