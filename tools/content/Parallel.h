#pragma once

#include <cstddef>
#include <functional>

namespace Content {

// Calls `work` for 0 to count - 1 on all processors. What the lowest number throws is thrown here.
void ForEachParallel(std::size_t count, const std::function<void(std::size_t)>& work);

}  // namespace Content
