#include "engine/data/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fstream>
#include <limits>

#include "engine/base/Log.h"

namespace Engine::Files {
namespace fs = std::filesystem;
namespace {

bool WriteAll(int descriptor, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = ::write(descriptor, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}

bool WriteNew(const fs::path& file, std::string_view bytes) {
    const int descriptor = ::open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (descriptor < 0) return false;
    const bool written = WriteAll(descriptor, bytes);
    const int reason = errno;
    const bool closed = ::close(descriptor) == 0;
    if (!written) errno = reason;
    return written && closed;
}

bool Sync(const fs::path& path, int flags) {
    const int descriptor = ::open(path.c_str(), flags | O_CLOEXEC);
    if (descriptor < 0) return false;
    const bool synced = ::fsync(descriptor) == 0;
    const int reason = errno;
    ::close(descriptor);
    errno = reason;
    return synced;
}

bool KeepAs(const fs::path& previous, const fs::path& file) {
    return previous.empty() || ::rename(file.c_str(), previous.c_str()) == 0 || errno == ENOENT;
}

bool MoveOver(const fs::path& written, const fs::path& file) {
    if (::rename(written.c_str(), file.c_str()) != 0) return false;
    // The new name is in place; that it survives a power cut is up to the folder. Some file systems refuse.
    Sync(file.has_parent_path() ? file.parent_path() : fs::path("."), O_RDONLY | O_DIRECTORY);
    return true;
}

}  // namespace

std::optional<std::string> Read(const fs::path& file) {
    std::error_code error;
    if (!fs::is_regular_file(file, error)) return std::nullopt;
    std::ifstream stream(file, std::ios::binary);
    std::string bytes;
    const auto size = fs::file_size(file, error);
    if (!stream || error) return std::nullopt;
    bytes.resize(size);
    stream.read(bytes.data(), static_cast<std::streamsize>(size));
    if (stream.gcount() != static_cast<std::streamsize>(size)) return std::nullopt;
    return bytes;
}

bool Write(const fs::path& file, std::string_view bytes, const fs::path& previous) {
    std::error_code ignored;
    fs::create_directories(file.parent_path(), ignored);
    const fs::path written = file.string() + ".new";
    const bool isSafe = WriteNew(written, bytes) && Sync(written, O_RDONLY);
    if (isSafe && KeepAs(previous, file) && MoveOver(written, file)) return true;
    Log::Error("Cannot write {}: {}", file.string(), std::strerror(errno));
    fs::remove(written, ignored);
    return false;
}

std::vector<fs::path> List(const fs::path& folder) {
    std::vector<fs::path> files;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        std::error_code unreadable;
        if (entry->is_regular_file(unreadable)) files.push_back(entry->path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

std::optional<std::int32_t> FreeMegabytes(const fs::path& folder) {
    std::error_code error;
    const fs::space_info space = fs::space(folder, error);
    if (error) return std::nullopt;
    constexpr std::uintmax_t most = std::numeric_limits<std::int32_t>::max();
    return static_cast<std::int32_t>(std::min(space.available / (1024 * 1024), most));
}

bool Publish(const fs::path& written, const fs::path& file) {
    return Sync(written, O_RDONLY) && MoveOver(written, file);
}

}  // namespace Engine::Files
