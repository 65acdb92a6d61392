#pragma once

#include <memory>

#include "engine/animation/Animator.h"
#include "engine/fields/Asset.h"
#include "engine/scene/Component.h"

namespace Engine {

// A state machine for the skeleton on the same object, which it takes over from the skeleton's own settings.
class AnimatorComponent final : public Component {
public:
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

    // Null without a skeleton or a state machine beside it.
    Animator* GetAnimator() { return _animator.get(); }
    bool IsInitialized() const { return _animator != nullptr; }

private:
    Asset<AnimatorData> _states;
    float _speed = 1;
    std::unique_ptr<Animator> _animator;
};

}  // namespace Engine
