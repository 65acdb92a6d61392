#pragma once

#include <functional>

#include "engine/base/Random.h"
#include "tests/drive/Trials.h"

namespace Drive {

// Looks for an order that wins a level sooner: changes a good one a little, and keeps what is better.
class OrderSearch final {
public:
    // `hammers`: how many the player may use.
    OrderSearch(Trials& trials, int hammers) : _trials(trials), _hammers(hammers) {}

    // Begins with `known` if it has works, and with random orders. `onBetter` hears of each new best one.
    void Run(const Order& known, int trials, const std::function<void(const Result&)>& onBetter);

private:
    Trial Next();
    Order Change(Order order);
    void ChangeHammers(std::vector<std::string>& works);
    bool Keep(const Result& result);

    Trials& _trials;
    int _hammers;
    Engine::Random _random{7};
    // The soonest first.
    std::vector<Result> _best;
};

}  // namespace Drive
