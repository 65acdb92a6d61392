#include "game/windows/UpdateWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UpdateWindow, StandardWindow);

void UpdateWindow::Construct(MenuWindowManager& windowManager,
                             Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_updateButton.Get(), [this] {
        Engine::System::OpenUrl(_storePage);
        Close();
    });
    OnClick(_exitButton.Get(), [this] { Close(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &UpdateWindow::Localize);
    Localize();
}

void UpdateWindow::Fields(Engine::FieldVisitor& visit) {
    visit("StorePage", _storePage)("UpdateButton", _updateButton)("ExitButton", _exitButton)(
        "UpdateButtonText", _updateButtonText)("InfoText", _infoText)("HeaderText", _headerText);
}

void UpdateWindow::Localize() {
    _updateButtonText->SetText(_localizationSystem->_("ui.window.updatewindow.ok"));
    _infoText->SetText(_localizationSystem->_("ui.window.updatewindow.info"));
    _headerText->SetText(_localizationSystem->_("ui.window.updatewindow.header"));
}

void UpdateWindow::Show(const Arguments& arguments) {
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show(arguments);
}

}  // namespace Game::UI
