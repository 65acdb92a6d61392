/*
 * Declares the listener that turns changes of the daily reward into notification signals. It only
 * reads the manager and speaks through the signal bus; Initialize has to run before it hears of
 * any change.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/rewards/Forward.h"

namespace Game::Managers::DailyRewardsManager {

// Tells a player who has taken today's reward when the next one is there.
class DailyRewardNotificationHandler final : public Engine::IInitializable {
public:
    // Scheduling and cancelling share this id, so that the one refers to the other.
    static constexpr auto NotificationId = "daily";

    DailyRewardNotificationHandler(const DailyRewardsManager& dailyRewardsManager,
                                   Engine::SignalBus& signalBus,
                                   const Systems::LocalizationSystem& localizationSystem)
        : _dailyRewardsManager(dailyRewardsManager),
          _signalBus(signalBus),
          _localizationSystem(localizationSystem) {}
    void Initialize() override;

private:
    void Refresh();

    const DailyRewardsManager& _dailyRewardsManager;
    Engine::SignalBus& _signalBus;
    const Systems::LocalizationSystem& _localizationSystem;
};

}  // namespace Game::Managers::DailyRewardsManager
