#pragma once

#include "game/persistence/Forward.h"

namespace Game::Managers::SaveManager {

// The save is about to be written: the last moment to add to it.
struct SaveSignal {
    ISaveStorage& CommonSaveStorage;
    // Null if there is no profile.
    ISaveStorage* ActiveSaveStorage;
};

// The save was written.
struct PostSaveSignal {};

// Another profile has become the active one: whoever keeps something of it in memory reads it anew.
struct ProfileReplacedSignal {};

}  // namespace Game::Managers::SaveManager
