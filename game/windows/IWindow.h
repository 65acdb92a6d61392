#pragma once

namespace Game::UI {

// A screen that one window manager opens and closes. Nobody else calls `Show` and `Hide`.
//
// A window that has to be told something declares a record `Params` and takes it in `SetParams`, which the
// manager calls right before `Show`.
class IWindow {
public:
    virtual ~IWindow() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    // Also while it is still fading out.
    virtual bool IsShowing() const = 0;
};

}  // namespace Game::UI
