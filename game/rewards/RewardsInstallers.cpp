#include "engine/scene/Context.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/rewards/RewardGiver.h"

namespace Game::Rewards {

// For the whole run: what is on its way when the menu closes is the player's all the same.
class RewardGiverInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<Managers::EnergyStorageManager::PushEnergyToStorageSignal>();
        container.Signals().Declare<Managers::LifeStorageManager::PushLifeToStorageSignal>();
        container.Bind<RewardGiver>();
    }
};
BRENNVALE_COMPONENT(RewardGiverInstaller, Engine::Installer);

}  // namespace Game::Rewards
