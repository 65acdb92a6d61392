/*
 * Declares the base of the badges and its two kinds, one for daily rewards and one for sales.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/rewards/Forward.h"

// Badges that say that something is waiting behind a button. They are gone while there is nothing.
namespace Game::UI {

class UINotification : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus);
    // Gives the badge its right state from the beginning, before any signal has come.
    void Start() override { Refresh(); }

protected:
    // Has to be answerable from Start on, so a subclass needs its manager by then.
    virtual bool IsWaiting() const = 0;
    void Refresh();
};

// Its Construct does not call the base's, which must be called separately for the level settings
// subscription.
class UINotificationDaily final : public UINotification {
public:
    void Construct(const Managers::DailyRewardsManager::DailyRewardsManager& dailyRewards,
                   Engine::SignalBus& signalBus);

private:
    bool IsWaiting() const override;
    const Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewards = nullptr;
};

class UINotificationMarket final : public UINotification {
public:
    void Construct(const Managers::SaleManager::SaleManager& saleManager, Engine::SignalBus& signalBus);

private:
    bool IsWaiting() const override;
    const Managers::SaleManager::SaleManager* _saleManager = nullptr;
};

}  // namespace Game::UI
