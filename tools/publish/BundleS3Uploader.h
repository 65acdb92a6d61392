#pragma once

#include "tools/publish/IObjectStorage.h"

namespace Publishing {

// Puts built level packs where the game downloads them.
class BundleS3Uploader final {
public:
    // An empty region means "eu-central-1".
    BundleS3Uploader(const std::string& accessKey, const std::string& secretKey, std::string bucketName,
                     const std::string& region, ObjectStorageFactory makeStorage);

    // Logs what goes wrong.
    void DeleteObject(const std::string& key);
    // Below "VERSION/" or "VERSION/PLATFORM/". Tries several times, then throws std::runtime_error.
    void UploadDirectory(const std::string& directoryPath, const std::string& version,
                         const std::string& platform);
    // To "TARGET/" or "TARGET/PLATFORM/".
    void UploadFile(const std::string& fileName, const std::string& sourceDirectory,
                    const std::string& targetDirectory, const std::string& platform);

private:
    StorageAccount _account;
    std::string _bucketName;
    ObjectStorageFactory _makeStorage;
};

}  // namespace Publishing
