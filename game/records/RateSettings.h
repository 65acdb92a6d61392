#pragma once

#include "engine/Forward.h"

namespace Game::Managers::RateManager {

// When the player may first be asked to rate the game.
struct RateSettings {
    enum class Trigger : int { StarChest = 0, LevelChest = 1 };

    int Level = 30;
    Trigger ChestTrigger = Trigger::LevelChest;

    void Fields(Engine::FieldVisitor& visit);
};

// What the player was asked so far; kept in the save.
struct Settings {
    bool IsRated = false;
    bool IsFirstRateEvent = false;
    // Network time of the last prompt.
    double LastTime = 0;
};

}  // namespace Game::Managers::RateManager
