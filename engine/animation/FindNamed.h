#pragma once

#include <algorithm>
#include <string_view>

namespace Engine {

// The place of the item with this name, or -1.
template <class Items>
int FindNamed(const Items& items, std::string_view name) {
    const auto found =
        std::ranges::find(items, name, [](const auto& item) { return std::string_view(item.name); });
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

}  // namespace Engine
