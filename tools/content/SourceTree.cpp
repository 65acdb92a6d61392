/*
 * Joins names to the root folder and gives back names relative to that root, so what FilesBelow
 * returns can go straight into Read.
 */
#include "tools/content/SourceTree.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/ContentError.h"
#include "engine/data/Files.h"
#include "engine/fields/JsonText.h"

namespace Content {

namespace fs = std::filesystem;

bool SourceTree::Has(const std::string& file) const {
    return fs::is_regular_file(_root / file);
}

std::string SourceTree::Read(const std::string& file) const {
    // A folder or a missing file is not opened and ends in the same error as a failed read.
    auto bytes = Has(file) ? Engine::Files::Read(_root / file) : std::nullopt;
    if (!bytes) throw Engine::ContentError(file + ": cannot be read");
    return std::move(*bytes);
}

nlohmann::ordered_json SourceTree::ReadJson(const std::string& file) const {
    return Engine::ParseJson(Read(file), file);
}

std::vector<std::string> SourceTree::FilesBelow(const std::string& folder, std::string_view extension) const {
    std::vector<std::string> files;
    if (!fs::is_directory(_root / folder)) return files;
    for (auto& entry : fs::recursive_directory_iterator(_root / folder)) {
        const fs::path& path = entry.path();
        // extension() includes the dot, so callers pass ".json" and not "json".
        const bool fits = extension.empty() || path.extension() == extension;
        if (!entry.is_regular_file() || !fits || path.filename().string().starts_with('.')) continue;
        // Relative to the root and not to `folder`, with "/" as the separator on every platform.
        files.push_back(path.lexically_relative(_root).generic_string());
    }
    // The file system lists entries in no fixed order; sorting makes the result repeatable.
    std::sort(files.begin(), files.end());
    return files;
}

std::vector<std::string> SourceTree::FoldersIn(const std::string& folder) const {
    std::vector<std::string> folders;
    if (!fs::is_directory(_root / folder)) return folders;
    for (auto& entry : fs::directory_iterator(_root / folder)) {
        if (entry.is_directory()) folders.push_back(entry.path().lexically_relative(_root).generic_string());
    }
    std::sort(folders.begin(), folders.end());
    return folders;
}

}  // namespace Content
