/*
 * Turns the null of a failed child search into an exception that names both paths.
 */
#include "engine/scene/Bindings.h"

namespace Engine {

Object& FindNode(Object& root, const std::string& path) {
    if (path.empty()) return root;
    if (auto* found = root.FindChild(path)) return *found;
    throw std::logic_error("There is no " + path + " below " + root.Path() + ".");
}

}  // namespace Engine
