#pragma once

#include "engine/container/Hooks.h"

namespace Engine {
class SignalBus;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::Managers::DailyRewardsManager {

class DailyRewardsManager;

// Tells a player who has taken today's reward when the next one is there.
class DailyRewardNotificationHandler final : public Engine::IInitializable {
public:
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
