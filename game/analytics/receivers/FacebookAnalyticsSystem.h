#pragma once

#include "engine/container/Container.h"
#include "game/analytics/receivers/GenericAnalyticsSystem.h"
#include "game/rewards/Forward.h"
#include "services/analytics/IAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// The social network hears of rewards, ratings and two milestones, once its library has started.
class FacebookAnalyticsSystem final : public GenericAnalyticsSystem {
public:
    FacebookAnalyticsSystem(Services::IAnalyticsReceivers& receivers,
                            Engine::Lazy<FacebookSDKSystem::FacebookSDK> network);

protected:
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override;

private:
    Services::IAnalytics& _service;
    Engine::Lazy<FacebookSDKSystem::FacebookSDK> _network;
};

}  // namespace Game::Systems::AnalyticsSystem
