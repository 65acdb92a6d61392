#pragma once

#include "game/persistence/Forward.h"

namespace Game::Managers::PackManager {

// Fills level packs with their bundles, one pack after the other.
class IPackLoader {
public:
    virtual ~IPackLoader() = default;
    virtual void Load(LevelPack& pack) = 0;
    // Withdraws the pack; it can go after that. Harmless if it is not queued.
    virtual void Remove(LevelPack& pack) = 0;
    // 0..1 of the file at hand.
    virtual float GetDownloadProgress() const = 0;
    virtual bool IsLoading() const = 0;
};

}  // namespace Game::Managers::PackManager
