/*
 * Binds what carries the game's reports to the outside services, in one installer for the run and
 * one for a level. The run's installer takes its keys through Fields, and InstallBindings then
 * spreads the logging flag, declares the signals and binds receivers, group and handlers. The
 * receivers share one interface, by which the group collects them and passes each report on in
 * turn. The level's installer adds the counting within a level, which relies on the group and the
 * player's context bound for the run.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/analytics/AnalyticsLevelContext.h"
#include "game/analytics/AnalyticsUserProperties.h"
#include "game/analytics/GameAnalyticsGroup.h"
#include "game/analytics/handlers/AnalyticsPropertiesHandler.h"
#include "game/analytics/handlers/AnalyticsRetentionHandler.h"
#include "game/analytics/handlers/AnalyticsSessionBeginHandler.h"
#include "game/analytics/handlers/ApplicationLevelContextQuitHandler.h"
#include "game/analytics/handlers/ApplicationQuitHandler.h"
#include "game/analytics/handlers/AppsFlyerAnalyticsDataHandler.h"
#include "game/analytics/handlers/LevelQuitToMenuHandler.h"
#include "game/analytics/messaging/AppsFlyerInitializer.h"
#include "game/analytics/messaging/AppsFlyerTrackerCallbacks.h"
#include "game/analytics/messaging/FirebaseMessagingSystem.h"
#include "game/analytics/receivers/AmplitudeAnalitycsSystem.h"
#include "game/analytics/receivers/AppsFlyerAnalyticsSystem.h"
#include "game/analytics/receivers/EngineAnalyticsSystem.h"
#include "game/analytics/receivers/FacebookAnalyticsSystem.h"
#include "game/analytics/receivers/FirebaseAnalyticsSystem.h"
#include "game/shared/AnalyticsSignals.h"

namespace Game::Systems::AnalyticsSystem {

// For the whole run. The keys of the services come with the build's settings.
class AnalyticsInstaller final : public Engine::Installer {
public:
    // One IsLogging setting serves two services; InstallBindings copies it into the settings of
    // each.
    void Fields(Engine::FieldVisitor& visit) override {
        visit("AmplitudeApiKey", _amplitude.ApiKey)("AppsFlyerDevKey", _attribution.DeveloperKey)(
            "AndroidPackageName", _attribution.ApplicationId)("GooglePlayPublicKey", _googlePlayPublicKey)(
            "IsLogging", _isLogging);
    }

    void InstallBindings(Engine::Container& container) override {
        // The flag goes into both settings before they are bound below, so whoever is given them
        // finds it set.
        _amplitude.IsLogging = _attribution.IsDebug = _isLogging;
        auto& signals = container.Signals();
        signals.Declare<AppsFlyerConversionDataReceived>();
        signals.Declare<RemoteMessageReceived>();
        signals.Declare<FirebaseInitializedSignal>();
        signals.Declare<AdWatchedCountUpdated>();
        container.Bind<AnalyticsGlobalContext>();
        BindReceivers(container);
        // Bound under the group's interface alone, apart from the IGameAnalytics receivers that
        // its constructor collects.
        container.Bind<GameAnalyticsGroup>().OnlyAs<IGameAnalyticsGroup>();
        container.Bind<AnalyticsUserProperties>();
        container.Bind<AnalyticsPropertiesHandler>();
        container.Bind<Handlers::AnalyticsRetentionHandler>();
        container.Bind<Handlers::ApplicationQuitHandler>();
        container.Bind<Handlers::AnalyticsSessionBeginHandler>();
        container.Bind<Handlers::AppsFlyerAnalyticsDataHandler>();
        container.BindValue(_attribution);
        container.Bind<AppsFlyerTrackerCallbacks>();
        container.Bind<AppsFlyerInitializer>();
        container.Bind<FirebaseMessagingSystem>();
    }

private:
    // Reports reach them in this order.
    void BindReceivers(Engine::Container& container) {
        // A further receiver needs the same OnlyAs, or the group is not given it. Its place among
        // these lines decides when it gets a report.
        container.Bind<EngineAnalyticsSystem>().OnlyAs<IGameAnalytics>();
        // The key is a plain string, so the id is what tells it from other bound strings.
        container.BindValue(_googlePlayPublicKey).WithId("GooglePlayPublicKey");
        container.Bind<AppsFlyerAnalyticsSystem>().OnlyAs<IGameAnalytics>();
        container.Bind<FirebaseAnalyticsSystem>().OnlyAs<IGameAnalytics>();
        container.Bind<FacebookAnalyticsSystem>().OnlyAs<IGameAnalytics>();
        container.BindValue(_amplitude);
        container.Bind<AmplitudeAnalitycsSystem>().OnlyAs<IGameAnalytics>();
    }

    AmplitudeSettings _amplitude;
    // The package name has a default, which the AndroidPackageName field can replace.
    Services::AttributionSettings _attribution{.DeveloperKey = {}, .ApplicationId = "com.quorlin.brennvale"};
    std::string _googlePlayPublicKey;
    bool _isLogging = false;
};
BRENNVALE_COMPONENT(AnalyticsInstaller, Engine::Installer);

// For a level.
class AnalyticsLevelContextInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // The counters are members of this object, so a new instance for a level starts them from
        // zero.
        container.Bind<AnalyticsLevelContext>();
        container.Bind<Handlers::ApplicationLevelContextQuitHandler>();
        container.Bind<Handlers::LevelQuitToMenuHandler>();
    }
};
BRENNVALE_COMPONENT(AnalyticsLevelContextInstaller, Engine::Installer);

}  // namespace Game::Systems::AnalyticsSystem
