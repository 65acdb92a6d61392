#include "engine/scene/Context.h"
#include "game/economy/AdSystem.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers {

// The wallets tell the save and the counters when they change.
class WalletInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<CoinManager::CoinsSaveSignal>();
        container.Signals().Declare<StarManager::StarsUpdatedSignal>();
        container.Signals().Declare<EnergyManager::EnergyCountChangedSignal>();
    }
};
BRENNVALE_COMPONENT(WalletInstaller, Engine::Installer);

class AdSystemInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override { container.Bind<Systems::AdSystem>(); }
};
BRENNVALE_COMPONENT(AdSystemInstaller, Engine::Installer);

}  // namespace Game::Managers
