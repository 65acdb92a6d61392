/*
 * Keeps shared pointers in a list where each object stands once, compared by address, so one
 * RemoveReference undoes however many AddReference calls came before.
 */
#include "game/persistence/packs/ResourceGuard.h"

#include <algorithm>
#include <utility>

namespace Game::Systems {

void ResourceGuard::AddReference(std::shared_ptr<const void> object) {
    const bool isHeld =
        std::find(_referencedObjects.begin(), _referencedObjects.end(), object) != _referencedObjects.end();
    if (!isHeld) _referencedObjects.push_back(std::move(object));
}

void ResourceGuard::RemoveReference(const std::shared_ptr<const void>& object) {
    std::erase(_referencedObjects, object);
}

}  // namespace Game::Systems
