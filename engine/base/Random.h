#pragma once

#include <cstdint>
#include <random>
#include <stdexcept>

namespace Engine {

// The one source of chance, seeded with the run, so that a run can be repeated. Main thread only.
class Random final {
public:
    explicit Random(std::uint32_t seed) : _engine(seed) {}

    // From 0 up to, but not including, the bound; 0 for 0.
    int Below(int bound) {
        if (bound < 0) throw std::invalid_argument("A random number needs a bound of 0 or more.");
        return bound == 0 ? 0 : std::uniform_int_distribution<int>(0, bound - 1)(_engine);
    }
    float Between(float least, float most) {
        return std::uniform_real_distribution<float>(least, most)(_engine);
    }

private:
    std::mt19937 _engine;
};

}  // namespace Engine
