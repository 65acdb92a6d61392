/*
 * Shows a popup with texts, a picture and an action for its main button. `SetParams` only stores
 * the record and `Show` copies it into the labels, so new parameters appear with the next `Show`.
 * The cross closes without running the action.
 */
#include "game/windows/GenericPopupWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(GenericPopupWindow, StandardWindow);
BRENNVALE_COMPONENT(GenericPopupWindowBig, GenericPopupWindow);

void GenericPopupWindow::Construct(WindowManager& windowManager) {
    Register(windowManager);
    OnClick(_exitButton.Get(), [this] { OnOkClick(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
}

void GenericPopupWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ExitButton", _exitButton)("CancelButton", _cancelButton)("ExitText", _exitText)(
        "HeaderText", _headerText)("ErrorText", _errorText)("Image", _image);
}

void GenericPopupWindow::Show() {
    _headerText->SetText(_currentParams.HeaderText);
    _errorText->SetText(_currentParams.MessageText);
    _exitText->SetText(_currentParams.OkText);
    // The check is for the link, not the sprite: a layout without a picture skips this.
    if (_image) _image->SetSprite(_currentParams.Sprite);
    Open();
    // The caller names the screen, since one popup class serves several.
    BeginVisit(_currentParams.ScreenType);
    GetObject().SetAsLastSibling();
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

void GenericPopupWindow::OnOkClick() {
    // A second click during closing must not run the action again.
    if (IsClosing()) return;
    // It may open this very popup anew.
    if (auto callback = _currentParams.OkCallback) callback();
    Close();
}

}  // namespace Game::UI
