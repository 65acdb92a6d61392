#pragma once

#include "engine/Forward.h"
#include "game/records/BonusPlayerSettings.h"

namespace Game::Managers::BonusManager {

// How one bonus is balanced for one group of players.
struct BonusBalanceSettings {
    BonusType Type = BonusType::MultifunctionalHammer;
    // What a new player has.
    int StartCount = 0;
    // The first level, from 0, that offers it.
    int UnlockLevel = 0;
    // With how much force the hammer strikes.
    float Multiplier = 1;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Managers::BonusManager
