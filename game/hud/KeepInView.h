#pragma once

namespace Engine {
class RectTransform;
}

namespace Game::UI {

// Moves what was put over a map object so far that `visible`, a part of it or the whole, lies on the screen.
void KeepInView(Engine::RectTransform& moved, const Engine::RectTransform& visible);
inline void KeepInView(Engine::RectTransform& moved) {
    KeepInView(moved, moved);
}

}  // namespace Game::UI
