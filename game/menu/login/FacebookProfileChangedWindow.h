/*
 * Keeps the controls of the account window and the services behind them. Data flows from the SDK
 * into the controls when the window is shown, and only the name flows back, on saving.
 */
#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/rewards/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// The player's account: his picture, his name, which he may change, and the way out.
class FacebookProfileChangedWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                   const Systems::LocalizationSystem& localizationSystem,
                   Systems::FacebookSDKSystem::FacebookSDK& facebookSdk, Engine::UiInput& userInterface);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    // Called for the characters of the input field; returns the character itself if it is
    // accepted, or 0.
    char32_t FilterCharacter(char32_t character);
    void OnSaveClick();
    void OnExitClick();

    // For the logout question and the loading window, which both outlast this window's closing.
    WindowManager* _globalWindows = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
    // Needed to put the focus into the name field when the edit button is clicked.
    Engine::UiInput* _userInterface = nullptr;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Button> _saveButton;
    Engine::Link<Engine::Button> _editButton;
    Engine::Link<Engine::Label> _emailText;
    Engine::Link<Engine::TextInput> _inputField;
    Engine::Link<Engine::UiImage> _avatar;
};

}  // namespace Game::UI
