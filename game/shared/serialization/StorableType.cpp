/*
 * Holds the one list of types that the save can keep and finds an entry by its type index.
 */
#include "game/shared/serialization/StorableType.h"

#include <algorithm>
#include <string>

namespace Game::Serialization {
namespace {

// Built on first use, so registrations from other source files work in whatever order their
// statics are initialized.
std::vector<StorableType>& Types() {
    static std::vector<StorableType> types;
    return types;
}

}  // namespace

const std::vector<StorableType>& StorableType::All() {
    return Types();
}

const StorableType* StorableType::Find(std::type_index type) {
    const auto found =
        std::find_if(All().begin(), All().end(), [&](const auto& known) { return known.type == type; });
    // Points into the vector, so it holds only until the next Register.
    return found == All().end() ? nullptr : &*found;
}

bool StorableType::Register(const StorableType& type) {
    Types().push_back(type);
    return true;
}

BRENNVALE_STORABLE(bool);
BRENNVALE_STORABLE(int);
BRENNVALE_STORABLE(float);
BRENNVALE_STORABLE(double);
BRENNVALE_STORABLE(std::string);
BRENNVALE_STORABLE(std::shared_ptr<std::vector<int>>);
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::string>>);

}  // namespace Game::Serialization
