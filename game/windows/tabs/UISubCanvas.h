#pragma once

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

namespace Game::UI {

// The menu's own canvas. It goes with the menu.
class UISubCanvas final : public Engine::Component {
public:
    // In the canvas's own units.
    Engine::Vec2 GetCanvasSize() const;
};

}  // namespace Game::UI
