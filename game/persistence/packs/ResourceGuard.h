#pragma once

#include <memory>
#include <vector>

namespace Game::Systems {

// Holds assets for the whole run, so that the release of unused ones between scenes leaves them alone.
class ResourceGuard final {
public:
    void AddReference(std::shared_ptr<const void> object);
    // Harmless if it is not held.
    void RemoveReference(const std::shared_ptr<const void>& object);

    const std::vector<std::shared_ptr<const void>>& ReferencedObjects() const { return _referencedObjects; }

private:
    std::vector<std::shared_ptr<const void>> _referencedObjects;
};

}  // namespace Game::Systems
