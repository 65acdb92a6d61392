/*
 * Shows either a warning or an image, by the reachability at opening, and asks the network manager
 * on each update, so that the window goes by itself as well as by its button.
 */
#include "game/windows/NetworkErrorWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/net/Reachability.h"
#include "engine/ui/Button.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(NetworkErrorWindow, StandardWindow);

void NetworkErrorWindow::Construct(MenuWindowManager& windowManager,
                                   Managers::NetworkManager::INetworkManager& networkManager,
                                   Engine::ReachabilityMonitor& reachability) {
    _networkManager = &networkManager;
    _reachability = &reachability;
    Register(windowManager);
    OnClick(_okButton.Get(), [this] { Close(); });
}

void NetworkErrorWindow::Fields(Engine::FieldVisitor& visit) {
    visit("OkButton", _okButton)("WarningText", _warningText)("Image", _image);
}

void NetworkErrorWindow::Show() {
    const bool isCarrier = _reachability->Get() == Engine::Reachability::Carrier;
    // `Carrier` brings the warning and any other value the image. Read once per showing: later
    // changes do not switch them.
    _warningText->SetActive(isCarrier);
    _image->SetActive(!isCarrier);
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show();
}

void NetworkErrorWindow::Update() {
    // Still true during the fade, so later frames ask again; `Close` lets only the first through.
    if (IsShowing() && _networkManager->IsNetworkAviability()) Close();
}

}  // namespace Game::UI
