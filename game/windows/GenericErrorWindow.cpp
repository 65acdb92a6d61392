/*
 * Shows an error with a button that confirms and, if wanted, a cross. `SetParams` turns keys into
 * texts, so it needs the localization system from `Construct`, and it keeps the callback for the
 * click. `Show` brings the window to the front and plays a sound from the fade-in's callback.
 */
#include "game/windows/GenericErrorWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using Managers::AudioManager::EUIAudioClip;
using Managers::AudioManager::UIAudioPlaySignal;

BRENNVALE_COMPONENT(GenericErrorWindow, StandardWindow);

void GenericErrorWindow::Construct(WindowManager& windowManager,
                                   Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_exitButton.Get(), [this] { OnOkClick(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
}

void GenericErrorWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ExitButton", _exitButton)("ExitText", _exitText)("CancelButton", _cancelButton)("ErrorText",
                                                                                           _errorText);
}

void GenericErrorWindow::SetParams(Params params) {
    _exitText->SetText(_localizationSystem->_(params.Ok));
    _errorText->SetText(_localizationSystem->_(params.Message, params.Arguments));
    _okCallback = std::move(params.OkCallback);
    // `WithExit` switches the cross, although the button that confirms is the one named
    // `_exitButton`.
    _cancelButton->GetObject().SetActive(params.WithExit);
}

void GenericErrorWindow::Show() {
    Open();
    GetObject().SetAsLastSibling();
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

void GenericErrorWindow::OnOkClick() {
    // Calls a copy, since the callback may lead to `SetParams`, which replaces `_okCallback` while
    // it runs.
    if (auto callback = _okCallback) callback();
    Close();
}

}  // namespace Game::UI
