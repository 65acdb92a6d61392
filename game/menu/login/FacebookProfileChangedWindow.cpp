/*
 * Lets the player see the account, rename it or log out. Show copies the current data from the SDK
 * into the controls, typing passes through FilterCharacter, and the new name goes back to the SDK
 * when it is saved. Logging out takes a second step: the exit button opens a question in the
 * global window manager, and its answer starts the logout after this window has begun to close.
 */
#include "game/menu/login/FacebookProfileChangedWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiInput.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/rewards/login/FacebookSDK.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericDialogWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(FacebookProfileChangedWindow, StandardWindow);

void FacebookProfileChangedWindow::Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                                             const Systems::LocalizationSystem& localizationSystem,
                                             Systems::FacebookSDKSystem::FacebookSDK& facebookSdk,
                                             Engine::UiInput& userInterface) {
    _globalWindows = &globalWindows;
    _localizationSystem = &localizationSystem;
    _facebookSdk = &facebookSdk;
    _userInterface = &userInterface;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { Close(); });
    OnClick(_saveButton.Get(), [this] { OnSaveClick(); });
    OnClick(_editButton.Get(), [this] { _userInterface->SetFocus(&_inputField->GetObject()); });
    OnClick(_exitButton.Get(), [this] { OnExitClick(); });
    _inputField->SetFilter([this](char32_t character) { return FilterCharacter(character); });
}

void FacebookProfileChangedWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CancelButton", _cancelButton)("ExitButton", _exitButton)("SaveButton", _saveButton)(
        "EditButton", _editButton)("EmailText", _emailText)("InputField", _inputField)("Avatar", _avatar);
}

void FacebookProfileChangedWindow::Show() {
    _emailText->SetText(_facebookSdk->GetEmail());
    _inputField->SetText(_facebookSdk->GetUsername());
    if (auto avatar = _facebookSdk->GetAvatar()) _avatar->SetSprite(avatar);
    // The base opens the window last, when the controls are already filled. As the name is read
    // from the SDK on every Show, an edit that was cancelled does not come back.
    StandardWindow::Show();
}

char32_t FacebookProfileChangedWindow::FilterCharacter(char32_t character) {
    // The range is checked before the cast, which would cut a wide character down to one byte:
    // 0x141 would become 0x41 and pass as the letter A. The SDK is therefore asked about ASCII
    // characters only.
    if (character < 0x80 && _facebookSdk->IsMatchChar(static_cast<char>(character))) return character;
    GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel});
    // A refused character is answered with 0 in its place, after the sound.
    return 0;
}

void FacebookProfileChangedWindow::OnSaveClick() {
    if (IsClosing()) return;
    _facebookSdk->SetNewName(_inputField->GetText());
    Close();
}

// The first answer keeps the account, as does the cross.
void FacebookProfileChangedWindow::OnExitClick() {
    if (IsClosing()) return;
    // The answer may come when this window is already closed, so the action holds copies of the
    // two pointers and not the window itself. The loading window is hidden however the logout
    // ends.
    const auto disconnect = [windows = _globalWindows, sdk = _facebookSdk] {
        windows->Show<InfinityLoadingWindow>();
        sdk->Logout().Finally([windows] { windows->Hide<InfinityLoadingWindow>(); });
    };
    const auto& texts = *_localizationSystem;
    // The roles are crossed on purpose of the texts: the Yes button carries the text of "no" and
    // has no action, and the No button carries the text of "yes" and logs out. Texts and actions
    // have to be changed together, or the player would log out by the wrong answer.
    _globalWindows->Show<GenericDialogWindow>({.YesAction = {},
                                               .NoAction = disconnect,
                                               .Header = texts._("ui.window.exit_fb.header"_text),
                                               .Description = texts._("ui.window.exit_fb.description"_text),
                                               .Yes = texts._("ui.window.exit_fb.no"_text),
                                               .No = texts._("ui.window.exit_fb.yes"_text)});
    Close();
}

}  // namespace Game::UI
