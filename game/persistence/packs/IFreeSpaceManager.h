#pragma once

namespace Game::Managers::FreeSpaceManager {

// Whether the device has room for a download. Where the system does not say, there is room.
class IFreeSpaceManager {
public:
    virtual ~IFreeSpaceManager() = default;
    virtual bool IsAviabilityFreeSpace() const = 0;
};

}  // namespace Game::Managers::FreeSpaceManager
