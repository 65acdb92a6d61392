/*
 * Opens a window for each of the menu's buttons that lead to no tab. The two restore buttons also
 * follow their manager: Refresh runs at Start and on each change signal, and enables the button
 * only while something is missing.
 */
#include "game/menu/buttons/WindowButtons.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/IGameAnalytics.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/menu/settings/SettingsWindow.h"
#include "game/shared/WalletSignals.h"
#include "game/shop/BuyEnergyWindow.h"
#include "game/shop/BuyLifeWindow.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UISettingsButton, UIButton);
BRENNVALE_COMPONENT(UIMarketButton, UIButton);
BRENNVALE_COMPONENT(UICoinsAddButton, UIButton);
BRENNVALE_COMPONENT(UIRestoreEnergyButton, UIButton);
BRENNVALE_COMPONENT(UIRestoreLifeButton, UIButton);

void UISettingsButton::OnButtonClick() {
    GetMenuWindows().Show<SettingsWindow>();
}

// The window opens whether or not there are analytics to report to.
void UIMarketButton::OnButtonClick() {
    GetGlobalWindows().Show<PremiumMarketWindow>();
    if (GetAnalytics())
        GetAnalytics()->Report(
            Systems::AnalyticsSystem::TabVisit{Managers::GameManager::ETab::PremiumMarket});
}

// Leads to the same window as the market button, but reports no visit.
void UICoinsAddButton::OnButtonClick() {
    GetGlobalWindows().Show<PremiumMarketWindow>();
}

// Subscribes on the bus from UIButton, whose Construct must have run before.
void UIRestoreEnergyButton::Construct(const Managers::EnergyManager::EnergyManager& energyManager) {
    _energyManager = &energyManager;
    GetSignalBus().Subscribe<Managers::EnergyManager::EnergyCountChangedSignal>(
        this, &UIRestoreEnergyButton::Refresh);
}

void UIRestoreEnergyButton::Refresh() {
    // Disabled, not hidden: at full energy the button stays in place but takes no clicks.
    GetButton().SetInteractable(!_energyManager->IsFull());
}

void UIRestoreEnergyButton::OnButtonClick() {
    // The window is told its type here, as opposed to the one for lives, which opens without
    // arguments.
    GetGlobalWindows().Show<BuyEnergyWindow>({EBuyEnergyWindowType::Buy});
}

void UIRestoreLifeButton::Construct(const Managers::LifesManager::LifesManager& lifesManager) {
    _lifesManager = &lifesManager;
    GetSignalBus().Subscribe<Managers::LifesManager::LifesChangedSignal>(this, &UIRestoreLifeButton::Refresh);
}

// A life lost brings the change signal and thereby enables the button again.
void UIRestoreLifeButton::Refresh() {
    GetButton().SetInteractable(!_lifesManager->IsFull());
}

void UIRestoreLifeButton::OnButtonClick() {
    GetGlobalWindows().Show<BuyLifeWindow>();
}

}  // namespace Game::UI
