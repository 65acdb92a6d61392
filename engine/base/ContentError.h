#pragma once

#include <stdexcept>

namespace Engine {

// A file with more mistakes than that is given up: it is damaged or hostile, and nobody reads on.
inline constexpr std::size_t mostContentErrors = 100;

// Content that cannot be used: the message names the file and the place in it.
class ContentError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace Engine
