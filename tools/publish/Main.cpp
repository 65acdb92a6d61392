/*
 * Reads the settings and, if they ask for an upload, passes the entries directly below TREE one by
 * one to a single uploader, whose storage is a folder. Exceptions end the run at the first failure
 * with exit code 1. Wrong usage gives 2, and a run without an upload counts as success.
 */
#include <fmt/format.h>

#include <cstdio>
#include <exception>
#include <string>

#include "tools/publish/BuildManagerSettings.h"
#include "tools/publish/BundleS3Uploader.h"
#include "tools/publish/FolderObjectStorage.h"

// Uploads a built pack server's tree: publish SETTINGS TREE STORE. The store is a folder.
int main(int count, char** arguments) {
    // The program's own name counts too, so three arguments make 4.
    if (count != 4) {
        fmt::print(stderr,
                   "publish SETTINGS TREE STORE\n    uploads TREE, as the content tool built it, to "
                   "the bucket that SETTINGS names below the folder STORE\n"
                   "SETTINGS has indented lines:\n  UploadToS3: 1\n  S3BucketName: NAME\n");
        return 2;
    }
    try {
        const auto settings = Publishing::BuildManagerSettings::Parse(arguments[1]);
        if (!settings.UploadToS3) {
            fmt::print("The settings do not ask for an upload (UploadToS3).\n");
            return 0;
        }
        // The factory ignores the account it is given, as a folder needs no sign-in.
        Publishing::BundleS3Uploader uploader(
            settings.S3AccessKey, settings.S3SecretKey, settings.S3BucketName, settings.S3Region,
            [&](const auto&) { return std::make_unique<Publishing::FolderObjectStorage>(arguments[3]); });
        for (const auto& version : std::filesystem::directory_iterator(arguments[2])) {
            uploader.UploadDirectory(version.path().string(), version.path().filename().string(), "");
        }
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
