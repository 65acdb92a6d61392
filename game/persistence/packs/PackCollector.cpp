/*
 * Owns the packs and searches them in list order for a level, its scene or its settings. The
 * searches stop at the first pack that answers, so the order of adding decides when two packs hold
 * the same level.
 */
#include "game/persistence/packs/PackCollector.h"

#include <algorithm>

namespace Game::Managers::PackManager {

// The reference survives later additions, as the vector moves only the owning pointers, and ends
// when DropPacks erases the pack.
LevelPack& PackCollector::AddPack(int number, const std::string& version) {
    return *_levelPacks.emplace_back(_levelPackFactory.Create(number, version));
}

bool PackCollector::ContainsScene(int level) const {
    return std::any_of(_levelPacks.begin(), _levelPacks.end(),
                       [&](const auto& pack) { return pack->ContainsScene(level); });
}

std::optional<Engine::AsyncOperation> PackCollector::GetCurrentScene(int level,
                                                                     VersionManager::GameLevelGroup group,
                                                                     std::string& sceneName) {
    // Cleared first, so that no name from an earlier call is left when nothing is found.
    sceneName.clear();
    for (const auto& pack : _levelPacks) {
        if (auto load = pack->TryGetLevel(level, group, sceneName)) return load;
    }
    return std::nullopt;
}

bool PackCollector::GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                                     const Engine::Lifetime::Token& owner, LevelSettingsCallback callback) {
    for (const auto& pack : _levelPacks) {
        const auto load = pack->TryGetLevelSettings(level, group);
        if (!load) continue;
        // The callback can be moved inside the loop because the method returns right after. On
        // false it is never called.
        load->OnCompleted([load = *load, callback = std::move(callback)] { callback(load.Result()); }, owner);
        return true;
    }
    return false;
}

}  // namespace Game::Managers::PackManager
