#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/economy/AdSystem.h"
#include "game/economy/CoinManager.h"
#include "game/economy/StarManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers {

// The wallets tell the save and the counters when they change.
class WalletInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        _coins.Fields(visit);
        _stars.Fields(visit);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<CoinManager::CoinsUpdatedSignal>();
        container.Signals().Declare<CoinManager::CoinsSaveSignal>();
        container.Signals().Declare<StarManager::StarsUpdatedSignal>();
        container.Signals().Declare<EnergyManager::EnergyCountChangedSignal>();
        container.BindValue(_coins);
        container.BindValue(_stars);
        container.Bind<CoinManager::CoinManager>();
        container.Bind<StarManager::StarManager>();
    }

    CoinManager::CoinSettings _coins;
    StarManager::StarSettings _stars;
};
BRENNVALE_COMPONENT(WalletInstaller, Engine::Installer);

class AdSystemInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override { container.Bind<Systems::AdSystem>(); }
};
BRENNVALE_COMPONENT(AdSystemInstaller, Engine::Installer);

}  // namespace Game::Managers
