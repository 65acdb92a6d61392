/*
 * Supplies the canvas size that TabsController uses as the cell size of its pages.
 */
#include "game/windows/tabs/UISubCanvas.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UISubCanvas, Engine::Component);

Engine::Vec2 UISubCanvas::GetCanvasSize() const {
    return GetObject().Find<Engine::Canvas>()->GetSize();
}

}  // namespace Game::UI
