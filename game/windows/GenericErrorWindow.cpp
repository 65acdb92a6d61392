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

void GenericErrorWindow::Show(const Arguments& arguments) {
    _exitText->SetText(_localizationSystem->_(Engine::TextKey(std::any_cast<std::string>(arguments.at(0)))));
    _errorText->SetText(_localizationSystem->_(Engine::TextKey(std::any_cast<std::string>(arguments.at(1)))));
    if (arguments.size() > 2) _okCallback = std::any_cast<std::function<void()>>(arguments[2]);
    if (arguments.size() > 3) _withExit = std::any_cast<bool>(arguments[3]);
    _cancelButton->GetObject().SetActive(_withExit);
    Open();
    GetObject().SetAsLastSibling();
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

void GenericErrorWindow::Hide() {
    _withExit = true;
    _okCallback = nullptr;
    StandardWindow::Hide();
}

void GenericErrorWindow::OnOkClick() {
    if (auto callback = _okCallback) callback();
    Close();
}

}  // namespace Game::UI
