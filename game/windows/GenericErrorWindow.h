#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/fields/ContentName.h"
#include "game/core/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Its texts, what the button does besides closing, and whether there is a cross as well.
struct GenericErrorWindowParams {
    Engine::TextKey Message;
    Engine::TextKey Ok = "ui.button.ok"_text;
    std::function<void()> OkCallback = {};
    bool WithExit = true;
    // They take the places in the message.
    std::vector<std::string> Arguments = {};
};

// Tells that something went wrong.
class GenericErrorWindow final : public StandardWindow {
public:
    using Params = GenericErrorWindowParams;
    void Construct(WindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params);
    void Show() override;

private:
    void OnOkClick();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Label> _exitText;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _errorText;
    std::function<void()> _okCallback;
};

}  // namespace Game::UI
