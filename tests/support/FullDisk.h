#pragma once

#include <sys/resource.h>

#include <cstddef>

namespace TestSupport {

// While it lives, no file of this process grows beyond `bytes`: writing fails as on a full disk.
class FullDisk final {
public:
    explicit FullDisk(std::size_t bytes);
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;
    ~FullDisk();

private:
    rlimit _before{};
    void (*_signalBefore)(int) = nullptr;
};

}  // namespace TestSupport
