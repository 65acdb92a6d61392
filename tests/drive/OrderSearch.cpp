#include "tests/drive/OrderSearch.h"

#include <algorithm>

namespace Drive {

namespace {

// So many random orders come first.
constexpr int randomOrders = 24;
// Several good orders stay, as the best one may lead nowhere.
constexpr std::size_t keptOrders = 8;

// As the star counts them: leftovers bring some back.
float Seconds(const Result& play) {
    return play.outcome.seconds - play.outcome.restored;
}

void MoveOne(std::vector<std::string>& names, Engine::Random& random) {
    if (names.size() < 2) return;
    const auto from = names.begin() + random.Below(static_cast<int>(names.size()));
    const auto name = *from;
    names.erase(from);
    names.insert(names.begin() + random.Below(static_cast<int>(names.size()) + 1), name);
}

}  // namespace

void OrderSearch::Run(const Order& known, int trials, const std::function<void(const Result&)>& onBetter) {
    int started = 0;
    if (!known.works.empty() && trials > 0) {
        _trials.Start({.order = known});
        ++started;
    }
    for (int ended = 0; ended < trials; ++ended) {
        for (; started < trials && _trials.HasIdleJob(); ++started) {
            const bool isRandom = started <= randomOrders || _best.empty();
            _trials.Start(isRandom ? Trial{.seed = started, .hammers = _hammers} : Next());
        }
        const auto result = _trials.Await();
        if (Keep(result)) onBetter(result);
    }
}

Trial OrderSearch::Next() {
    // Half of the time the best one, else any of them.
    const int which = _random.Below(2) == 0 ? 0 : _random.Below(static_cast<int>(_best.size()));
    // What takes longer than all of them is of no use.
    const float longest = _best.size() < keptOrders ? 0 : _best.back().outcome.seconds;
    return {.order = Change(_best[static_cast<std::size_t>(which)].order), .longest = longest};
}

Order OrderSearch::Change(Order order) {
    do {
        const int what = _random.Below(_hammers > 0 ? 4 : 3);
        if (what == 3) ChangeHammers(order.works);
        MoveOne(what == 0 ? order.sources : order.works, _random);
    } while (_random.Below(3) == 0);
    return order;
}

// One hammer hits something else, or is used at all.
void OrderSearch::ChangeHammers(std::vector<std::string>& works) {
    const auto isHammer = [](auto& work) { return work.starts_with('!'); };
    const auto& target = works[static_cast<std::size_t>(_random.Below(static_cast<int>(works.size())))];
    const auto blow = "!" + target.substr(target.find_first_not_of("!-"));
    if (std::ranges::count_if(works, isHammer) < _hammers) {
        works.push_back(blow);
    } else {
        *std::ranges::find_if(works, isHammer) = blow;
    }
}

// True if it is the best so far.
bool OrderSearch::Keep(const Result& result) {
    if (!result.outcome.isWon) return false;
    const auto place = std::ranges::lower_bound(_best, Seconds(result), {}, Seconds);
    // Two orders that take equally long play the same.
    if (place != _best.end() && Seconds(*place) == Seconds(result)) return false;
    const bool isBest = place == _best.begin();
    _best.insert(place, result);
    if (_best.size() > keptOrders) _best.pop_back();
    return isBest;
}

}  // namespace Drive
