/*
 * Plays a short parting motion on a throwaway copy of a picture once the object's interaction has
 * finished. The signal handler picks one of four motions by `_motion`; each gets its copy from
 * `MakeCopy`, queues a sequence of tweens on it and destroys it in the last step. The original
 * picture is only read, so it may be hidden or replaced while the copy still moves.
 */
#include "game/mapobjects/animation/Farewell.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

using Engine::Ease;

BRENNVALE_COMPONENT(Farewell, Engine::Component);

void Farewell::Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
                         const Engine::Clock& clock) {
    _tweens = &tweens;
    _clock = &clock;
    signalBus.Subscribe<InteractionFinishedSignal>(this, &Farewell::OnInteractionFinished);
}

void Farewell::Fields(Engine::FieldVisitor& visit) {
    visit("Motion", _motion)("sprite", _sprite);
}

void Farewell::OnDisable() {
    // Kept for `OnInteractionFinished`, which has to tell a picture hidden just now from one
    // hidden long ago.
    _disabledAt = _clock->Time();
}

// Some objects change their picture before they say so, others after.
void Farewell::OnInteractionFinished() {
    // A picture that is already inactive still gets its farewell if it was disabled at this very
    // clock time, as happens when the object swaps pictures before it signals. One that was hidden
    // earlier isn't the picture the player saw last, and stays silent.
    if (!GetObject().IsActive() && _disabledAt != _clock->Time()) return;
    switch (_motion) {
        case EMotion::Fall:
            return Fall();
        case EMotion::Split:
            return Split();
        case EMotion::Wither:
            return Wither();
        case EMotion::Topple:
            return Topple();
    }
}

Engine::SpriteRenderer& Farewell::MakeCopy(float size) {
    auto& world = GetObject().GetWorld();
    // The copy has no parent, so hiding the original or what stands above it leaves the copy
    // visible. That is also why the original's `Scale()` can be set as the copy's local scale
    // below.
    auto& copy = world.CreateObject("Farewell", nullptr, GetObject().GetScene());
    copy.GetTransform().SetPosition(GetTransform().Position());
    copy.GetTransform().SetLocalScale(GetTransform().Scale() * size);
    auto& picture = copy.Add<Engine::SpriteRenderer>();
    // In front of what comes after it.
    picture.SetOrder(1);
    if (auto* own = GetObject().Find<Engine::SpriteRenderer>()) {
        picture.SetSprite(own->GetSprite());
        picture.SetColor(own->GetColor());
        picture.SetLayer(own->GetLayer());
    } else {
        // Without a sprite renderer there is no colour or layer to take over either, so the copy
        // keeps the renderer's own defaults for these.
        picture.SetSprite(_sprite.Share());
    }
    return picture;
}

// To the side of the marker, away from whoever felled it.
void Farewell::Fall() {
    auto& copy = MakeCopy(1);
    auto& tree = copy.GetTransform();
    auto* controller = GetObject().FindInParents<StateController>();
    // With no controller above the picture the marker counts as not being to the left, and `side`
    // is -1.
    const bool isToTheLeft = controller && controller->GetTaskMarkerPosition().x < tree.Position().x;
    const float side = isToTheLeft ? 1 : -1;
    // The token is the copy's and not this component's, since the original may go away while the
    // copy is still moving.
    Engine::Sequence fall(copy.GetLifetime().GetToken());
    // Overshoots and settles: 84 and then -6 leave the copy turned by 78 from where it began, in
    // the direction of `side`.
    fall.Append(RotateBy(tree, 84 * side, 0.55).Ease(Ease::InQuad))
        .Append(RotateBy(tree, -6 * side, 0.1))
        .Append(FadeTo(copy, 0, 0.35))
        .AppendCallback([&object = copy.GetObject()] { object.Destroy(); });
    _tweens->Play(fall);
}

void Farewell::Split() {
    for (const float side : {-1.0f, 1.0f}) {
        auto& copy = MakeCopy(0.62f);
        auto& half = copy.GetTransform();
        // Each half starts 0.3 to its side and 0.1 up, then lands 0.55 further out and 0.1 lower:
        // 0.85 from the middle, at the original height.
        const auto start = half.Position() + Engine::Vec3(0.3f * side, 0.1f, 0);
        half.SetPosition(start);
        Engine::Sequence roll(copy.GetLifetime().GetToken());
        roll.Append(JumpTo(half, start + Engine::Vec3(0.55f * side, -0.1f, 0), 0.35, 1, 0.4))
            .Join(RotateBy(half, -50 * side, 0.4))
            .Append(FadeTo(copy, 0, 0.3))
            .AppendCallback([&object = copy.GetObject()] { object.Destroy(); });
        _tweens->Play(roll);
    }
}

void Farewell::Wither() {
    auto& copy = MakeCopy(1);
    auto& plant = copy.GetTransform();
    constexpr Engine::Color dry{0.72f, 0.55f, 0.4f, 0.9f};
    Engine::Sequence wither(copy.GetLifetime().GetToken());
    // Both scales are worked out here, before anything plays, so each is relative to the starting
    // size: a height of 1 goes to 0.75 and then to 0.08, not to 0.75 * 0.08. Joined tweens run
    // beside the one appended before them, which makes two stages of 0.3 and 0.35.
    wither.Append(ColorTo(copy, dry, 0.3))
        .Join(ScaleTo(plant, plant.LocalScale() * Engine::Vec2(1.08f, 0.75f), 0.3))
        .Append(ScaleTo(plant, plant.LocalScale() * Engine::Vec2(1.15f, 0.08f), 0.35).Ease(Ease::InQuad))
        .Join(FadeTo(copy, 0, 0.35))
        .AppendCallback([&object = copy.GetObject()] { object.Destroy(); });
    _tweens->Play(wither);
}

// Backwards, so that it ends flat on the ground, and springs up once.
void Farewell::Topple() {
    auto& copy = MakeCopy(1);
    auto& fence = copy.GetTransform();
    // Captures the size before the first tween changes it, so the heights are fractions of the
    // full one: 1, 0.12, 0.3 and 0.12 again.
    const auto tilted = [size = fence.LocalScale()](float height) { return size * Engine::Vec2(1, height); };
    Engine::Sequence topple(copy.GetLifetime().GetToken());
    topple.Append(ScaleTo(fence, tilted(0.12f), 0.4).Ease(Ease::InQuad))
        .Append(ScaleTo(fence, tilted(0.3f), 0.1))
        .Append(ScaleTo(fence, tilted(0.12f), 0.12).Ease(Ease::InQuad))
        .Append(FadeTo(copy, 0, 0.35))
        .AppendCallback([&object = copy.GetObject()] { object.Destroy(); });
    _tweens->Play(topple);
}

}  // namespace Game::MapObjects
