#include <fmt/format.h>

#include <csignal>
#include <fstream>
#include <iostream>
#include <numeric>
#include <thread>
#include <utility>

#include "engine/base/Log.h"
#include "tests/drive/OrderSearch.h"

// Says how long the levels take, and searches for a good play of each.

namespace {

constexpr auto usage =
    R"(levels --content FOLDER --orders FOLDER [--search TRIALS] [--hammers N] [--trace] [--jobs N] LEVEL...
  plays each level by its order, FOLDER/N.txt, by the bot and by ten random orders, and prints a table:
    full         the seconds that the level gives
    play         seconds of the order
    back         seconds that its leftovers bring back in the end
    spare        how much is then left of the seconds for the star, in the groups A, B and C
    idle, taps   how much of the time the workers stand about; how often the player taps
    missed       taps that no finger could make
    random       how much later the random orders end on average; one that loses counts with all its time
  --search TRIALS  tries other orders first and keeps the best one
  --hammers N      the search may use so many hammers
  --trace          says when each work of the order began
  --jobs N         plays so many at once; 0: one for each core)";

struct Options {
    std::string content, orders;
    int trials = 0, hammers = 0, jobs = 2;
    bool isTraced = false;
    std::vector<int> levels;
};

Options Read(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const auto next = [&] {
            return ++i < arguments.size() ? arguments[i] : throw std::invalid_argument(usage);
        };
        const auto isNamed = [&](const char* name) { return arguments[i] == name; };
        if (isNamed("--content")) {
            options.content = next();
        } else if (isNamed("--orders")) {
            options.orders = next();
        } else if (isNamed("--search")) {
            options.trials = std::stoi(next());
        } else if (isNamed("--hammers")) {
            options.hammers = std::stoi(next());
        } else if (isNamed("--trace")) {
            options.isTraced = true;
        } else if (isNamed("--jobs")) {
            options.jobs = std::stoi(next());
        } else {
            options.levels.push_back(std::stoi(arguments[i]));
        }
    }
    if (options.content.empty() || options.orders.empty() || options.levels.empty())
        throw std::invalid_argument(usage);
    if (options.jobs < 1) options.jobs = static_cast<int>(std::thread::hardware_concurrency());
    return options;
}

std::string OrderFile(const Options& options, int level) {
    return fmt::format("{}/{}.txt", options.orders, level);
}

Drive::Order ReadOrder(const Options& options, int level) {
    const auto file = OrderFile(options, level);
    return std::ifstream(file) ? Drive::Order::Read(file) : Drive::Order();
}

void Search(const Options& options, int level, Drive::Trials& trials) {
    Drive::OrderSearch(trials, options.hammers)
        .Run(ReadOrder(options, level), options.trials, [&](auto& result) {
            std::ofstream(OrderFile(options, level)) << result.order.Text();
            fmt::print(stderr, "{:5} {:.1f} s\n", level, result.outcome.seconds);
        });
}

float Later(const std::vector<Drive::Result>& randoms, float best) {
    const auto add = [](float sum, const Drive::Result& result) { return sum + result.outcome.seconds; };
    return std::accumulate(randoms.begin(), randoms.end(), 0.0f, add) / static_cast<float>(randoms.size()) /
               best -
           1;
}

std::string Describe(const Drive::Outcome& outcome) {
    return outcome.isWon ? fmt::format("{:.1f}", outcome.seconds) : "lost";
}

// Long gaps are waits for a price.
void Trace(const Drive::Outcome& play) {
    float last = 0;
    for (auto& work : play.begun) {
        fmt::print("{:11.1f} s {:+5.1f}  {}\n", work.seconds,
                   work.seconds - std::exchange(last, work.seconds), work.name);
    }
}

void Report(const Options& options, int level, Drive::Trials& trials) {
    constexpr int randomOrders = 10;
    std::vector<Drive::Trial> plays{{.player = Drive::Player::Bot}};
    const auto order = ReadOrder(options, level);
    if (!order.works.empty()) plays.push_back({.order = order});
    for (int i = 1; i <= randomOrders; ++i) plays.push_back({.seed = i});
    Drive::Result play, bot;
    std::vector<Drive::Result> randoms;
    for (auto& result : trials.Run(plays)) {
        if (!result.problem.empty()) fmt::print("{:5} broke off: {}\n", level, result.problem);
        if (result.trial.player == Drive::Player::Bot) {
            bot = result;
        } else if (result.trial.seed == 0) {
            play = result;
        } else {
            randoms.push_back(result);
        }
    }
    const auto& best = play.outcome;
    const float good = best.isWon ? best.seconds : bot.outcome.seconds;
    const auto spare = [&](int gold) {
        return 100 * (1 - (best.seconds - best.restored) / static_cast<float>(std::max(gold, 1)));
    };
    const auto& golds = bot.goldTimes;
    fmt::print(
        "{:5} {:5} {:4} {:>6} {:4.0f} {:3.0f} {:3.0f} {:3.0f}% {:3.0f}% {:4} {:6} {:>6} {:4.0f} {:4} "
        "{:3.0f}% "
        "{:4} {:5.0f}%\n",
        level, bot.goals, bot.fullTime, Describe(best), best.restored, spare(golds[0]), spare(golds[1]),
        spare(golds[2]), 100 * best.idle, best.taps, best.missed, Describe(bot.outcome), bot.outcome.restored,
        bot.outcome.hasStar ? "yes" : "no", 100 * bot.outcome.idle, bot.outcome.taps,
        100 * Later(randoms, std::max(good, 1.0f)));
    if (options.isTraced) Trace(best);
    std::cout << std::flush;
}

}  // namespace

int main(int count, char** values) {
    try {
        const auto options = Read({values + 1, values + count});
        std::signal(SIGPIPE, SIG_IGN);
        Engine::Log::SetSink([](Engine::Log::Channel channel, std::string_view line) {
            if (channel == Engine::Log::Channel::Error) std::cerr << line << '\n';
        });
        std::cout
            << "level goals full   play back spare A B C idle taps missed    bot back star idle taps random\n"
            << std::flush;
        for (int level : options.levels) {
            Drive::Trials trials(options.content, level, options.jobs);
            if (options.trials > 0) Search(options, level, trials);
            Report(options, level, trials);
        }
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
