#pragma once

#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Shows all days of the cycle; UIDailyRewards is in it.
class UiDailyRewardMainWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Button> _cancelButton;
};

}  // namespace Game::UI
