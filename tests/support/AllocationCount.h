#pragma once

#include <cstddef>

// How often this test program has taken memory with `new` so far, for tests of what must not allocate.
std::size_t CountAllocations();
