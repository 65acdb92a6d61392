/*
 * Sends a chosen set of events to Facebook, but only while its SDK is initialized. The generic
 * system gets the rules below and calls LogEvent with the events.
 */
#include "game/analytics/receivers/FacebookAnalyticsSystem.h"

#include "game/rewards/login/FacebookSDK.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

constexpr int facebookMilestones[] = {15, 30};
constexpr ReceiverRules facebookRules{
    .Events = ReportFilter::Only<StarChestRewardReceived, LevelChestRewardReceived, AdChestRewardReceived,
                                 AdSuperChestRewardReceived, UpdateRequired, UserReturnedRolling,
                                 UserReturned, RateV1, RateV2>(),
    .Milestones = facebookMilestones};

}  // namespace

// Takes the SDK lazily and does not ask for it here, so the receiver can be created before the SDK
// is needed.
FacebookAnalyticsSystem::FacebookAnalyticsSystem(Services::IAnalyticsReceivers& receivers,
                                                 Engine::Lazy<FacebookSDKSystem::FacebookSDK> network)
    : GenericAnalyticsSystem(facebookRules),
      _service(receivers.Get(Services::EAnalyticsReceiver::Facebook)),
      _network(network) {}

void FacebookAnalyticsSystem::LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) {
    // Asks anew for each event. One that comes before the SDK is ready is dropped, not kept for
    // later.
    if (_network.Get().IsInitialized()) _service.LogEvent(name, parameters);
}

}  // namespace Game::Systems::AnalyticsSystem
