#pragma once

#include "game/menu/buttons/UITabButton.h"

// The buttons of the pages that only promise something so far.
namespace Game::UI {

class UIClansButton final : public UITabButton {
    IWindow& RegisterTab() override;
    void OnButtonClick() override;
};

class UICupButton final : public UITabButton {
    IWindow& RegisterTab() override;
    void OnButtonClick() override;
};

}  // namespace Game::UI
