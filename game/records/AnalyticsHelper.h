/*
 * Maps booster and bonus types to the item types used for analytics, with one overload for each
 * enum.
 */
#pragma once

#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/records/EAnalyticsItemType.h"

// As what boosters and bonuses are reported.
namespace Game::Systems::AnalyticsSystem::AnalyticsHelper {

constexpr EAnalyticsItemType ConvertType(Managers::BoosterManager::BoosterType type) {
    // Every booster type other than `Acceleration`, including one added later, counts as
    // `ResourcesMultiplier`.
    return type == Managers::BoosterManager::BoosterType::Acceleration
               ? EAnalyticsItemType::SpeedMultiplier
               : EAnalyticsItemType::ResourcesMultiplier;
}
// The parameter only selects the overload.
constexpr EAnalyticsItemType ConvertType(Managers::BonusManager::BonusType) {
    return EAnalyticsItemType::Hammer;
}

}  // namespace Game::Systems::AnalyticsSystem::AnalyticsHelper
