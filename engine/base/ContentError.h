#pragma once

#include <stdexcept>

namespace Engine {

// Content that cannot be used: the message names the file and the place in it.
class ContentError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace Engine
