#pragma once

namespace Game::Managers {

namespace BonusManager {

enum class BonusType : int;

// The player has more or fewer of a bonus.
struct BonusCountChangedSignal {};
struct BonusAcquireSignal {
    BonusType Type{};
};
struct BonusSpentSignal {
    BonusType Type{};
};

}  // namespace BonusManager

namespace BoosterManager {

enum class BoosterType : int;

// The player has more or fewer of a booster.
struct BoosterCountChangedSignal {};
struct BoosterAcquireSignal {
    BoosterType Type{};
};
struct BoosterSpentSignal {
    BoosterType Type{};
};

}  // namespace BoosterManager

}  // namespace Game::Managers
