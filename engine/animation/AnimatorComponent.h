#pragma once

#include <memory>

#include "engine/animation/Animator.h"
#include "engine/fields/Asset.h"
#include "engine/scene/Component.h"

namespace Engine {

class Clock;

// A state machine for the skeleton on the same object, which it takes over from the skeleton's own settings.
// While the skeleton is hidden its time runs on, so that the views of one figure stay in step; its events are
// held back.
class AnimatorComponent final : public Component {
public:
    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

    // Null without a skeleton or a state machine beside it.
    Animator* GetAnimator() { return _animator.get(); }
    bool IsInitialized() const { return _animator != nullptr; }

private:
    const Clock* _clock = nullptr;
    Component* _skeleton = nullptr;
    SkeletonAnimation* _animation = nullptr;
    Asset<AnimatorData> _states;
    float _speed = 1;
    std::unique_ptr<Animator> _animator;
};

}  // namespace Engine
