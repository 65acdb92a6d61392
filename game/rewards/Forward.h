#pragma once

// What several headers refer to without its definition.

namespace Game::Managers::ChestManager {
class ChestManager;
class LevelChestTarget;
}  // namespace Game::Managers::ChestManager
namespace Game::Managers::DailyRewardsManager {
class DailyRewardsManager;
}  // namespace Game::Managers::DailyRewardsManager
namespace Game::Managers::SaleManager {
class SaleManager;
}  // namespace Game::Managers::SaleManager
namespace Game::Rewards {
class RewardGiver;
struct RewardOrigin;
}  // namespace Game::Rewards
namespace Game::Systems::FacebookSDKSystem {
class FacebookSDK;
}  // namespace Game::Systems::FacebookSDKSystem
namespace Game::Systems::PremiumMarket {
class InAppManager;
class PremiumMarket;
}  // namespace Game::Systems::PremiumMarket
