#pragma once

namespace Game::Managers::BonusManager {

enum class BonusType : int {
    Acceleration = 0,
    QuickResourceRecovery = 1,
    MultifunctionalHammer = 2,
    CancelTask = 3
};

// Whether the player has armed the bonus.
enum class BonusState : int { Stop = 0, Start = 1 };

// What the player has of one bonus; kept in the save.
struct BonusPlayerSettings {
    int CountBonus = 0;
    BonusType Type = BonusType::Acceleration;
    BonusState State = BonusState::Stop;
};

}  // namespace Game::Managers::BonusManager
