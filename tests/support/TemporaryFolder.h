#pragma once

#include <filesystem>

namespace TestSupport {

// An empty folder that is gone with the test.
class TemporaryFolder final {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::filesystem::path& Path() const { return _path; }
    std::filesystem::path operator/(const std::filesystem::path& name) const { return _path / name; }

private:
    std::filesystem::path _path;
};

}  // namespace TestSupport
