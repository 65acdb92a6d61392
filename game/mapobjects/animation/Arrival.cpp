/*
 * Drops a picture into place and squashes it once when it is enabled during gameplay. `OnEnable`
 * reads the resting position and size, lifts the picture and plays a sequence that ends at both.
 * `OnDisable` completes the tweens, so that the next `OnEnable` doesn't take a half-finished pose
 * for the resting one.
 */
#include "game/mapobjects/animation/Arrival.h"

#include "engine/scene/Object.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/GameManager.h"

namespace Game::MapObjects {

using Engine::Ease;
using Engine::Vec2;

BRENNVALE_COMPONENT(Arrival, Engine::Component);

void Arrival::Construct(Engine::TweenRunner& tweens, const Managers::GameManager::GameManager& gameManager) {
    _tweens = &tweens;
    _gameManager = &gameManager;
}

void Arrival::OnEnable() {
    if (_gameManager->GetCurrentState() != Managers::GameManager::GameState::Gameplay) return;
    auto& picture = GetTransform();
    const auto home = picture.LocalPosition();
    const auto size = picture.LocalScale();
    picture.SetLocalPosition(home + Engine::Vec3(0, 0.9f, 0));
    Engine::Sequence drop(GetLifetime().GetToken());
    // The squash factors all apply to the resting size, not to the step before: a height of 1 goes
    // to 0.82, 1.08 and back to 1.
    drop.Append(MoveLocalTo(picture, home, 0.2).Ease(Ease::InQuad))
        .Append(ScaleTo(picture, size * Vec2(1.14f, 0.82f), 0.08))
        .Append(ScaleTo(picture, size * Vec2(0.95f, 1.08f), 0.12))
        .Append(ScaleTo(picture, size, 0.12));
    _tweens->Play(drop);
}

// Back in its place, whenever it is shown again.
void Arrival::OnDisable() {
    _tweens->CompleteAll(&GetTransform());
}

}  // namespace Game::MapObjects
