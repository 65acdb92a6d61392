/*
 * Gathers what the game knows about its player from the economy, rule, save and version objects
 * into one shared AnalyticsUserProperties, which then goes to the analytics group. The refreshing
 * methods take no arguments and return nothing, so their results pass between them through the
 * objects behind the references. Apart from its lifetime the handler holds only such references
 * and has no values of its own. Anything that must be remembered between two signals, such as the
 * number of watched ads, therefore has to live in one of those objects.
 */
#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "engine/container/Hooks.h"
#include "game/analytics/Forward.h"
#include "game/core/Forward.h"
#include "game/core/IGameAnalytics.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shared/Forward.h"

namespace Game::Systems {
// Only a reference to it appears below, so a forward declaration is enough here; code that reads
// the signal needs its full definition.
struct AdShowedSignal;
}

namespace Game::Systems::AnalyticsSystem {

class AnalyticsUserProperties;

// Keeps the player's properties current and reports them all after each change. It counts the ads that he has
// watched.
class AnalyticsPropertiesHandler final : public Engine::IInitializable {
public:
    // Each argument is kept by reference, so all of them must outlive the handler. The boosters,
    // the bonuses and the save manager are not const, unlike the other managers.
    AnalyticsPropertiesHandler(Engine::SignalBus& signalBus, AnalyticsUserProperties& properties,
                               IGameAnalyticsGroup& analytics,
                               Managers::BoosterManager::BoosterManager& boosterManager,
                               Managers::BonusManager::BonusManager& bonusManager,
                               const AnalyticsGlobalContext& player,
                               const Managers::CoinManager::CoinManager& coinManager,
                               const Managers::LifesManager::LifesManager& lifesManager,
                               const Managers::EnergyManager::EnergyManager& energyManager,
                               const Managers::EnergyStorageManager::EnergyStorageManager& energyStorage,
                               Managers::SaveManager::ISaveManager& saveManager,
                               const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                               const Managers::ABTestManager::ABTestManager& abTestManager,
                               const Managers::VersionManager::GameVersion& version,
                               const LocalizationSystem& localization, const Engine::Clock& clock);
    void Initialize() override;

    // With the version of the remote settings and the player's group: "1.4.7-B".
    std::string GetFullAppVersion() const;
    // Since the player's first start.
    bool IsGameUpdated() const;

private:
    void ListenToWallets();
    void ListenToSettings();
    // Reports all after each such signal; `refresh` takes the signal or nothing.
    template <class Signal>
    void On(auto refresh);

    void RefreshProperties();
    void RefreshItems();
    void RefreshEnergy();
    void RefreshStorage();
    void RefreshVersion();
    void RefreshStartVersion();
    void RefreshTime();
    void SyncProperties();
    void OnConversionData(const AppsFlyerConversionDataReceived& signal);
    void OnAdShowed(const AdShowedSignal& signal);
    // Can hand out a writable storage from a const method, because the constness of the handler
    // does not reach through the reference to the save manager.
    Managers::SaveManager::ISaveStorage& Save() const;

    Engine::SignalBus& _signalBus;
    AnalyticsUserProperties& _properties;
    IGameAnalyticsGroup& _analytics;
    Managers::BoosterManager::BoosterManager& _boosterManager;
    Managers::BonusManager::BonusManager& _bonusManager;
    const AnalyticsGlobalContext& _player;
    const Managers::CoinManager::CoinManager& _coinManager;
    const Managers::LifesManager::LifesManager& _lifesManager;
    const Managers::EnergyManager::EnergyManager& _energyManager;
    const Managers::EnergyStorageManager::EnergyStorageManager& _energyStorage;
    Managers::SaveManager::ISaveManager& _saveManager;
    const Managers::RemoteSettingsManager::RemoteSettingsManager& _remoteSettings;
    const Managers::ABTestManager::ABTestManager& _abTestManager;
    const Managers::VersionManager::GameVersion& _version;
    const LocalizationSystem& _localization;
    const Engine::Clock& _clock;
    // Owned by value, unlike the fields above, so it ends with the handler. As the last field it
    // is also the first to be destroyed.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::AnalyticsSystem
