#pragma once

#include <iterator>

namespace Game::WeightedRandom {

// Picks one of the items with a chance proportional to its weight; null if there are none. `weight` answers
// an item's weight, 0 or more, and all together no more than an int holds; `below` a random number from 0 up
// to its argument, 0 for 0. Where all weights are 0 it is the first.
template <class Items, class Weight, class Below>
auto Choose(Items& items, Weight weight, Below below) -> decltype(&*std::begin(items)) {
    if (std::begin(items) == std::end(items)) return nullptr;
    int total = 0;
    for (auto& item : items) total += weight(item);
    int choice = below(total);
    for (auto& item : items) {
        choice -= weight(item);
        if (choice < 0) return &item;
    }
    return &*std::begin(items);
}

}  // namespace Game::WeightedRandom
