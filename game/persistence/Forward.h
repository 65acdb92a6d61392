#pragma once

// What several headers refer to without its definition.

namespace Game::Managers::ABTestManager {
class ABTestManager;
}  // namespace Game::Managers::ABTestManager
namespace Game::Managers::FreeSpaceManager {
class IFreeSpaceManager;
}  // namespace Game::Managers::FreeSpaceManager
namespace Game::Managers::PackManager {
class IBundleProvider;
class LevelPack;
class LevelPackVerificator;
class PackLoaderOfflineService;
class PackLoaderOnlineService;
class PackManager;
struct UrlSettings;
}  // namespace Game::Managers::PackManager
namespace Game::Managers::RemoteSettingsManager {
class RemoteSettingsManager;
}  // namespace Game::Managers::RemoteSettingsManager
namespace Game::Managers::SaveManager {
class ISaveManager;
class ISaveStorage;
}  // namespace Game::Managers::SaveManager
