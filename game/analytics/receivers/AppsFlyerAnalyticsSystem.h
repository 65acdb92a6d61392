#pragma once

#include "engine/container/Container.h"
#include "game/analytics/receivers/GenericAnalyticsSystem.h"
#include "services/analytics/IAnalytics.h"

namespace Services {
class IAttribution;
}

namespace Game::Systems::AnalyticsSystem {

// Tells the attribution service what shows the worth of an advertisement: how far its players come, how many
// ads they watch, and what they pay. All values are texts.
class AppsFlyerAnalyticsSystem : public GenericAnalyticsSystem {
public:
    // `publicKey`: of the store, to check what players have paid.
    AppsFlyerAnalyticsSystem(Services::IAnalyticsReceivers& receivers, Services::IAttribution& attribution,
                             Engine::Named<std::string, "GooglePlayPublicKey"> publicKey);
    void Report(const AnyReport& report) override;

protected:
    // For another service that wants to know the same.
    explicit AppsFlyerAnalyticsSystem(Services::IAnalytics& service);
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override;
    Services::IAnalytics& GetService() const { return _service; }

private:
    void ReportAd(const AdWatched& ad);
    void ReportRevenue(const RevenueEventData& data);

    Services::IAnalytics& _service;
    Services::IAttribution* _attribution = nullptr;
    std::string _publicKey;
};

}  // namespace Game::Systems::AnalyticsSystem
