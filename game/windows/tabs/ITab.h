#pragma once

#include "game/windows/Forward.h"

namespace Game::UI {

// A button below the menu that shows which page is open.
class ITab {
public:
    virtual ~ITab() = default;
    virtual void Active() = 0;
    virtual void Deactive() = 0;
    // New players don't see it yet.
    virtual bool IsVisible() const = 0;
    // The page that it opens.
    virtual IWindow& GetWindow() const = 0;
};

}  // namespace Game::UI
