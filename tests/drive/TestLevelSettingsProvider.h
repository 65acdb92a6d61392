/*
 * Hands out one settings object, set beforehand, for whatever level is asked for.
 */
#pragma once

#include <memory>
#include <stdexcept>

#include "game/persistence/packs/ILevelSettingsProvider.h"
#include "game/records/LevelSettings.h"

namespace Drive {

// Gives every level the same settings, at once.
class TestLevelSettingsProvider final : public Game::Managers::LevelSettingsManager::ILevelSettingsProvider {
public:
    using LevelSettings = Game::Managers::LevelSettingsManager::LevelSettings;

    void SetProvidedLevelSettings(std::shared_ptr<const LevelSettings> settings) {
        _levelSettings = std::move(settings);
    }
    // Level, group and token are ignored. The callback runs before this returns, so a caller must
    // be ready for its answer during the call. Without settings it throws instead of passing on
    // null.
    bool GetLevelSettings(int, Game::Managers::VersionManager::GameLevelGroup, const Engine::Lifetime::Token&,
                          LevelSettingsCallback callback) override {
        if (!_levelSettings) throw std::logic_error("Call SetProvidedLevelSettings() first.");
        callback(_levelSettings);
        return true;
    }

private:
    std::shared_ptr<const LevelSettings> _levelSettings;
};

}  // namespace Drive
