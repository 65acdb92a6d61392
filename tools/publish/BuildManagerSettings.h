#pragma once

#include <filesystem>
#include <string>

namespace Publishing {

// What the build pipeline is told about one build.
struct BuildManagerSettings {
    enum class Platform : int { Android = 0, IOS = 1, Editor = 2 };

    bool IncludeAllLevelPack = true;
    int LengthPack = 30;
    std::string NameBuild = "f2p";
    bool RebuildingLevelPack = true;
    bool RebuildingLPInCloud = true;
    // The account of the object storage. None is built in, and neither key is ever logged.
    std::string S3AccessKey;
    std::string S3BucketName = "brennvale-packs";
    std::string S3Region = "eu-central-1";
    std::string S3SecretKey;
    Platform TargetPlatform = Platform::Android;
    bool UploadToS3 = false;

    // Reads lines such as "  LengthPack: 30"; what the file leaves out keeps its default, and so does
    // everything without a file. Throws std::invalid_argument for a number that is none. Keys that the file
    // leaves empty come from BRENNVALE_S3_ACCESS_KEY and BRENNVALE_S3_SECRET_KEY.
    static BuildManagerSettings Parse(const std::filesystem::path& file);
};

}  // namespace Publishing
