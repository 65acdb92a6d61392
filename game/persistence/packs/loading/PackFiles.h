#pragma once

#include <filesystem>
#include <string>

#include "engine/data/Files.h"

namespace Game::Managers::PackManager {

// How the packs that ship with the application are reached.
enum class LoadMethod : int {
    File = 0,
    // Through the platform's own folder of assets, which may lack them.
    StreamingAssets = 1,
};

// The two bundles of a level pack.
struct PackFiles {
    std::filesystem::path Scenes;
    std::filesystem::path Settings;
};

PackFiles BuiltInFiles(const Engine::AppFolders& folders, LoadMethod method, int number);
PackFiles DownloadedFiles(const Engine::AppFolders& folders, int number);

// What the settings' bundle of a pack and its list of checksums add to the name of the scenes' bundle.
inline constexpr const char* settingsEnding = "_settings";
inline constexpr const char* checksumEnding = "_checksum";

std::string PackName(int number);
// On the pack server; `url` ends with "/".
std::string PackAddress(const std::string& url, const std::string& version, int number);

}  // namespace Game::Managers::PackManager
