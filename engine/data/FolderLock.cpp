#include "engine/data/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

namespace Engine {

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    _descriptor = ::open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (_descriptor < 0 || ::flock(_descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    ::close(_descriptor);
    throw std::runtime_error("Another run of the game uses the data in " + folder.string() + ".");
}

FolderLock::~FolderLock() {
    if (_descriptor >= 0) ::close(_descriptor);
}

}  // namespace Engine
