#pragma once

#include <string>

#include "game/windows/StandardWindow.h"

namespace Engine {
class Label;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

class MenuWindowManager;

// Tells that this build is too old to go on, and leads to the store.
class UpdateWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show(const Arguments& arguments) override;

private:
    void Localize();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    // The address of the game's page in the store.
    std::string _storePage;
    Engine::Link<Engine::Button> _updateButton;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Label> _updateButtonText;
    Engine::Link<Engine::Label> _infoText;
    Engine::Link<Engine::Label> _headerText;
};

}  // namespace Game::UI
