#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::UI {

class GameWindowManager;

// Asks whether the player really wants to leave the level. What it cost is not given back. Then the briefing
// lets him play it again or go to the menu.
class ExitSimpleWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnYesClick();

    GameWindowManager* _windowManager = nullptr;
    Engine::Link<Engine::Button> _yesButton;
    Engine::Link<Engine::Button> _noButton;
    Engine::Link<Engine::Button> _cancelButton;
};

}  // namespace Game::UI
