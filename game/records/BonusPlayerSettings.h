#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::BonusManager {

enum class BonusType : int {
    Acceleration = 0,
    QuickResourceRecovery = 1,
    MultifunctionalHammer = 2,
    CancelTask = 3
};

inline constexpr Engine::EnumName<BonusType> bonusTypeNames[] = {
    {BonusType::Acceleration, "Acceleration"},
    {BonusType::QuickResourceRecovery, "QuickResourceRecovery"},
    {BonusType::MultifunctionalHammer, "MultifunctionalHammer"},
    {BonusType::CancelTask, "CancelTask"}};
constexpr std::span<const Engine::EnumName<BonusType>> NamesOf(BonusType) {
    return bonusTypeNames;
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
