#pragma once

// What several headers refer to without its definition.

namespace Game::Entities {
enum class EResourceType : int;
}  // namespace Game::Entities
namespace Game::Managers::BonusManager {
struct BonusPlayerSettings;
}  // namespace Game::Managers::BonusManager
namespace Game::Managers::BoosterManager {
struct BoosterPlayerSettings;
}  // namespace Game::Managers::BoosterManager
namespace Game::Managers::LevelSettingsManager {
enum class ELevelType : int;
struct LevelSettings;
}  // namespace Game::Managers::LevelSettingsManager
namespace Game::Managers::SaleManager {
struct Sale;
}  // namespace Game::Managers::SaleManager
namespace Game::Systems::AnalyticsSystem {
enum class EScreenType : int;
}  // namespace Game::Systems::AnalyticsSystem
namespace Game::Systems::FacebookSDKSystem {
struct FacebookLoginSettings;
}  // namespace Game::Systems::FacebookSDKSystem
namespace Game::Systems::PremiumMarket {
struct PremiumProduct;
}  // namespace Game::Systems::PremiumMarket
