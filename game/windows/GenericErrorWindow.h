#pragma once

#include "game/windows/StandardWindow.h"

namespace Engine {
class Label;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

// Tells that something went wrong. Takes the key of the button's text, the key of the message, and optionally
// what the button does (`std::function<void()>`) and whether there is a cross to close it (`bool`).
class GenericErrorWindow final : public StandardWindow {
public:
    void Construct(WindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show(const Arguments& arguments) override;
    void Hide() override;

private:
    void OnOkClick();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Label> _exitText;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _errorText;
    std::function<void()> _okCallback;
    bool _withExit = true;
};

}  // namespace Game::UI
