#pragma once

#include "engine/Forward.h"

namespace Engine {
class Transform;
}

namespace Game::UI {

// How a button shows that a reward has landed on it. One shake at a time.
void ShakeAtLanding(Engine::TweenRunner& tweens, Engine::Transform& button);

}  // namespace Game::UI
