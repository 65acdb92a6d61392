#pragma once

#include "engine/Forward.h"

namespace Game::Managers::LevelSettingsManager {

// What the content build has found out about the levels.
struct LevelList {
    // The levels of the game: those from 0 on without a gap. What comes later is for trying things out.
    int Count = 0;
    // How many of all levels are in each level pack.
    int LengthPack = 30;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Managers::LevelSettingsManager
