#pragma once

#include <cstdint>

namespace Game {

// An exact amount of money in some currency.
struct Money {
    std::int64_t Millionths = 0;

    // As prices are kept: 4.99 are 499.
    int ToHundredths() const { return static_cast<int>(Millionths / 10'000); }
    // For texts, and for what need not be exact.
    double ToNumber() const { return static_cast<double>(Millionths) / 1e6; }
};

}  // namespace Game
