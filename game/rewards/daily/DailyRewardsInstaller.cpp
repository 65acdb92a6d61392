/*
 * Sets up daily rewards for a container: it declares the update signal, binds the balance read
 * through the field visitor, then binds the manager and the notification handler, which subscribes
 * to that signal when it is initialized.
 */
#include "engine/scene/Context.h"
#include "game/rewards/daily/DailyRewardNotificationHandler.h"
#include "game/rewards/daily/DailyRewardsManager.h"

namespace Game::Managers::DailyRewardsManager {

class DailyRewardsManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _balance.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<DailyRewardsUpdatedSignal>();
        container.BindValue(_balance);
        container.Bind<DailyRewardsManager>();
        container.Bind<DailyRewardNotificationHandler>();
    }

    DailyRewardsBalance _balance;
};
BRENNVALE_COMPONENT(DailyRewardsManagerInstaller, Engine::Installer);

}  // namespace Game::Managers::DailyRewardsManager
