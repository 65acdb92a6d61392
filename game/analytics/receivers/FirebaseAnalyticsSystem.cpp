/*
 * Sends reports through the base class and then, for UpdateUserProperties alone, a set of text
 * properties, both behind a flag that the signal bus raises through OnInitialized.
 */
#include "game/analytics/receivers/FirebaseAnalyticsSystem.h"

#include "engine/signals/SignalBus.h"
#include "game/analytics/receivers/UserPropertiesJson.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

constexpr std::size_t longestKey = 23;

}  // namespace

FirebaseAnalyticsSystem::FirebaseAnalyticsSystem(Services::IAnalyticsReceivers& receivers,
                                                 Engine::SignalBus& signalBus)
    : AppsFlyerAnalyticsSystem(receivers.Get(Services::EAnalyticsReceiver::Firebase)) {
    signalBus.Subscribe<FirebaseInitializedSignal>(this, &FirebaseAnalyticsSystem::OnInitialized);
}

void FirebaseAnalyticsSystem::OnInitialized() {
    LogSystem::Trace("Firebase analytics initialized.");
    _isFirebaseInitialized = true;
}

void FirebaseAnalyticsSystem::Report(const AnyReport& report) {
    if (!_isFirebaseInitialized) return;
    AppsFlyerAnalyticsSystem::Report(report);
    auto* update = std::get_if<UpdateUserProperties>(&report);
    if (!update) return;
    const auto known = IntoJson(update->Properties);
    nlohmann::ordered_json properties;
    // The service keeps the name "user_id" for itself.
    for (auto& [key, value] : known.items()) {
        // The new name is chosen before the cut, so it is held to 23 characters too. Two keys with
        // the same first 23 characters end up as one property, with the later value.
        const auto name = (key == "user_id" ? "game_user_id" : key).substr(0, longestKey);
        // Text goes as it is, since dump() would put it in quotes; true becomes "true" and 42
        // becomes "42".
        properties[name] = value.is_string() ? value : nlohmann::ordered_json(value.dump());
    }
    GetService().SetUserProperties(properties);
}

}  // namespace Game::Systems::AnalyticsSystem
