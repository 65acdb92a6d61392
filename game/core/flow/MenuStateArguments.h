#pragma once

#include "game/records/ETab.h"

namespace Game::Managers::GameManager {

// With what the menu is entered.
struct MenuStateArguments {
    // The page on which it opens.
    ETab Tab = ETab::Home;
};

// The game's state while it is in the menu, as the menu sees it.
class IMenuState {
public:
    virtual ~IMenuState() = default;
    virtual const MenuStateArguments& GetArguments() const = 0;
};

}  // namespace Game::Managers::GameManager
