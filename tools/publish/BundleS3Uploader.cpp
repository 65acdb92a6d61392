/*
 * Works out the keys under which packs are stored and passes the work to an object storage that is
 * made anew for each call or attempt. Both uploads first ask the storage to delete the target key.
 * Failures end differently: DeleteObject logs them, UploadDirectory tries again before it throws,
 * and UploadFile lets them through to the caller.
 */
#include "tools/publish/BundleS3Uploader.h"

#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"

namespace Publishing {

namespace Log = Engine::Log;

BundleS3Uploader::BundleS3Uploader(const std::string& accessKey, const std::string& secretKey,
                                   std::string bucketName, const std::string& region,
                                   ObjectStorageFactory makeStorage)
    : _account{accessKey, secretKey, region.empty() ? "eu-central-1" : region},
      _bucketName(std::move(bucketName)),
      _makeStorage(std::move(makeStorage)) {}

void BundleS3Uploader::DeleteObject(const std::string& key) {
    try {
        _makeStorage(_account)->DeleteObject(_bucketName, key);
    } catch (const std::exception& error) {
        Log::Error("Fail delete object {} on S3 with error: \"{}\"", key, error.what());
    }
}

void BundleS3Uploader::UploadDirectory(const std::string& directoryPath, const std::string& version,
                                       const std::string& platform) {
    constexpr int attempts = 5;
    // Version "1.2" gives "1.2/", and with the platform "Android" it gives "1.2/Android/".
    const std::string prefix = version + "/" + (platform.empty() ? "" : platform + "/");
    for (int attempt = 1; attempt <= attempts; ++attempt) {
        Log::Info("Upload {} into {} using {} #{}", directoryPath, prefix, _account.region, attempt);
        try {
            // Made inside the try, so a storage that can't be made costs one attempt, just like a
            // failed deletion or upload, and the next attempt starts with a new one.
            const auto storage = _makeStorage(_account);
            storage->DeleteObject(_bucketName, prefix);
            // Returning ends the attempts at the first success.
            return storage->UploadDirectory(_bucketName, directoryPath, prefix);
        } catch (const std::exception& error) {
            Log::Warning("{}", error.what());
        }
    }
    throw std::runtime_error("Can't upload bundles.");
}

void BundleS3Uploader::UploadFile(const std::string& fileName, const std::string& sourceDirectory,
                                  const std::string& targetDirectory, const std::string& platform) {
    // "packs" and "Android" put "a.bundle" at "packs/Android/a.bundle"; with both empty the key is
    // the bare file name.
    std::string prefix = targetDirectory.empty() && platform.empty() ? "" : targetDirectory + "/";
    if (!platform.empty()) prefix += platform + "/";
    const std::string key = prefix + fileName;
    Log::Info("Upload {} from {} into {} using {} with key {}", fileName, sourceDirectory, prefix,
              _account.region, key);
    const auto storage = _makeStorage(_account);
    storage->DeleteObject(_bucketName, key);
    storage->UploadFile(_bucketName, std::filesystem::path(sourceDirectory) / fileName, key);
}

}  // namespace Publishing
