#pragma once

#include <array>
#include <string_view>

namespace Game::Managers::BonusManager {

enum class BonusType : int {
    Acceleration = 0,
    QuickResourceRecovery = 1,
    MultifunctionalHammer = 2,
    CancelTask = 3
};

constexpr std::array<std::string_view, 4> NamesOf(BonusType) {
    return {"Acceleration", "QuickResourceRecovery", "MultifunctionalHammer", "CancelTask"};
}

// Whether the player has armed the bonus.
enum class BonusState : int { Stop = 0, Start = 1 };

// What the player has of one bonus; kept in the save.
struct BonusPlayerSettings {
    int CountBonus = 0;
    BonusType Type = BonusType::Acceleration;
    BonusState State = BonusState::Stop;
};

}  // namespace Game::Managers::BonusManager
