#pragma once

#include "game/persistence/packs/IComicsProvider.h"
#include "game/persistence/packs/ILevelScenes.h"
#include "game/persistence/packs/ILevelSettingsProvider.h"

namespace Game::Managers::PackManager {

// The answer to the request for a level's pack.
enum class ECheckingPackState : int {
    // It is on its way.
    Load = 0,
    // It is there, but may be older than the level.
    Complete = 1,
    // No pack holds the level.
    None = 2,
};

// Owns the level packs. Levels count from 0, here and everywhere in packs.
class IPackCollector : public ILevelScenes,
                       public LevelSettingsManager::ILevelSettingsProvider,
                       public ComicsManager::IComicsProvider {
public:
    // Whether some pack holds the level, ready or not.
    virtual bool ContainsScene(int level) const = 0;
    virtual bool IsLoadedCurrentLevelPack() const = 0;
    // For the level that is next for the player.
    virtual ECheckingPackState TryLoadNextLevelPack() = 0;
    virtual ECheckingPackState TryLoadLevelPack(int level) = 0;
    virtual bool IsLoadedAllLevelPacks() const = 0;
    // All packs are known, but not all of them are ready.
    virtual bool IsLoadingAllLevelPacks() const = 0;
    // A pack on the device is played once the server has said whether it is still right.
    virtual bool IsAwaitingChecksums() const { return false; }
    virtual void LoadAllLevelPacks() = 0;
    // Remembers which packs there are.
    virtual void SaveSettings() = 0;
    virtual bool IsLoadedLevelPackForLevel(int level) const = 0;
    // All that were downloaded.
    virtual void RemoveAllPack() = 0;
};

}  // namespace Game::Managers::PackManager
