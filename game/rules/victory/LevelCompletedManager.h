#pragma once

#include <memory>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"
#include "game/records/LevelCompletedSettings.h"
#include "game/shared/DevModeSignals.h"

namespace Game::Managers::LevelCompletedManager {

// The levels that the player has won, for the whole run. They are the measure of his progress: when the game
// starts, the saved current level becomes the one after the highest of them, if there are any. Levels count
// from 0.
class LevelCompletedManager final : public Engine::IInitializable, public Engine::IDisposable {
public:
    LevelCompletedManager(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus);
    void Initialize() override;
    void Dispose() override;

    // The level after the highest one won.
    int GetLevelCompletedCount() const;
    // Null if it was never won.
    const LevelInfo* GetLevelInfo(int level) const;
    bool IsLevelGetStar(int level) const;
    bool IsLevelGetHardGem(int level) const;

    // What was once earned stays.
    void LevelCompleted(int level, bool isStar, bool isHardGems);

private:
    void Load();
    void OnDevModeChanged(const DevModeChangedSignal& signal);

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    std::shared_ptr<Settings> _settings;
    bool _isDevMode = false;
};

}  // namespace Game::Managers::LevelCompletedManager
