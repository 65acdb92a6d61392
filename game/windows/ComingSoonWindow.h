#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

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
