/*
 * Holds the buttons of the developer panel that act at a press. Some fire a DevModeCommandSignal
 * and leave the work to its listeners; others call a manager they were given in Construct, which
 * therefore has to run before the first press. The button for the level packs also decides whether
 * it is of use, and refreshes when a pack has been loaded.
 */
#include "game/devtools/panel/DevCommandButtons.h"

#include <stdexcept>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Toggle.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/loading/FreeSpaceManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/rewards/market/SaleManager.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIDevCommandButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevRescheduleNotifications, UIDevButton);
BRENNVALE_COMPONENT(UIDevRestoreChestsButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevAutoPlayButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevCrashButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevSkipSaleButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevStarsButton, UIDevButton);
BRENNVALE_COMPONENT(UIGetGemsButton, UIDevButton);
BRENNVALE_COMPONENT(UISwitchLanguageButton, UIDevButton);
BRENNVALE_COMPONENT(UIAllPackLoadButton, UIDevButton);

void UIDevCommandButton::Fields(Engine::FieldVisitor& visit) {
    // The base class visits its own fields first; without this call they would be left out.
    UIDevButton::Fields(visit);
    visit("Command", _command);
}

void UIDevCommandButton::OnButtonClick() {
    // The same path as the buttons with a fixed command, but the command is a field, so one class
    // serves many buttons.
    GetSignalBus().Fire(DevModeCommandSignal{_command});
}

void UIDevRescheduleNotifications::OnButtonClick() {
    GetSignalBus().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::RescheduleNotifications});
}

void UIDevRestoreChestsButton::OnButtonClick() {
    GetSignalBus().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::RestoreChests});
}

void UIDevAutoPlayButton::Fields(Engine::FieldVisitor& visit) {
    UIDevButton::Fields(visit);
    visit("PanelSwitch", _panelSwitch);
}

void UIDevAutoPlayButton::OnButtonClick() {
    // Switched off before the command goes out, so that whoever answers it finds the panel's
    // switch already off.
    _panelSwitch->SetOn(false);
    GetSignalBus().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Autoplay});
}

void UIDevCrashButton::OnButtonClick() {
    // Not caught here: the exception leaves through whoever called the press.
    throw std::runtime_error("Test exception from dev menu.");
}

void UIDevSkipSaleButton::OnButtonClick() {
    _saleManager->Skip();
}

void UIDevStarsButton::Construct(Managers::StarManager::StarManager& starManager,
                                 Managers::SaveManager::ISaveManager& saveManager) {
    _starManager = &starManager;
    _saveManager = &saveManager;
}

void UIDevStarsButton::OnButtonClick() {
    _starManager->Increase(5);
    // After the increase, so that the save can hold the five new stars.
    _saveManager->Save(false);
}

void UIGetGemsButton::OnButtonClick() {
    // Despite the class name, the amount goes to the coin manager, which also does the saving
    // here.
    _coinManager->Increase(1000, true);
    _coinManager->SaveCoins();
}

void UISwitchLanguageButton::OnButtonClick() {
    _localizationSystem->SelectNextAsset();
}

void UIAllPackLoadButton::Construct(Managers::PackManager::PackManager& packManager,
                                    MenuWindowManager& menuWindows, WindowManager& globalWindows,
                                    const Managers::NetworkManager::INetworkManager& networkManager,
                                    Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager) {
    _packManager = &packManager;
    _menuWindows = &menuWindows;
    _globalWindows = &globalWindows;
    _networkManager = &networkManager;
    _freeSpaceManager = &freeSpaceManager;
    // Subscribed last, when the pointers are set, so that a refresh set off by a pack finds them
    // in place.
    GetSignalBus().Subscribe<Managers::PackManager::Signals::LoadedLevelPackSignal>(
        this, &UIAllPackLoadButton::Refresh);
}

bool UIAllPackLoadButton::IsUseful() const {
    // Both have to be false. During loading the packs are not all there yet, but a second request
    // would gain nothing.
    return !_packManager->IsLoadedAllLevelPacks() && !_packManager->IsLoadingAllLevelPacks();
}

void UIAllPackLoadButton::OnButtonClick() {
    // The first obstacle decides: no network, then no space, and a press shows one window at most.
    // IsUseful is asked again at the press, since the loading may have begun or ended in the
    // meantime.
    if (!_networkManager->IsNetworkAviability()) {
        _menuWindows->Show<NetworkErrorWindow>();
    } else if (!_freeSpaceManager->IsAviabilityFreeSpace()) {
        _globalWindows->Show<GenericErrorWindow>(
            {.Message = "ui.window.spaceerror.header"_text, .Ok = "ui.window.spaceerror.ok"_text});
    } else if (IsUseful()) {
        _packManager->LoadAllLevelPacks();
    }
    // Runs on each path, so the button also reflects a loading that has just been started.
    Refresh();
}

}  // namespace Game::UI
