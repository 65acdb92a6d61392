#include "game/windows/NetworkErrorWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/net/Reachability.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/INetworkManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(NetworkErrorWindow, StandardWindow);

void NetworkErrorWindow::Construct(MenuWindowManager& windowManager,
                                   Systems::LocalizationSystem& localizationSystem,
                                   Managers::NetworkManager::INetworkManager& networkManager,
                                   Engine::ReachabilityMonitor& reachability) {
    _localizationSystem = &localizationSystem;
    _networkManager = &networkManager;
    _reachability = &reachability;
    Register(windowManager);
    OnClick(_okButton.Get(), [this] { Close(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &NetworkErrorWindow::Localize);
    Localize();
}

void NetworkErrorWindow::Fields(Engine::FieldVisitor& visit) {
    visit("OkButton", _okButton)("OkText", _okText)("WarningText", _warningText)("HeaderText", _headerText)(
        "Image", _image);
}

void NetworkErrorWindow::Localize() {
    _okText->SetText(_localizationSystem->_("ui.window.networkerror.ok"));
    _warningText->SetText(_localizationSystem->_("ui.window.networkerror.warning"));
    _headerText->SetText(_localizationSystem->_("ui.window.networkerror.header"));
}

void NetworkErrorWindow::Show(const Arguments& arguments) {
    const bool isCarrier = _reachability->Get() == Engine::Reachability::Carrier;
    _warningText->GetObject().SetActive(isCarrier);
    _image->SetActive(!isCarrier);
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show(arguments);
}

void NetworkErrorWindow::Update() {
    if (IsShowing() && _networkManager->IsNetworkAviability()) Close();
}

}  // namespace Game::UI
