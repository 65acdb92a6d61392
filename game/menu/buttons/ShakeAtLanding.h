#pragma once

namespace Engine {
class Transform;
class TweenRunner;
}  // namespace Engine

namespace Game::UI {

// How a button shows that a reward has landed on it. One shake at a time.
void ShakeAtLanding(Engine::TweenRunner& tweens, Engine::Transform& button);

}  // namespace Game::UI
