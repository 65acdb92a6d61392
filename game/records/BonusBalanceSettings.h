#pragma once

#include "engine/fields/FieldVisitor.h"
#include "game/records/BonusPlayerSettings.h"

namespace Game::Managers::BonusManager {

// What one bonus does, and from which level on.
struct BonusBalanceSettings {
    int UnlockLevel = 0;
    // Seconds; 0 for what works at once.
    float Time = 0;
    float Multiplier = 1;
    BonusType Type = BonusType::Acceleration;

    void Fields(Engine::FieldVisitor& visit) {
        visit("UnlockLevel", UnlockLevel)("Time", Time)("Multiplier", Multiplier)("Type", Type);
    }
};

}  // namespace Game::Managers::BonusManager
