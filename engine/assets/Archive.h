#pragma once

#include <cstdint>
#include <filesystem>
#include <mutex>
#include <string>
#include <string_view>

struct zip;

namespace Engine {

// A zip file that is open for reading. Can be read from several threads; each entry is checked against its
// checksum while it is read.
class Archive final {
public:
    // Throws ContentError when the file is missing or no whole zip file.
    explicit Archive(std::filesystem::path file);
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;
    ~Archive();

    const std::filesystem::path& File() const { return _file; }
    // Throws ContentError, which names the file and the entry, when it is missing, damaged or larger than
    // any real one.
    std::string Read(const std::string& entry) const;
    // No more than `most` bytes, unchecked.
    std::string ReadStart(const std::string& entry, std::size_t most) const;

private:
    [[noreturn]] void Fail(std::string_view entry, std::string_view problem) const;

    std::filesystem::path _file;
    mutable std::mutex _mutex;
    zip* _zip = nullptr;
};

}  // namespace Engine
