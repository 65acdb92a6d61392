#pragma once

#include <cstdint>

namespace Game::Managers::FreeSpaceManager {

// Whether the device has room for a download. Where the system does not say, there is room.
class IFreeSpaceManager {
public:
    virtual ~IFreeSpaceManager() = default;
    virtual bool IsAviabilityFreeSpace() const = 0;
    // For a download of that size.
    virtual bool AviabilityNeedSpace(std::int64_t bytes) const = 0;
};

}  // namespace Game::Managers::FreeSpaceManager
