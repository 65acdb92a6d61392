#include "engine/animation/AnimatorComponent.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(AnimatorComponent, Component);

void AnimatorComponent::Fields(FieldVisitor& visit) {
    visit("states", _states)("speed", _speed);
}

void AnimatorComponent::Awake() {
    auto* player = GetObject().Find<SkeletonPlayer>();
    SkeletonAnimation* animation = player ? player->GetAnimation() : nullptr;
    if (!animation || !_states) return;
    _animator = std::make_unique<Animator>(_states.Share(), *animation);
    _animator->SetSpeed(_speed);
}

void AnimatorComponent::Update() {
    if (_animator) _animator->Update();
}

}  // namespace Engine
