#pragma once

// What several headers refer to without its definition.

namespace Game::Managers::BonusManager {
class BonusManager;
}  // namespace Game::Managers::BonusManager
namespace Game::Managers::BoosterManager {
class BoosterManager;
class BoosterPromoHandler;
}  // namespace Game::Managers::BoosterManager
namespace Game::Managers::GoalManager {
class GoalManager;
}  // namespace Game::Managers::GoalManager
namespace Game::Managers::LevelCompletedManager {
class LevelCompletedManager;
}  // namespace Game::Managers::LevelCompletedManager
