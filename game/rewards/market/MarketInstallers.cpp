/*
 * Wires the shop into the container: first the signals, then the settings, the store, and the
 * classes that sell. InAppManager hands payments to an IPurchaseReceiver, which is PremiumMarket,
 * while PremiumMarket itself is built with InAppManager. The circle is broken by the Lazy through
 * which InAppManager takes its receiver.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/core/flow/UIGlobalCanvas.h"
#include "game/rewards/market/InAppManager.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/rewards/market/SaleManager.h"
#include "services/store/LocalStore.h"

namespace Game::Systems::PremiumMarket {

// The store, and what is sold there.
class PremiumMarketInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        _settings.Fields(visit);
        visit("LocalStore", _localStore);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<PremiumMarketInitializedSignal>();
        container.Signals().Declare<PremiumMarketUpdatedSignal>();
        container.Signals().Declare<PremiumMarketOrderSignal>();
        container.Signals().Declare<PremiumMarketIAPPurchaseSignal>();
        container.Signals().Declare<Managers::SaleManager::SaleManagerUpdatedSignal>();
        container.BindValue(_settings);
        // The store is made from a template, with the node "Ads" of the global canvas given as its
        // place. It is also bound as IStore, the type InAppManager asks for.
        container.Bind<Services::LocalStore>()
            .FromExisting(Engine::FromTemplate<Services::LocalStore>(
                _localStore, Engine::NodeOf<UI::UIGlobalCanvas>("Ads")))
            .As<Services::IStore>();
        container.Bind<InAppManager>();
        container.Bind<Managers::SaleManager::SaleManager>();
        container.Bind<PremiumMarket>().As<IPurchaseReceiver>();
    }

    PremiumMarketSettings _settings;
    Engine::Asset<Engine::ObjectTemplate> _localStore;
};
BRENNVALE_COMPONENT(PremiumMarketInstaller, Engine::Installer);

}  // namespace Game::Systems::PremiumMarket
