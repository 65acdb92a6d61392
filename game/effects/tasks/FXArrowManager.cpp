/*
 * Makes a pooled arrow hop at a place while it fades in and out, then returns it to the pool.
 */
#include "game/effects/tasks/FXArrowManager.h"

#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"

namespace Game::Effects {

void FXArrowManager::Show(const Engine::Vec3& position) {
    auto& arrow = _pool.Spawn();
    arrow.SetAlpha(0);
    arrow.GetTransform().SetPosition(position);
    Engine::Sequence hops(arrow.GetLifetime().GetToken());
    // Fully visible at 0.5 seconds, fading from 0.7 and gone at 1.2, as the hops end.
    hops.Append(JumpTo(arrow.GetTransform(), position, 1, 2, 1.2))
        .Insert(0, FadeTo(arrow, 1, 0.5))
        .Insert(0.7, FadeTo(arrow, 0, 0.5));
    _tweens.Play(hops.OnComplete([this, &arrow] { _pool.Despawn(arrow); }));
}

}  // namespace Game::Effects
