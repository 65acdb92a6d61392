#pragma once

#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// Puts new players into level group A, before anything asks for the group.
class LevelGroupHandler final {
public:
    LevelGroupHandler(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                      const Systems::LogSystem& logSystem);

    // To the next group, and from the last one to the first. For developers.
    void LevelGroupChange();

private:
    void SelectGroup();

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
};

}  // namespace Game::Managers::PackManager
