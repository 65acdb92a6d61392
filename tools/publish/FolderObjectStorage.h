#pragma once

#include "tools/publish/IObjectStorage.h"

namespace Publishing {

// Keeps objects as files, below a folder for each bucket. Any web server can serve them from there.
class FolderObjectStorage final : public IObjectStorage {
public:
    explicit FolderObjectStorage(std::filesystem::path root) : _root(std::move(root)) {}

    void DeleteObject(const std::string& bucket, const std::string& key) override;
    void UploadFile(const std::string& bucket, const std::filesystem::path& file,
                    const std::string& key) override;
    void UploadDirectory(const std::string& bucket, const std::filesystem::path& folder,
                         const std::string& prefix) override;

private:
    std::filesystem::path PathOf(const std::string& bucket, const std::string& key) const;

    std::filesystem::path _root;
};

}  // namespace Publishing
