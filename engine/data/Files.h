#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Where the application keeps its files. Whoever starts the application fills it in and passes it down.
struct AppFolders {
    std::filesystem::path streamingAssets;  // content shipped with the application, read-only
    std::filesystem::path persistentData;   // what must survive until the application is removed
    std::filesystem::path cache;            // what can be made or fetched again
};

}  // namespace Engine

// Whole files at a time. Failures are answers, not exceptions; the caller decides what a missing file means.
namespace Engine::Files {

// Nothing when the file is missing or cannot be read to its end.
std::optional<std::string> Read(const std::filesystem::path& file);

// Replaces `file` in one step: after a crash or a power cut at any moment it holds either the old or the new
// bytes, whole. Makes missing folders. On failure (a full disk) the old file stays, the log says why, and
// the answer is false. Not for two writers of one file at a time.
//
// With a name for it, the old file lives on as `previous`. A crash may then leave that one alone: whoever
// misses `file` looks there.
bool Write(const std::filesystem::path& file, std::string_view bytes,
           const std::filesystem::path& previous = {});

// The plain files directly in `folder`, by name; none when there is no such folder.
std::vector<std::filesystem::path> List(const std::filesystem::path& folder);

// Whole megabytes (of 1024 x 1024 bytes) that the application can still write to the disk of `folder`.
// Nothing when the system does not say.
std::optional<std::int32_t> FreeMegabytes(const std::filesystem::path& folder);

// Waits until a file's bytes are on the disk, then gives it its final name, replacing what was there.
bool Publish(const std::filesystem::path& written, const std::filesystem::path& file);

}  // namespace Engine::Files
