/*
 * Refuses the requests for a scene, settings or comics by throwing at the call itself, before any
 * callback is stored or output written.
 */
#include "game/persistence/packs/LevelPacksEditorCollector.h"

#include <stdexcept>

namespace Game::Managers::PackManager {

std::optional<Engine::AsyncOperation> LevelPacksEditorCollector::GetCurrentScene(
    int, VersionManager::GameLevelGroup, std::string&) {
    throw std::logic_error("Not implemented GetCurrentScene");
}

// Throws instead of returning false, which in PackCollector means that no pack has the level.
bool LevelPacksEditorCollector::GetLevelSettings(int, VersionManager::GameLevelGroup,
                                                 const Engine::Lifetime::Token&, LevelSettingsCallback) {
    throw std::logic_error("Not implemented GetLevelSettings");
}

// The callback is never called, so the exception is the only answer a caller gets.
void LevelPacksEditorCollector::GetComicsForNameAsync(const std::string&, const Engine::Lifetime::Token&,
                                                      ComicsCallback) {
    throw std::logic_error("Not implemented GetComicsForNameAsync");
}

void LevelPacksEditorCollector::GetComicsForLevelAsync(int, const Engine::Lifetime::Token&, ComicsCallback) {
    throw std::logic_error("Not implemented GetComicsForLevelAsync");
}

}  // namespace Game::Managers::PackManager
