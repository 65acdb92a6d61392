#pragma once

#include <set>
#include <vector>

namespace Game::Collections {

// The first element of each key, in the order of the input.
template <class T, class Key>
std::vector<T> DistinctBy(const std::vector<T>& items, Key key) {
    std::set<decltype(key(items.front()))> seen;
    std::vector<T> distinct;
    for (auto& item : items) {
        if (seen.insert(key(item)).second) distinct.push_back(item);
    }
    return distinct;
}

}  // namespace Game::Collections
