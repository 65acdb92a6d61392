/*
 * Passes conversion data on to the game over the signal bus, while the answers about purchases go
 * no further than the log.
 */
#pragma once

#include "engine/Forward.h"
#include "services/attribution/IAttribution.h"

namespace Game::Systems::AnalyticsSystem {

// Hears the answers of the attribution service.
class AppsFlyerTrackerCallbacks final : public Services::IAttributionListener {
public:
    explicit AppsFlyerTrackerCallbacks(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}

    void OnConversionData(const std::string& data) override;
    void OnPurchaseValidated(const std::string& result) override;
    void OnPurchaseRefused(const std::string& error) override;

private:
    // Not owned; has to outlive this listener.
    Engine::SignalBus& _signalBus;
};

}  // namespace Game::Systems::AnalyticsSystem
