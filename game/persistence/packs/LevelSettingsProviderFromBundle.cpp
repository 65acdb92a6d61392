/*
 * Builds the asset path from level and group, asks the bundle whether it has that asset, and loads
 * it only after a yes.
 */
#include "game/persistence/packs/LevelSettingsProviderFromBundle.h"

#include <fmt/format.h>

#include "game/persistence/packs/IBundleProvider.h"
#include "game/records/EnumExtensions.h"
#include "game/records/LevelSettings.h"

namespace Game::Managers::LevelSettingsManager {

bool LevelSettingsProviderFromBundle::GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                                                       const Engine::Lifetime::Token& owner,
                                                       LevelSettingsCallback callback) {
    // Level 12 gives Assets/Levels/12/Level12Settings, followed by the text of the group and
    // .asset.
    const auto path = fmt::format("Assets/Levels/{0}/Level{0}Settings{1}.asset", level,
                                  EnumExtensions::ToStringOrNull(group));
    // Path, owner and callback are held by value, since the answer may come after this method has
    // returned.
    const auto answer = [&bundles = _bundles, path, owner, callback = std::move(callback)](bool hasAsset) {
        if (!hasAsset) return callback(nullptr);
        bundles.GetAssetFromBundleAsync<LevelSettings>(path, owner, callback);
    };
    _bundles.HasAsset(path, owner, answer);
    // Means that an answer will be sought, not that the level exists.
    return true;
}

}  // namespace Game::Managers::LevelSettingsManager
