#pragma once

#include "game/persistence/Forward.h"
#include "game/persistence/packs/ILevelSettingsProvider.h"

namespace Game::Managers::LevelSettingsManager {

// Takes the settings from the common bundle, for a build without level packs. A level that the bundle does
// not have is answered with null, as that is known only once the bundle is open.
class LevelSettingsProviderFromBundle final : public ILevelSettingsProvider {
public:
    explicit LevelSettingsProviderFromBundle(PackManager::IBundleProvider& bundles) : _bundles(bundles) {}

    bool GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                          const Engine::Lifetime::Token& owner, LevelSettingsCallback callback) override;

private:
    PackManager::IBundleProvider& _bundles;
};

}  // namespace Game::Managers::LevelSettingsManager
