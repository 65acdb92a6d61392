#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Game::UI {

class WindowShade;

// Those of all windows that are there, in the order in which they opened.
struct WindowShades {
    std::vector<const WindowShade*> Shown;
};

// Its picture darkens all that lies behind a window. Where another window opens over this one, that one's
// shade takes over, so that the game is never darkened twice.
class WindowShade final : public Engine::Component {
public:
    void Construct(WindowShades& shades) { _shades = &shades; }
    void Awake() override;
    void OnEnable() override;
    void LateUpdate() override;
    void OnDisable() override;

private:
    // How far the window has faded in.
    float GetPresence() const;

    WindowShades* _shades = nullptr;
    float _darkness = 0;
};

}  // namespace Game::UI
