#pragma once

#include <filesystem>

namespace Engine {

// Keeps a folder for one application: a second one would write over what the first has kept. The system lets
// go of the lock however the application ends. Where a disk knows no locks, there is none.
class FolderLock final {
public:
    // Makes the folder. Throws std::runtime_error while another application has it.
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

private:
    int _descriptor = -1;
};

}  // namespace Engine
