#pragma once

#include "engine/Forward.h"

namespace Game::UI {

// Of the screen's height: the counters and goals are above it.
constexpr float topOfMap = 0.8125f;

// Moves what was put over a map object so far that `visible`, a part of it or the whole, lies on the screen
// and not above `top`, a part of its height.
void KeepInView(Engine::RectTransform& moved, const Engine::RectTransform& visible, float top = 1);
inline void KeepInView(Engine::RectTransform& moved) {
    KeepInView(moved, moved);
}

}  // namespace Game::UI
