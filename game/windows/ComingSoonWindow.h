#pragma once

#include "game/windows/StandardWindow.h"

namespace Engine {
class Label;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

class MenuWindowManager;

// Tells a player who has finished every level that there will be more.
class ComingSoonWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    void Localize();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Button> _okButton;
    Engine::Link<Engine::Label> _warningText;
};

}  // namespace Game::UI
