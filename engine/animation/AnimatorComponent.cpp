#include "engine/animation/AnimatorComponent.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"

namespace Engine {

BRENNVALE_COMPONENT(AnimatorComponent, Component);

void AnimatorComponent::Fields(FieldVisitor& visit) {
    visit("states", _states)("speed", _speed);
}

void AnimatorComponent::Awake() {
    auto* player = GetObject().Find<SkeletonPlayer>();
    _animation = player ? player->GetAnimation() : nullptr;
    if (!_animation || !_states) return;
    _skeleton = dynamic_cast<Component*>(player);
    _animator = std::make_unique<Animator>(_states.Share(), *_animation);
    _animator->SetSpeed(_speed);
}

void AnimatorComponent::Update() {
    if (!_animator) return;
    _animator->Update();
    if (!_skeleton->IsEnabled()) _animation->UpdateUnseen(_clock->DeltaTime());
}

}  // namespace Engine
