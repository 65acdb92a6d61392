/*
 * Maps a bucket and a key to a path below the root folder, and copies or deletes the file there.
 * Uploads and deletions alike get their target from PathOf, so its check covers them all. A folder
 * upload is a series of single file uploads.
 */
#include "tools/publish/FolderObjectStorage.h"

#include <stdexcept>

namespace Publishing {

std::filesystem::path FolderObjectStorage::PathOf(const std::string& bucket, const std::string& key) const {
    const std::filesystem::path path(bucket + "/" + key);
    // Whole parts are compared: "a/../b" throws, "a..b" passes.
    for (const auto& part : path) {
        if (part == "..") throw std::invalid_argument("A key cannot lead out of its bucket: " + key);
    }
    // Joining an absolute path would drop _root, so a leading slash is removed first.
    return _root / path.relative_path();
}

void FolderObjectStorage::DeleteObject(const std::string& bucket, const std::string& key) {
    const auto path = PathOf(bucket, key);
    // A key that ends with "/" is no file here, but the folder of others.
    if (std::filesystem::is_regular_file(path)) std::filesystem::remove(path);
}

void FolderObjectStorage::UploadFile(const std::string& bucket, const std::filesystem::path& file,
                                     const std::string& key) {
    const auto path = PathOf(bucket, key);
    // copy_file creates no folders itself.
    std::filesystem::create_directories(path.parent_path());
    std::filesystem::copy_file(file, path, std::filesystem::copy_options::overwrite_existing);
}

void FolderObjectStorage::UploadDirectory(const std::string& bucket, const std::filesystem::path& folder,
                                          const std::string& prefix) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        // Nothing is put between the two: "v1/" and a/b.txt give "v1/a/b.txt".
        UploadFile(bucket, entry.path(), prefix + entry.path().lexically_relative(folder).generic_string());
    }
}

}  // namespace Publishing
