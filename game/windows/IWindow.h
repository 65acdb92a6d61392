#pragma once

#include "game/shared/Arguments.h"

namespace Game::UI {

// A screen that one window manager opens and closes. Nobody else calls `Show` and `Hide`.
class IWindow {
public:
    virtual ~IWindow() = default;
    virtual void Show(const Arguments& arguments) = 0;
    virtual void Hide() = 0;
    // Also while it is still fading out.
    virtual bool IsShowing() const = 0;
};

}  // namespace Game::UI
