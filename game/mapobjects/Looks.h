#pragma once

#include <vector>

#include "engine/Forward.h"

namespace Game::MapObjects {

// The direct children of a state, of which one is seen at a time.
class Looks final {
public:
    Looks() = default;
    // Without `except`, which may be null.
    explicit Looks(const Engine::Object& state, const Engine::Object* except = nullptr);

    int Count() const { return static_cast<int>(_children.size()); }
    // Nothing for a number that is not there.
    void Show(int index) const;

private:
    std::vector<Engine::Object*> _children;
};

}  // namespace Game::MapObjects
