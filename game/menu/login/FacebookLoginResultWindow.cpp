/*
 * Shows the outcome of a login as a header, an error text and a set of objects chosen by the
 * result. The parameters have to be set before Show, which reads them to pick the texts and
 * objects and then opens the window. Both buttons close it, but the exit button first runs the
 * callback from the parameters.
 */
#include "game/menu/login/FacebookLoginResultWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(FacebookLoginResultWindow, StandardWindow);

void LoginResultTarget::Fields(Engine::FieldVisitor& visit) {
    visit("Objects", Objects)("LoginResult", Result);
}

void FacebookLoginResultWindow::Construct(MenuWindowManager& windowManager,
                                          const Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_exitButton.Get(), [this] { OnExitClick(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &FacebookLoginResultWindow::Localize);
    // No parameters are set yet, so the result is the default, Success, and the header is that of
    // success until Show writes it again.
    Localize();
}

void FacebookLoginResultWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ExitButton", _exitButton)("CancelButton", _cancelButton)("HeaderText", _headerText)(
        "ErrorText", _errorText)("LoginResults", _loginResults);
}

void FacebookLoginResultWindow::Localize() {
    const bool isSuccess = _param.Result == LoginResult::Success;
    _headerText->SetText(_localizationSystem->_(isSuccess ? "ui.window.login.header.success"_text
                                                          : "ui.window.login.header.error"_text));
    auto error = _localizationSystem->_("ui.window.login.error"_text);
    // The translations mark a line break as %n, which the label would otherwise get as plain
    // characters.
    StringExtensions::ReplaceAll(error, "%n", "\n");
    _errorText->SetText(error);
}

void FacebookLoginResultWindow::Show() {
    Localize();
    for (auto& target : _loginResults) {
        // Targets are handled in order, so an object listed under both results ends up as the last
        // target says.
        for (auto& object : target.Objects) object->SetActive(target.Result == _param.Result);
    }
    Open();
    GetObject().SetAsLastSibling();
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

void FacebookLoginResultWindow::OnExitClick() {
    if (IsClosing()) return;
    // The callback is copied first, so it stays alive while it runs even if it leads to new
    // parameters for this window.
    if (const auto callback = _param.OkCallback) callback();
    Close();
}

}  // namespace Game::UI
