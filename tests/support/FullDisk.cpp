/*
 * Lowers the soft limit for file sizes and ignores SIGXFSZ, which would otherwise end the process;
 * the destructor restores both.
 */
#include "tests/support/FullDisk.h"

#include <csignal>

namespace TestSupport {

FullDisk::FullDisk(std::size_t bytes) {
    ::getrlimit(RLIMIT_FSIZE, &_before);
    _signalBefore = std::signal(SIGXFSZ, SIG_IGN);
    const rlimit limit{bytes, _before.rlim_max};
    ::setrlimit(RLIMIT_FSIZE, &limit);
}

FullDisk::~FullDisk() {
    ::setrlimit(RLIMIT_FSIZE, &_before);
    std::signal(SIGXFSZ, _signalBefore);
}

}  // namespace TestSupport
