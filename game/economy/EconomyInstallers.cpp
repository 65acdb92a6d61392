/*
 * Tells the container which economy classes and settings exist and which signals they use. Each
 * installer covers one part of the economy and follows the same path: Fields reads its settings
 * from the content where it has any, and InstallBindings declares signals, binds the settings as
 * values and then binds the classes. The installers share no state, so one can be changed without
 * touching the others.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/core/flow/UIGlobalCanvas.h"
#include "game/economy/ads/AdNetworkAdvertisement.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/ads/LocalAdNetwork.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/energy/EnergyNotificationHandler.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/market/CoinMarket.h"
#include "game/economy/market/CurrencyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/storages/LifeStorageManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers {

// The wallets tell the save and the counters when they change.
class WalletInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        // Both settings go through the same visitor, with no name in front to tell coins from
        // stars.
        _coins.Fields(visit);
        _stars.Fields(visit);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<CoinManager::CoinsUpdatedSignal>();
        // Coins have a signal of their own for saving besides the one for updates; stars have a
        // single one.
        container.Signals().Declare<CoinManager::CoinsSaveSignal>();
        container.Signals().Declare<StarManager::StarsUpdatedSignal>();
        container.BindValue(_coins);
        container.BindValue(_stars);
        container.Bind<CoinManager::CoinManager>();
        container.Bind<StarManager::StarManager>();
    }

    CoinManager::CoinSettings _coins;
    StarManager::StarSettings _stars;
};
BRENNVALE_COMPONENT(WalletInstaller, Engine::Installer);

class EnergyManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        // The only signal declared for energy here, though two classes are bound below.
        container.Signals().Declare<EnergyManager::EnergyCountChangedSignal>();
        container.BindValue(_settings);
        container.Bind<EnergyManager::EnergyManager>();
        // Bound beside the manager, so both can draw on the one settings value above.
        container.Bind<EnergyManager::EnergyNotificationHandler>();
    }

    // Filled by Fields and handed over in InstallBindings, so it is a member and not a local.
    EnergyManager::BalanceSettings _settings;
};
BRENNVALE_COMPONENT(EnergyManagerInstaller, Engine::Installer);

class LifesManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<LifesManager::LifesChangedSignal>();
        // Lives declare a second signal next to the one for a changed count.
        container.Signals().Declare<LifesManager::LifesCallbackSignal>();
        container.BindValue(_settings);
        container.Bind<LifesManager::LifesManager>();
    }

    LifesManager::Settings _settings;
};
BRENNVALE_COMPONENT(LifesManagerInstaller, Engine::Installer);

// Separate from the energy installer, with its own settings and signal, though the names are
// close.
class EnergyStorageManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<EnergyStorageManager::EnergyStorageUpdatedSignal>();
        container.BindValue(_settings);
        container.Bind<EnergyStorageManager::EnergyStorageManager>();
    }

    EnergyStorageManager::EnergyStorageSettings _settings;
};
BRENNVALE_COMPONENT(EnergyStorageManagerInstaller, Engine::Installer);

// Has no settings, so it leaves Fields as the base has it and binds no value.
class LifeStorageManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<LifeStorageManager::LifeStorageUpdatedSignal>();
        container.Bind<LifeStorageManager::LifeStorageManager>();
    }
};
BRENNVALE_COMPONENT(LifeStorageManagerInstaller, Engine::Installer);

class CoinMarketInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    // The market declares no signal of its own here, only its settings and its class.
    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_settings);
        container.Bind<CoinMarket::CoinMarket>();
    }

    CoinMarket::CoinMarketSettings _settings;
};
BRENNVALE_COMPONENT(CoinMarketInstaller, Engine::Installer);

class CurrencyManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    // Like the coin market, it binds settings and a class and declares no signal.
    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_settings);
        container.Bind<CurrencyManager::CurrencyManager>();
    }

    CurrencyManager::Settings _settings;
};
BRENNVALE_COMPONENT(CurrencyManagerInstaller, Engine::Installer);

// Joins three things: the settings for ads, a network made from a template, and the two classes
// bound after it.
class AdSystemInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        _settings.Fields(visit);
        // The group settings above add their fields directly, while the common ones sit under a
        // name of their own.
        visit("CommonSettings", _commonSettings)("LocalAds", _localAds);
    }
    void InstallBindings(Engine::Container& container) override {
        using namespace Systems;
        container.Signals().Declare<AdShowedSignal>();
        container.BindValue(_settings);
        container.BindValue(_commonSettings);
        // Made from the template in _localAds, at the node "Ads" of the global canvas, and offered
        // as IAdNetwork. Another network could take its place here without a change to those who
        // ask for the interface.
        container.Bind<LocalAdNetwork>()
            .FromExisting(
                Engine::FromTemplate<LocalAdNetwork>(_localAds, Engine::NodeOf<UI::UIGlobalCanvas>("Ads")))
            .As<Services::IAdNetwork>();
        // Whoever asks for IAdSystem gets this class.
        container.Bind<AdNetworkAdvertisement>().As<IAdSystem>();
        // Bound under its own type alone, so despite its name it does not answer for IAdSystem.
        container.Bind<AdSystem>();
    }

    Systems::AdGroupSettings _settings;
    Systems::CommonAdSettings _commonSettings;
    // Has to hold a template with a LocalAdNetwork, since the binding above takes the component
    // from it.
    Engine::Asset<Engine::ObjectTemplate> _localAds;
};
BRENNVALE_COMPONENT(AdSystemInstaller, Engine::Installer);

}  // namespace Game::Managers
