#pragma once

// What several headers refer to without its definition.

namespace Game::Managers::CoinManager {
class CoinManager;
}  // namespace Game::Managers::CoinManager
namespace Game::Managers::CoinMarket {
class CoinMarket;
}  // namespace Game::Managers::CoinMarket
namespace Game::Managers::CurrencyManager {
class CurrencyManager;
}  // namespace Game::Managers::CurrencyManager
namespace Game::Managers::EnergyManager {
class EnergyManager;
}  // namespace Game::Managers::EnergyManager
namespace Game::Managers::EnergyStorageManager {
class EnergyStorageManager;
}  // namespace Game::Managers::EnergyStorageManager
namespace Game::Managers::LifeStorageManager {
class LifeStorageManager;
}  // namespace Game::Managers::LifeStorageManager
namespace Game::Managers::LifesManager {
class LifesManager;
}  // namespace Game::Managers::LifesManager
namespace Game::Managers::StarManager {
class StarManager;
}  // namespace Game::Managers::StarManager
namespace Game::Systems {
enum class AdShowResult : int;
class AdSystem;
}  // namespace Game::Systems
