/*
 * Turns the attribution service's conversion data from JSON into a signal with plain texts, and
 * writes the outcome of purchase checks to the log.
 */
#include "game/analytics/messaging/AppsFlyerTrackerCallbacks.h"

#include <nlohmann/json.hpp>

#include "engine/signals/SignalBus.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems::AnalyticsSystem {

void AppsFlyerTrackerCallbacks::OnConversionData(const std::string& data) {
    // With `false` a broken text throws no exception but gives a discarded value, which is no
    // object and so ends the method below.
    const auto record = nlohmann::json::parse(data, nullptr, false);
    if (!record.is_object()) return;
    AppsFlyerConversionDataReceived signal;
    for (auto& [key, value] : record.items()) {
        // Strings are taken bare, since dump() would put quotes around them. Other values become
        // their JSON text: 5 gives "5", null gives "null".
        signal.Properties[key] = value.is_string() ? value.get<std::string>() : value.dump();
    }
    _signalBus.Fire(signal);
    LogSystem::Info("AppsFlyerTrackerCallbacks:: got conversion data = " + data);
}

void AppsFlyerTrackerCallbacks::OnPurchaseValidated(const std::string& result) {
    LogSystem::Info("AppsFlyer validation result: " + result);
}

void AppsFlyerTrackerCallbacks::OnPurchaseRefused(const std::string& error) {
    LogSystem::Error("AppsFlyer validation error: " + error);
}

}  // namespace Game::Systems::AnalyticsSystem
