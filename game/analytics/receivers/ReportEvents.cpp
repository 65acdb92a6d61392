/*
 * Turns a report into the name and parameters of an event, or into nothing. DescribeReport visits
 * the variant, and overload resolution picks the Describe for the record inside. The helpers above
 * them build what several events have in common, such as the level parameters or the items of a
 * chest. The functions share no state, and each call builds a new event.
 */
#include "game/analytics/receivers/ReportEvents.h"

#include <fmt/format.h>

#include "engine/fields/EnumNames.h"
#include "game/shared/StringExtensions.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

using Parameters = nlohmann::ordered_json;
using Event = AnalyticsEvent;

// The names of enum values become event values and, in AddItems, parts of keys, so renaming one
// changes the events.
std::string Name(auto value) {
    return std::string(Engine::EnumToText(value));
}

const char* YesOrNo(bool value) {
    return value ? "yes" : "no";
}

// Coins are summed under "currency_added", while each other kind gets a key of its own, where a
// second entry would replace the first. Coins of 50 and 20 give 70. `parameters` has to be an
// object already: value() throws on null.
void AddItems(Parameters& parameters, const AnalyticsItems& items) {
    for (auto& [type, count] : items) {
        // A count of 0 or less leaves no key at all, rather than a zero.
        if (count <= 0) continue;
        if (type == EAnalyticsItemType::Coin) {
            parameters["currency_added"] = parameters.value("currency_added", 0) + count;
        } else {
            parameters[Name(type) + "_added"] = count;
        }
    }
}

Event ChestEvent(const char* name, const AnalyticsItems& items, bool isDoubled) {
    Event event{name, Parameters::object()};
    AddItems(event.Parameters, items);
    event.Parameters["ad_double_reward"] = YesOrNo(isDoubled);
    return event;
}

// Shared by the events that end a level, won or not. LevelStart writes its own shorter list,
// without extra time and hammer.
Parameters LevelParameters(int level, const LevelBoosts& boosts) {
    return {{"level_number", level},
            {"boost_speed_mult_used", boosts.SpeedMultUsed},
            {"boost_resources_mult_used", boosts.ResourcesMultUsed},
            {"boosts_extra_time_used", boosts.ExtraTimeUsed},
            {"boosts_hammer_used", boosts.HammerUsed}};
}

// Three keys end in a blank: the reports that are drawn from these events know them so.
Event VictoryEvent(const char* name, const auto& report) {
    const LevelVictory& victory = report.Victory;
    Event event{name, LevelParameters(report.Level, report.Boosts)};
    // update() adds these after the level's parameters, in this order, since ordered_json keeps
    // the order of insertion. `star` stays a JSON boolean, while the doubling goes as "yes" or
    // "no".
    event.Parameters.update({{"star", victory.Star},
                             {"time_left", victory.TimeLeft},
                             {"time_left_with_reward", victory.TimeLeftWithReward},
                             {"time_to_lose_star", victory.TimeToLoseStar},
                             {"currency_added ", victory.Currency},
                             {"ad_double_reward ", YesOrNo(victory.AdDouble)},
                             {"task_canceled ", victory.TaskCanceled}});
    return event;
}

// Serves lost and quit levels alike, since both have Level, Boosts and Progress.
Event DefeatEvent(const char* name, const auto& report) {
    Event event{name, LevelParameters(report.Level, report.Boosts)};
    event.Parameters["closeness"] = report.Progress;
    return event;
}

Event QuitEvent(const char* name, const auto& report) {
    // A quit is a defeat with a reason added, so a new parameter in DefeatEvent reaches the quit
    // events too.
    auto event = DefeatEvent(name, report);
    event.Parameters["reason"] = Name(report.Reason);
    return event;
}

Event SocialEvent(const char* name, const auto& report) {
    return {name,
            {{"share_type", Name(report.ShareType)},
             {"social_network", Name(report.SocialNetwork)},
             {"sender_id", report.SenderId},
             {"recipientId", report.RecipientId}}};
}

// ---- What is no event has no function of its own.

std::optional<Event> Describe(const auto&) {
    // Overload resolution prefers a plain function to this template when both fit equally. A new
    // kind of report therefore builds without an overload and just sends nothing. An overload has
    // to stand above DescribeReport to be found.
    return std::nullopt;
}

std::optional<Event> Describe(const StarChestRewardReceived& report) {
    return ChestEvent("window_chest_star_received", report.Items, report.AdDouble);
}
std::optional<Event> Describe(const LevelChestRewardReceived& report) {
    return ChestEvent("window_chest_level_received", report.Items, report.AdDouble);
}
std::optional<Event> Describe(const AdChestRewardReceived& report) {
    return ChestEvent("window_chest_ad_received", report.Items, report.AdDouble);
}
std::optional<Event> Describe(const AdSuperChestRewardReceived& report) {
    return ChestEvent("window_chest_super_ad_received", report.Items, report.AdDouble);
}

std::optional<Event> Describe(const LevelStart& report) {
    return Event{"level_start",
                 {{"level_number", report.Level},
                  {"boost_speed_mult_used", report.Boosts.SpeedMultUsed},
                  {"boost_resources_mult_used", report.Boosts.ResourcesMultUsed}}};
}
std::optional<Event> Describe(const LevelWon& report) {
    auto event = VictoryEvent("level_won", report);
    // LevelTime exists in LevelWon alone, so it cannot move into VictoryEvent, which
    // PreviousLevelWon uses too.
    event.Parameters["level_time"] = report.LevelTime;
    return event;
}
std::optional<Event> Describe(const LevelLosed& report) {
    return DefeatEvent("level_losed", report);
}
std::optional<Event> Describe(const LevelQuit& report) {
    return QuitEvent("level_quit", report);
}
std::optional<Event> Describe(const PreviousLevelStart& report) {
    // The outer braces make the parameters an object: level 7 gives {"level_number": 7}. With the
    // inner pair alone they would be an array of two values.
    return Event{"previous_level_start", {{"level_number", report.Level}}};
}
std::optional<Event> Describe(const PreviousLevelWon& report) {
    return VictoryEvent("previous_level_won", report);
}
std::optional<Event> Describe(const PreviousLevelLosed& report) {
    return DefeatEvent("previous_level_losed", report);
}
std::optional<Event> Describe(const PreviousLevelQuit& report) {
    return QuitEvent("previous_level_quit", report);
}

std::optional<Event> Describe(const FirstInteraction&) {
    return Event{"first_interaction", nullptr};
}
std::optional<Event> Describe(const PushNotificationEnable&) {
    return Event{"push_notification_enable", nullptr};
}
std::optional<Event> Describe(const PushNotificationClick&) {
    return Event{"push_notification_click", nullptr};
}
std::optional<Event> Describe(const UserSignup& report) {
    return Event{"user_signup", {{"authentication_network", Name(report.Network)}}};
}
std::optional<Event> Describe(const SocialShare& report) {
    return SocialEvent("social_share", report);
}
std::optional<Event> Describe(const SocialAccept& report) {
    return SocialEvent("social_accept", report);
}

std::optional<Event> Describe(const CurrencyPurchase& report) {
    return Event{"currency_purchase",
                 {{"currency_added", report.CurrencyAdded}, {"product_id", report.ProductId}}};
}
std::optional<Event> Describe(const ItemPurchase& report) {
    return Event{"item_purchase",
                 {{"item_type", Name(report.Item)}, {"count", report.Count}, {"price", report.Price}}};
}
// Gifts of lessons alone: the others have events of their own.
std::optional<Event> Describe(const ItemForFree& report) {
    // Past this check the reason can only be Tutorial, so each event sent has the same `reason`.
    if (report.Reason != EBuyItemReason::Tutorial) return std::nullopt;
    return Event{
        "item_for_free",
        {{"item_type", Name(report.Item)}, {"count", report.Count}, {"reason", Name(report.Reason)}}};
}

std::optional<Event> Describe(const SupportButtonClick& report) {
    return Event{"support_button", {{"level_number", report.Level}}};
}
std::optional<Event> Describe(const PrivacyButtonClick&) {
    return Event{"privacy_button", nullptr};
}
std::optional<Event> Describe(const NoLifes&) {
    return Event{"no_lifes", nullptr};
}
std::optional<Event> Describe(const NoEnergy&) {
    return Event{"no_energy", nullptr};
}
std::optional<Event> Describe(const UserReturnedRolling& report) {
    // The day is part of the name, so each day is an event of its own: day 3 gives
    // "returned_on_d3".
    return Event{fmt::format("returned_on_d{}", report.Day), nullptr};
}
std::optional<Event> Describe(const UserReturned& report) {
    return Event{fmt::format("returned_on_d{}_r", report.Day), nullptr};
}
std::optional<Event> Describe(const RateV1& report) {
    return Event{"rating_v1", {{"rate", report.Rate}}};
}
std::optional<Event> Describe(const RateV2& report) {
    return Event{"rating", {{"trigger", Name(report.Trigger)}, {"rating", Name(report.Rating)}}};
}

std::optional<Event> Describe(const DailyRewardReceived& report) {
    Event event{"daily_reward_received", Parameters::object()};
    AddItems(event.Parameters, report.Items);
    // Sent as text, unlike the counts beside it: day 3 becomes "3".
    event.Parameters["day"] = std::to_string(report.Day);
    return event;
}
std::optional<Event> Describe(const UpdateRequired& report) {
    return Event{"min_version", {{"version", report.Version}}};
}
std::optional<Event> Describe(const StorageEnergyUsed& report) {
    // The saved level is shifted to the count that the other events use, so a saved 4 is sent as
    // 5.
    return Event{"storage_energy_used", {{"count", report.Count}, {"level", report.Level + 1}}};
}
std::optional<Event> Describe(const AdWatched& report) {
    Event event{"ad_watched",
                {{"ad_type", Name(report.AdType)},
                 {"ad_placement", StringExtensions::ToUnderscoreCase(Name(report.AdPlacement))}}};
    AddItems(event.Parameters, report.Reward);
    return event;
}
std::optional<Event> Describe(const InAppError& report) {
    return Event{"purchase_error", {{"reason", Name(report.Reason)}}};
}
std::optional<Event> Describe(const FBConnection& report) {
    // Only two words go out: all results but Success count as "fail", and the coins are sent
    // either way.
    const bool isConnected = report.Result == EFBConnectionResult::Success;
    return Event{"fb_connection",
                 {{"result", isConnected ? "success" : "fail"}, {"currency_added", report.CurrencyAdded}}};
}
std::optional<Event> Describe(const FBDisconnection&) {
    return Event{"fb_disconnect", nullptr};
}

}  // namespace

std::optional<AnalyticsEvent> DescribeReport(const AnyReport& report) {
    // std::visit needs one return type for all alternatives, which is why each Describe returns an
    // optional even where it always has an event.
    return std::visit([](auto& one) { return Describe(one); }, report);
}

}  // namespace Game::Systems::AnalyticsSystem
