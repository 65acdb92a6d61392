/*
 * Plays a position shake on a button's transform, unless the runner reports that this transform is
 * already tweening.
 */
#include "game/menu/buttons/ShakeAtLanding.h"

#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"

namespace Game::UI {

void ShakeAtLanding(Engine::TweenRunner& tweens, Engine::Transform& button) {
    if (!tweens.IsTweening(&button)) tweens.Play(ShakePosition(button, {0, 10, 0}, 1));
}

}  // namespace Game::UI
