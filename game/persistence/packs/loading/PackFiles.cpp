/*
 * Puts together the paths of a pack's two bundles on the device and their address on the server,
 * from the pack's number and the platform folder.
 */
#include "game/persistence/packs/loading/PackFiles.h"

#include <fmt/format.h>

#include "game/persistence/packs/loading/PackPlatform.h"

namespace Game::Managers::PackManager {
namespace {

PackFiles WithSettings(const std::filesystem::path& scenes) {
    PackFiles files{scenes, scenes};
    // Appends to the last part of the path without a separator, so levelpack3 becomes
    // levelpack3_settings; operator/ would make a folder of it.
    files.Settings += settingsEnding;
    return files;
}

}  // namespace

std::string PackName(int number) {
    return fmt::format("levelpack{}", number);
}

PackFiles BuiltInFiles(const Engine::AppFolders& folders, LoadMethod method, int number) {
    // Here the platform is part of the file name, as in android_levelpack1, while below it is a
    // folder, as in android/levelpack1.
    if (method == LoadMethod::StreamingAssets) {
        return WithSettings(folders.streamingAssets / fmt::format("{}_{}", PlatformPath(), PackName(number)));
    }
    return WithSettings(folders.streamingAssets / PlatformPath() / PackName(number));
}

PackFiles DownloadedFiles(const Engine::AppFolders& folders, int number) {
    return WithSettings(folders.persistentData / PlatformPath() / PackName(number));
}

std::string PackAddress(const std::string& url, const std::string& version, int number) {
    return fmt::format("{}{}/{}/{}", url, version, PlatformPath(), PackName(number));
}

}  // namespace Game::Managers::PackManager
