/*
 * Pushes an interface element back by as much as a part of it sticks out of the canvas, whose
 * upper edge is lowered first.
 */
#include "game/level/KeepInView.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace Game::UI {

void KeepInView(Engine::RectTransform& moved, const Engine::RectTransform& visible, float top) {
    const auto* canvas = moved.GetCanvas();
    if (!canvas) return;
    auto view = canvas->GetWorldBounds();
    view.max.y = glm::mix(view.min.y, view.max.y, top);
    const auto bounds = visible.GetWorldBounds();
    auto& transform = moved.GetObject().GetTransform();
    // With the view starting at 0, bounds from -3 give +3; where both sides stick out, the two
    // pushes partly cancel.
    const auto inwards =
        glm::max(view.min - bounds.min, Engine::Vec2(0)) + glm::min(view.max - bounds.max, Engine::Vec2(0));
    transform.SetPosition2D(Engine::Vec2(transform.Position()) + inwards);
}

}  // namespace Game::UI
