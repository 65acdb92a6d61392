/*
 * Shows a booster's picture at a position for a short pop and returns it to the pool, while the
 * caller can await the end.
 */
#include "game/effects/boosters/FXAdditionalWorkerManager.h"

#include "engine/fields/EnumNames.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IUIIconLocator.h"

namespace Game::Effects {

Engine::Routine FXAdditionalWorkerManager::Show(Engine::Vec3 position,
                                                Managers::BoosterManager::BoosterType type) {
    auto& icon = _pool.Spawn();
    auto& place = icon.GetTransform();
    place.SetPosition(position);
    // The picture arrives later, and until then a reused icon would show the previous booster.
    icon.SetSprite(nullptr);
    _iconLocator.GetIconToStringAsync(std::string(Engine::EnumToText(type)), icon.GetLifetime().GetToken(),
                                      [&icon](auto sprite) { icon.SetSprite(std::move(sprite)); });
    Engine::Sequence pop(icon.GetLifetime().GetToken());
    // Scaling to 0 in no time sets the start of the pop. The punch is inserted at 0.25, so it
    // overlaps the shake that begins at 0.125.
    pop.Append(ScaleTo(place, 0.0f, 0))
        .Append(ScaleTo(place, 1.0f, 0.125))
        .Append(ShakeScale(place, {0, 0.125f}, 1))
        .Insert(0.25, PunchPosition(place, {0, 10, 0}, 1))
        .Append(ScaleTo(place, 0.0f, 0.125));
    // The icon goes back when the sequence completes, not after the await, so this doesn't depend
    // on the routine being resumed.
    _tweens.Play(pop.OnComplete([this, &icon] { _pool.Despawn(icon); }));
    co_await pop;
}

}  // namespace Game::Effects
