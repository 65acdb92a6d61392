#pragma once

#include "engine/Forward.h"
#include "game/records/BoosterPlayerSettings.h"

namespace Game::Managers::BoosterManager {

// How one booster is balanced for one group of players.
struct BoosterBalanceSettings {
    BoosterType Type = BoosterType::Acceleration;
    // What a new player has.
    int StartCount = 0;
    // The first level, from 0, that it can be used in.
    int UnlockLevel = 0;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Managers::BoosterManager
