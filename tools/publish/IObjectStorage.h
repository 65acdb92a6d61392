#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace Publishing {

// A client of an object storage, signed in. Everybody may read what it uploads. All operations throw what
// goes wrong as std::exception.
class IObjectStorage {
public:
    virtual ~IObjectStorage() = default;
    // Harmless if there is no such object.
    virtual void DeleteObject(const std::string& bucket, const std::string& key) = 0;
    virtual void UploadFile(const std::string& bucket, const std::filesystem::path& file,
                            const std::string& key) = 0;
    // With all subfolders; the keys are `prefix` and the path below `folder`.
    virtual void UploadDirectory(const std::string& bucket, const std::filesystem::path& folder,
                                 const std::string& prefix) = 0;
};

struct StorageAccount {
    std::string accessKey;
    std::string secretKey;
    std::string region;
};
using ObjectStorageFactory = std::function<std::unique_ptr<IObjectStorage>(const StorageAccount&)>;

}  // namespace Publishing
