#pragma once

#include <filesystem>
#include <functional>
#include <mutex>
#include <string>

namespace Content {

// Keeps what takes long to make, under a digest of all that it was made from. Can be asked from several
// threads at once.
class BuildCache final {
public:
    explicit BuildCache(std::filesystem::path folder) : _folder(std::move(folder)) {}

    std::string Get(const std::string& source, const std::function<std::string()>& make) const;

private:
    std::filesystem::path _folder;
    mutable std::mutex _writing;
};

}  // namespace Content
