#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorData.h"

namespace Engine {

class SkeletonAnimation;

// Chooses the animation of one skeleton from parameters: the game says "speed is 1", the state machine makes
// the character walk. Updated once a frame before the skeleton, which must outlive it. At speed 0 everything
// stands still, and a trigger set meanwhile works once it runs again.
class Animator final {
public:
    // States that start anywhere begin at `phase`, from 0 to 1, and each time elsewhere.
    Animator(std::shared_ptr<const AnimatorData> data, SkeletonAnimation& skeleton, float phase = 0);
    Animator(const Animator&) = delete;
    Animator& operator=(const Animator&) = delete;

    bool HasParameter(std::string_view name) const {
        return _data->FindParameter(name) != AnimatorData::none;
    }
    // Setting a parameter that does not exist does nothing.
    void SetFloat(std::string_view name, float value);
    void SetBool(std::string_view name, bool value) { SetFloat(name, value ? 1.0f : 0.0f); }
    // Stays set until a transition uses it.
    void SetTrigger(std::string_view name) { SetFloat(name, 1); }

    float Speed() const { return _speed; }
    void SetSpeed(float speed);

    const std::string& CurrentState() const { return _data->states[_state].name; }
    // Goes to the state at once, `part` (0..1) into its animation. False when there is no such state.
    bool Play(std::string_view state, float part = 0);

    void Update();

private:
    void StartAnimation(float blend, float part);
    int ChosenAnimation() const;
    void ApplySpeed();
    bool Holds(const AnimatorData::Condition& condition) const;
    bool Holds(const AnimatorData::Transition& transition) const;
    void UseTriggers(const AnimatorData::Transition& transition);

    std::shared_ptr<const AnimatorData> _data;
    SkeletonAnimation& _skeleton;
    std::vector<float> _values;
    int _state = 0;
    int _animation = 0;
    // The skeleton lacks the state's animation; said once.
    bool _isMissing = false;
    float _speed = 1;
    float _phase;
};

}  // namespace Engine
