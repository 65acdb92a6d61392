/*
 * Finds a child of the canvas by its path and throws for a missing one, so callers get a reference
 * without a null check.
 */
#include "game/core/flow/UIGlobalCanvas.h"

#include <stdexcept>

#include "engine/scene/Object.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIGlobalCanvas, Engine::Component);

Engine::Object& UIGlobalCanvas::GetNode(std::string_view path) const {
    auto* node = GetObject().FindChild(path);
    if (!node) throw std::logic_error("The global canvas has no " + std::string(path) + ".");
    return *node;
}

}  // namespace Game::UI
