#pragma once

// What several headers refer to without its definition.

namespace Game {
struct DevModeChangedSignal;
struct DevModeCommandSignal;
}  // namespace Game
namespace Game::Managers::CoinManager {
struct CoinsUpdatedSignal;
}  // namespace Game::Managers::CoinManager
namespace Game::Managers::GameManager {
struct ApplicationPauseSignal;
struct GamePauseChangedSignal;
struct GameStateChangedSignal;
}  // namespace Game::Managers::GameManager
namespace Game::Managers::LifesManager {
struct LifesChangedSignal;
}  // namespace Game::Managers::LifesManager
namespace Game::Managers::NetworkManager {
class INetworkManager;
}  // namespace Game::Managers::NetworkManager
namespace Game::Managers::NetworkTimeManager {
class INetworkTimeManager;
}  // namespace Game::Managers::NetworkTimeManager
namespace Game::Managers::VersionManager {
enum class GameLevelGroup : int;
struct GameVersion;
}  // namespace Game::Managers::VersionManager
namespace Game::Systems {
class LogSystem;
}  // namespace Game::Systems
