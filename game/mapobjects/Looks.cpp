/*
 * Collects the direct children of a state once, at construction, and switches them by index, so
 * children added later are not covered.
 */
#include "game/mapobjects/Looks.h"

#include "engine/scene/Object.h"

namespace Game::MapObjects {

Looks::Looks(const Engine::Object& state, const Engine::Object* except) {
    for (auto& child : state.Children()) {
        if (child.get() != except) _children.push_back(child.get());
    }
}

void Looks::Show(int index) const {
    for (int i = 0; i < Count(); ++i) _children[static_cast<std::size_t>(i)]->SetActive(i == index);
}

}  // namespace Game::MapObjects
