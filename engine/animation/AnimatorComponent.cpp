/*
 * Builds an Animator for the skeleton beside it in Awake and drives it each frame. Without a
 * skeleton or a state machine no Animator is made, and Update does nothing.
 */
#include "engine/animation/AnimatorComponent.h"

#include <cmath>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"

namespace Engine {

BRENNVALE_COMPONENT(AnimatorComponent, Component);

void AnimatorComponent::Fields(FieldVisitor& visit) {
    visit("states", _states)("speed", _speed);
}

// Neighbours differ, and the same scene always looks the same.
static float PhaseOf(const Object& object) {
    // Adds up the local places of the object and its parents: a lone object at (1, 2) gives 0.37 +
    // 1.46 = 1.83, so phase 0.83. The absolute value keeps the phase from being negative.
    float sum = 0;
    for (const Object* part = &object; part; part = part->Parent()) {
        const Vec3& place = part->GetTransform().LocalPosition();
        sum += place.x * 0.37f + place.y * 0.73f;
    }
    return std::fmod(std::abs(sum), 1.0f);
}

void AnimatorComponent::Awake() {
    auto* player = GetObject().Find<SkeletonPlayer>();
    _animation = player ? player->GetAnimation() : nullptr;
    if (!_animation || !_states) return;
    _skeleton = dynamic_cast<Component*>(player);
    _animator = std::make_unique<Animator>(_states.Share(), *_animation, PhaseOf(GetObject()));
    _animator->SetSpeed(_speed);
}

void AnimatorComponent::Update() {
    if (!_animator) return;
    _animator->Update();
    // Comes after the animator, so that time passes in the animation just chosen.
    if (!_skeleton->IsEnabled()) _animation->UpdateUnseen(_clock->DeltaTime());
}

}  // namespace Engine
