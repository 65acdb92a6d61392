#include "game/analytics/GenericAnalyticsSystem.h"

#include "engine/fields/EnumNames.h"

namespace Game::Systems::AnalyticsSystem {

using Parameters = nlohmann::ordered_json;

namespace {

Parameters Describe(int level, const LevelBoosts& boosts) {
    return {{"level_number", level},
            {"boost_speed_mult_used", boosts.SpeedMultUsed},
            {"boost_resources_mult_used", boosts.ResourcesMultUsed},
            {"boosts_extra_time_used", boosts.ExtraTimeUsed},
            {"boosts_hammer_used", boosts.HammerUsed}};
}

// Three keys end in a blank: the reports that are drawn from these events know them so.
Parameters Describe(int level, const LevelBoosts& boosts, const LevelVictory& victory) {
    auto parameters = Describe(level, boosts);
    parameters.update({{"star", victory.Star},
                       {"time_left", victory.TimeLeft},
                       {"time_left_with_reward", victory.TimeLeftWithReward},
                       {"time_to_lose_star", victory.TimeToLoseStar},
                       {"currency_added ", victory.Currency},
                       {"ad_double_reward ", victory.AdDouble ? "yes" : "no"},
                       {"task_canceled ", victory.TaskCanceled}});
    return parameters;
}

Parameters Describe(int level, const LevelBoosts& boosts, int progress) {
    auto parameters = Describe(level, boosts);
    parameters["closeness"] = progress;
    return parameters;
}

}  // namespace

void GenericAnalyticsSystem::UpdateRequired(const std::string& version) {
    LogEvent("min_version", {{"version", version}});
}

void GenericAnalyticsSystem::LevelStart(int level, const LevelBoosts& boosts) {
    LogEvent("level_start", {{"level_number", level},
                             {"boost_speed_mult_used", boosts.SpeedMultUsed},
                             {"boost_resources_mult_used", boosts.ResourcesMultUsed}});
}

void GenericAnalyticsSystem::LevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory,
                                      int levelTime) {
    auto parameters = Describe(level, boosts, victory);
    parameters["level_time"] = levelTime;
    LogEvent("level_won", parameters);
}

void GenericAnalyticsSystem::LevelLosed(int level, const LevelBoosts& boosts, int progress) {
    LogEvent("level_losed", Describe(level, boosts, progress));
}

void GenericAnalyticsSystem::PreviousLevelStart(int level) {
    LogEvent("previous_level_start", {{"level_number", level}});
}

void GenericAnalyticsSystem::PreviousLevelWon(int level, const LevelBoosts& boosts,
                                              const LevelVictory& victory) {
    LogEvent("previous_level_won", Describe(level, boosts, victory));
}

void GenericAnalyticsSystem::PreviousLevelLosed(int level, const LevelBoosts& boosts, int progress) {
    LogEvent("previous_level_losed", Describe(level, boosts, progress));
}

void GenericAnalyticsSystem::ItemPurchase(EAnalyticsItemType type, int count, float price) {
    LogEvent("item_purchase", {{"item_type", Engine::EnumToText(type)}, {"count", count}, {"price", price}});
}

void GenericAnalyticsSystem::ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) {
    if (reason != EBuyItemReason::Tutorial) return;
    LogEvent(
        "item_for_free",
        {{"item_type", Engine::EnumToText(type)}, {"count", count}, {"reason", Engine::EnumToText(reason)}});
}

}  // namespace Game::Systems::AnalyticsSystem
