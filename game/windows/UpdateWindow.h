#pragma once

#include <string>

#include "game/windows/StandardWindow.h"

namespace Game::UI {

class MenuWindowManager;

// Tells that this build is too old to go on, and leads to the store.
class UpdateWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    // The address of the game's page in the store.
    std::string _storePage;
    Engine::Link<Engine::Button> _updateButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
