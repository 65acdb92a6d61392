/*
 * Sets buttons in endless motion: one component scales and turns its own transform, the other
 * fades an image. The fields give the targets and the injected runner plays the tweens, so
 * `Construct` and the fields have to come before `Start`.
 */
#include "game/windows/ButtonAnimations.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {

using Engine::LoopKind;
using Engine::Tween;

BRENNVALE_COMPONENT(ButtonAttentionAnimationComponent, Engine::Component);
BRENNVALE_COMPONENT(ButtonShineAnimationComponent, Engine::Component);

void ButtonAttentionAnimationComponent::Fields(Engine::FieldVisitor& visit) {
    visit("ScaleMax", _scaleMax)("RotateFinal", _rotateFinal);
}

void ButtonAttentionAnimationComponent::Start() {
    auto& transform = GetTransform();
    // Yoyo runs the tween back the way it came: the scale goes to 1.05 by default, then returns to
    // where it began.
    _tweens->Play(Engine::ScaleTo(transform, _scaleMax, 1).Loops(Tween::endless, LoopKind::Yoyo));
    _tweens->Play(Engine::RotateTo(transform, _rotateFinal, 1).Loops(Tween::endless, LoopKind::Yoyo));
}

void ButtonShineAnimationComponent::Fields(Engine::FieldVisitor& visit) {
    visit("Shine", _shine);
}

void ButtonShineAnimationComponent::Start() {
    // Without a link the object's own image is dereferenced at once, so one of the two must exist.
    auto& shine = _shine ? *_shine : *GetObject().Find<Engine::UiImage>();
    Engine::Sequence round(GetLifetime().GetToken());
    round.Append(Engine::FadeTo(shine, 0.5f, 0.75))
        .Append(Engine::FadeTo(shine, 1, 0.75))
        .Loops(Tween::endless);
    _tweens->Play(round);
}

}  // namespace Game::UI
