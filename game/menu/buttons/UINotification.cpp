/*
 * Switches badge objects on and off by asking the virtual IsWaiting, which each subclass answers
 * from its own manager. Refresh runs at Start, when the level settings change and on the
 * subclass's own signal.
 */
#include "game/menu/buttons/UINotification.h"

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

using Managers::DailyRewardsManager::DailyRewardsUpdatedSignal;
using Managers::SaleManager::SaleManagerUpdatedSignal;

BRENNVALE_COMPONENT(UINotification, Engine::Component);
BRENNVALE_COMPONENT(UINotificationDaily, UINotification);
BRENNVALE_COMPONENT(UINotificationMarket, UINotification);

// This subscription serves both subclasses. Its handler ends in their IsWaiting, so their manager
// has to be set before such a signal arrives.
void UINotification::Construct(Engine::SignalBus& signalBus) {
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(this,
                                                                                    &UINotification::Refresh);
}

void UINotification::Refresh() {
    // Switches off the very object that carries this component, so the badge relies on signals
    // still reaching it to come back.
    GetObject().SetActive(IsWaiting());
}

void UINotificationDaily::Construct(const Managers::DailyRewardsManager::DailyRewardsManager& dailyRewards,
                                    Engine::SignalBus& signalBus) {
    _dailyRewards = &dailyRewards;
    signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &UINotificationDaily::Refresh);
}

// Both must hold: rewards that are open but still locked show no badge.
bool UINotificationDaily::IsWaiting() const {
    return _dailyRewards->IsOpen() && _dailyRewards->IsUnlocked();
}

void UINotificationMarket::Construct(const Managers::SaleManager::SaleManager& saleManager,
                                     Engine::SignalBus& signalBus) {
    _saleManager = &saleManager;
    signalBus.Subscribe<SaleManagerUpdatedSignal>(this, &UINotificationMarket::Refresh);
}

bool UINotificationMarket::IsWaiting() const {
    return _saleManager->GetActiveSale() != nullptr;
}

}  // namespace Game::UI
