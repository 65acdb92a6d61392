/*
 * Sends the attribution service a chosen set of events, with all values turned into texts. Report
 * lets the generic system work first, then adds events of its own for won levels and watched ads,
 * and has payments validated. These extra events go through LogEvent too, so they get the same
 * conversion. A derived receiver built on another service shares all this except the validation.
 */
#include "game/analytics/receivers/AppsFlyerAnalyticsSystem.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/fields/EnumNames.h"
#include "services/attribution/IAttribution.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

constexpr int appsFlyerMilestones[] = {1, 5, 10, 15, 20, 25, 30, 45, 60, 90, 120};
// LevelWon and LogRevenue are not in the list, yet Report handles them itself below. AdWatched is
// in the list and handled there as well.
constexpr ReceiverRules appsFlyerRules{
    .Events = ReportFilter::Only<StarChestRewardReceived, LevelChestRewardReceived, AdChestRewardReceived,
                                 AdSuperChestRewardReceived, UpdateRequired, UserReturnedRolling,
                                 UserReturned, AdWatched>(),
    .Milestones = appsFlyerMilestones};
constexpr int countedAds[] = {5, 10, 15, 20};

// Strings stay as they are and the rest becomes JSON text: {"af_level": 12} turns into
// {"af_level": "12"}. Null has no items and gives an empty object, which is why ReportAd may pass
// nullptr.
nlohmann::ordered_json IntoTexts(const nlohmann::ordered_json& parameters) {
    auto texts = nlohmann::ordered_json::object();
    for (auto& [key, value] : parameters.items()) {
        texts[key] = value.is_string() ? value : nlohmann::ordered_json(value.dump());
    }
    return texts;
}

}  // namespace

AppsFlyerAnalyticsSystem::AppsFlyerAnalyticsSystem(
    Services::IAnalyticsReceivers& receivers, Services::IAttribution& attribution,
    Engine::Named<std::string, "GooglePlayPublicKey"> publicKey)
    : GenericAnalyticsSystem(appsFlyerRules),
      _service(receivers.Get(Services::EAnalyticsReceiver::AppsFlyer)),
      _attribution(&attribution),
      _publicKey(*publicKey) {}

// Leaves _attribution null and the key empty, which turns ReportRevenue off.
AppsFlyerAnalyticsSystem::AppsFlyerAnalyticsSystem(Services::IAnalytics& service)
    : GenericAnalyticsSystem(appsFlyerRules), _service(service) {}

void AppsFlyerAnalyticsSystem::Report(const AnyReport& report) {
    GenericAnalyticsSystem::Report(report);
    if (auto* victory = std::get_if<LevelWon>(&report)) {
        LogEvent("af_level_achieved", {{"af_level", victory->Level}});
    } else if (auto* ad = std::get_if<AdWatched>(&report)) {
        ReportAd(*ad);
    } else if (auto* revenue = std::get_if<LogRevenue>(&report)) {
        ReportRevenue(revenue->EventData);
    }
}

void AppsFlyerAnalyticsSystem::LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) {
    _service.LogEvent(name, IntoTexts(parameters));
}

// The three checks are independent, so one ad can cause several events. A rewarded tenth ad gives
// "ad_watched_10", "ad_rewarded_watched" and "ad_watched_plus5"; a 25th ad without reward gives
// only the last.
void AppsFlyerAnalyticsSystem::ReportAd(const AdWatched& ad) {
    if (std::ranges::count(countedAds, ad.Count) > 0)
        LogEvent(fmt::format("ad_watched_{}", ad.Count), nullptr);
    if (ad.AdType == EAdType::RewardedVideo) LogEvent("ad_rewarded_watched", nullptr);
    // Goes on with every fifth ad after the numbered events have ended at 20.
    if (ad.Count % 5 == 0) LogEvent("ad_watched_plus5", nullptr);
}

void AppsFlyerAnalyticsSystem::ReportRevenue(const RevenueEventData& data) {
    // Null when the object was made for another service; there is nothing to validate with then.
    if (!_attribution) return;
    auto& payment = data.BuyResultArgs;
    // Price and currency are passed as the payment holds them, without the conversion that the
    // Amplitude receiver makes.
    _attribution->ValidatePurchase({.PublicKey = _publicKey,
                                    .Signature = payment.Signature,
                                    .PurchaseData = payment.Payload,
                                    .Price = fmt::format("{}", payment.Price),
                                    .Currency = std::string(Engine::EnumToText(payment.CurrencyType))});
}

}  // namespace Game::Systems::AnalyticsSystem
