#pragma once

namespace Game::Managers {

namespace BonusManager {

// The player has more or fewer of a bonus.
struct BonusCountChangedSignal {};

}  // namespace BonusManager

namespace BoosterManager {

// The player has more or fewer of a booster.
struct BoosterCountChangedSignal {};

}  // namespace BoosterManager

}  // namespace Game::Managers
