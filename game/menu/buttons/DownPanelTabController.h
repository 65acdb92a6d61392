#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Game::UI {

class UIButton;

// The panel below the menu's pages. It knows its buttons; they do all the work.
class DownPanelTabController final : public Engine::Component {
public:
    void Awake() override;
    // From left to right.
    const std::vector<UIButton*>& GetTabButtons() const { return _tabButtons; }

private:
    std::vector<UIButton*> _tabButtons;
};

}  // namespace Game::UI
