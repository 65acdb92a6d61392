/*
 * Keeps the player's properties up to date and sends them to the analytics services. Initialize
 * subscribes to the signals of wallets, settings and ads, then fills in every value it can read
 * and sends the first report. From then on a signal renews the values it touches in the shared
 * property list, and SyncProperties reports the list again. Watched ads are also counted in the
 * save here and reported as events of their own. Nothing is subscribed or sent before Initialize
 * is called.
 */
#include "game/analytics/handlers/AnalyticsPropertiesHandler.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/fields/EnumNames.h"
#include "engine/signals/SignalBus.h"
#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/analytics/AnalyticsUserProperties.h"
#include "game/analytics/handlers/AttributionNames.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/core/network/NtpTime.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/level/IBonus.h"
#include "game/level/IBooster.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/records/AppsFlyerData.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/WalletSignals.h"

namespace Game::Systems::AnalyticsSystem {

using Managers::BonusManager::BonusType;
using Managers::BoosterManager::BoosterType;

namespace {

constexpr const char* AnalyticsStartVersion = "analytics_start_version";
constexpr int energyOfParcel = 10;

}  // namespace

AnalyticsPropertiesHandler::AnalyticsPropertiesHandler(
    Engine::SignalBus& signalBus, AnalyticsUserProperties& properties, IGameAnalyticsGroup& analytics,
    Managers::BoosterManager::BoosterManager& boosterManager,
    Managers::BonusManager::BonusManager& bonusManager, const AnalyticsGlobalContext& player,
    const Managers::CoinManager::CoinManager& coinManager,
    const Managers::LifesManager::LifesManager& lifesManager,
    const Managers::EnergyManager::EnergyManager& energyManager,
    const Managers::EnergyStorageManager::EnergyStorageManager& energyStorage,
    Managers::SaveManager::ISaveManager& saveManager,
    const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
    const Managers::ABTestManager::ABTestManager& abTestManager,
    const Managers::VersionManager::GameVersion& version, const LocalizationSystem& localization,
    const Engine::Clock& clock)
    : _signalBus(signalBus),
      _properties(properties),
      _analytics(analytics),
      _boosterManager(boosterManager),
      _bonusManager(bonusManager),
      _player(player),
      _coinManager(coinManager),
      _lifesManager(lifesManager),
      _energyManager(energyManager),
      _energyStorage(energyStorage),
      _saveManager(saveManager),
      _remoteSettings(remoteSettings),
      _abTestManager(abTestManager),
      _version(version),
      _localization(localization),
      _clock(clock) {}

// Asked for anew on each call and not kept, so the handler works on the storage that is active at
// that moment.
Managers::SaveManager::ISaveStorage& AnalyticsPropertiesHandler::Save() const {
    return *_saveManager.GetActiveStorage();
}

// The subscriptions come before the first refresh, so a change that is signalled during it is not
// missed.
void AnalyticsPropertiesHandler::Initialize() {
    ListenToWallets();
    ListenToSettings();
    _signalBus.Subscribe<AdShowedSignal>(this, &AnalyticsPropertiesHandler::OnAdShowed);
    RefreshProperties();
}

// Subscribes to a signal whose handling ends with a report. The argument is either a callable that
// takes the signal or a pointer to one of this class's methods without parameters.
template <class Signal>
void AnalyticsPropertiesHandler::On(auto refresh) {
    _signalBus.Subscribe<Signal>(_lifetime, [this, refresh](const Signal& signal) {
        // A pointer to a method cannot be invoked with the signal alone, which is what tells the
        // two forms apart. The choice must be made at compile time, since the branch for the other
        // form would not compile.
        if constexpr (std::invocable<decltype(refresh), const Signal&>) {
            refresh(signal);
        } else {
            (this->*refresh)();
        }
        SyncProperties();
    });
}

void AnalyticsPropertiesHandler::ListenToWallets() {
    using namespace Managers;
    On<AnalyticsLevelProgressSignal>(
        [this](auto& signal) { _properties.Set("level_progress", signal.Level); });
    On<LifesManager::LifesChangedSignal>(
        [this](auto& signal) { _properties.Set("life_count", signal.Count); });
    On<EnergyManager::EnergyCountChangedSignal>(&AnalyticsPropertiesHandler::RefreshEnergy);
    On<EnergyStorageManager::EnergyStorageUpdatedSignal>(&AnalyticsPropertiesHandler::RefreshStorage);
    // Spending and gaining both change the counts and the worth of the items in coins, so all four
    // signals lead to the same refresh.
    On<BonusManager::BonusSpentSignal>(&AnalyticsPropertiesHandler::RefreshItems);
    On<BonusManager::BonusAcquireSignal>(&AnalyticsPropertiesHandler::RefreshItems);
    On<BoosterManager::BoosterSpentSignal>(&AnalyticsPropertiesHandler::RefreshItems);
    On<BoosterManager::BoosterAcquireSignal>(&AnalyticsPropertiesHandler::RefreshItems);
    // Not subscribed through On, which would report every time. A signal without UpdateAnalytics
    // leaves both the property and the services as they were.
    _signalBus.Subscribe<CoinManager::CoinsUpdatedSignal>(_lifetime, [this](auto& signal) {
        if (!signal.UpdateAnalytics) return;
        _properties.Set("currency_in_coins", signal.Count);
        SyncProperties();
    });
}

void AnalyticsPropertiesHandler::ListenToSettings() {
    using namespace Managers;
    // The version of the remote settings is part of the full game version, so both properties are
    // renewed together.
    On<RemoteSettingsManager::RemoteSettingsLoadedSignal>([this](auto&) {
        RefreshVersion();
        _properties.Set("config_version", _remoteSettings.GetVersion());
    });
    On<PackManager::Signals::LevelGroupChangedSignal>([this](auto&) {
        _properties.Set("level_group", std::string(Engine::EnumToText(Save().GetLevelGroup())));
    });
    On<LocalizationChangedSignal>(
        [this](auto&) { _properties.Set("language", _localization.CurrentLocalization()); });
    // The time of last activity moves on with each save.
    On<SaveManager::PostSaveSignal>(&AnalyticsPropertiesHandler::RefreshTime);
    // Subscribed without On because the method sends the report itself.
    _signalBus.Subscribe<AppsFlyerConversionDataReceived>(this,
                                                          &AnalyticsPropertiesHandler::OnConversionData);
}

std::string AnalyticsPropertiesHandler::GetFullAppVersion() const {
    // Short version 1.4, settings version 12 and level group B give 1.4.12-B.
    return fmt::format("{}.{}-{}", _version.ShortVersion(), _remoteSettings.GetVersion(),
                       Engine::EnumToText(Save().GetLevelGroup()));
}

// Compares with the version stored by RefreshStartVersion, not with that of the last run. A change
// of the remote settings or of the level group alone makes it true as well.
bool AnalyticsPropertiesHandler::IsGameUpdated() const {
    return Save().Get<std::string>(AnalyticsStartVersion, {}) != GetFullAppVersion();
}

// Sets everything first and reports once at the end. The first run also fixes the order of the
// list, as later values replace the earlier ones in place.
void AnalyticsPropertiesHandler::RefreshProperties() {
    auto& save = Save();
    _properties.Set("currency_in_coins", _coinManager.GetCount());
    RefreshItems();
    _properties.Set("life_count", _lifesManager.CurrentLifesCount());
    RefreshEnergy();
    _properties.Set("level_progress", save.GetCurrentLevel());
    _properties.Set("level_group", std::string(Engine::EnumToText(save.GetLevelGroup())));
    RefreshVersion();
    RefreshStartVersion();
    _properties.Set("language", _localization.CurrentLocalization());
    RefreshTime();
    RefreshStorage();
    // With interstitials, until the next rewarded ad sets it right.
    _properties.Set("ad_rewarded_watched", save.GetAdWatchesCount());
    // Tests and attribution come after the game's own values, so on an equal key theirs would win.
    _abTestManager.InitUserProperties([this](auto& key, auto& value) { _properties.Set(key, value); });
    const auto source = save.GetAppsFlyerData();
    // Keys and values are separate lists that belong together by index. The shorter one sets the
    // limit: 5 keys with 4 values give 4 properties.
    for (std::size_t i = 0; i < std::min(source.Keys.size(), source.Values.size()); ++i) {
        _properties.Set(source.Keys[i], source.Values[i]);
    }
    SyncProperties();
}

void AnalyticsPropertiesHandler::RefreshItems() {
    const auto countOf = [this](BoosterType type) {
        return _boosterManager.GetBooster(type).Settings().CountBooster;
    };
    _properties.Set("boost_hammer_count",
                    _bonusManager.GetBonus(BonusType::MultifunctionalHammer).Settings().CountBonus);
    _properties.Set("boost_resources_mult_count", countOf(BoosterType::StartPack));
    _properties.Set("boost_speed_mult_count", countOf(BoosterType::Acceleration));
    // The worth depends on the counts above, so it is renewed with them.
    _properties.Set("currency_in_items", _player.GetCoinsInItems());
}

void AnalyticsPropertiesHandler::RefreshEnergy() {
    _properties.Set("energy_count", _energyManager.GetCurrentEnergy());
    _properties.Set("max_energy_count", _energyManager.GetMaximumEnergy());
    _properties.Set("energy_is_full", _energyManager.IsFull());
}

void AnalyticsPropertiesHandler::RefreshStorage() {
    _properties.Set("storage_is_full", _energyStorage.IsFull());
    const auto parcels = _energyStorage.GetStoredEnergy();
    // The storage holds parcels, and each counts for the same amount: 3 of them are reported as
    // 30.
    _properties.Set("energy_in_storage", static_cast<int>(parcels->size()) * energyOfParcel);
}

void AnalyticsPropertiesHandler::RefreshVersion() {
    _properties.Set("game_version", GetFullAppVersion());
}

void AnalyticsPropertiesHandler::RefreshStartVersion() {
    auto& save = Save();
    // Written only if the save has none yet, so later versions leave the first one in place. The
    // property is then read back from the save in either case.
    if (!save.Has(AnalyticsStartVersion)) save.Set(AnalyticsStartVersion, GetFullAppVersion());
    _properties.Set("start_game_version", save.Get<std::string>(AnalyticsStartVersion, {}));
}

void AnalyticsPropertiesHandler::RefreshTime() {
    using Managers::NetworkTimeManager::NtpTime::LocalTime;
    _properties.Set("last_active_at", static_cast<std::int64_t>(LocalTime(_clock)));
}

void AnalyticsPropertiesHandler::SyncProperties() {
    // Sends the whole list and not just what changed, so a single report is enough to bring a
    // service up to date.
    _analytics.Report(UpdateUserProperties{_properties.GetDictionary()});
}

void AnalyticsPropertiesHandler::OnConversionData(const AppsFlyerConversionDataReceived& signal) {
    for (auto& [key, value] : signal.Properties) {
        // Keys without a name of ours are dropped. The list is reported once, after the loop.
        if (const auto name = Handlers::FindAttributionName(key)) _properties.Set(*name, value);
    }
    SyncProperties();
}

void AnalyticsPropertiesHandler::OnAdShowed(const AdShowedSignal& signal) {
    // Banners are neither counted nor reported.
    if (signal.AdType == EAdType::Banner) return;
    auto& save = Save();
    if (signal.AdType == EAdType::RewardedVideo) {
        // Raised before it is read, so the value includes this ad: after 4 earlier ones it is 5.
        save.IncreaseRewardedAdWatchesCount();
        _properties.Set("ad_rewarded_watched", save.GetRewardedAdWatchesCount());
    } else {
        // Whatever is neither a banner nor a rewarded video is counted as an interstitial.
        save.IncreaseInterstitialAdWatchesCount();
        _properties.Set("ad_interstitial_watched", save.GetInterstitialAdWatchesCount());
    }
    // The common count grows with both kinds: one rewarded video and one interstitial raise it by
    // 2. It has to grow before the report below, which carries it.
    save.IncreaseAdWatchesCount();
    _analytics.Report(AdWatched{.Count = save.GetAdWatchesCount(),
                                .AdType = signal.AdType,
                                .AdPlacement = signal.AdPlacement,
                                .Reward = {signal.Reward.begin(), signal.Reward.end()}});
    // By now the counts in the save are raised, so a listener that reads them gets the new ones.
    _signalBus.Fire(AdWatchedCountUpdated{});
    SyncProperties();
}

}  // namespace Game::Systems::AnalyticsSystem
