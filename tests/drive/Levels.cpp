/*
 * Measures how levels play out and prints a table row for each level named on the command line.
 * For each of them main makes one Drive::Trials, lets Search improve the order in its file if
 * trials were asked for, and then has Report print what Play gathered from the bot, the order and
 * the random orders. Search has to come first, because Play reads the order from the file that
 * Search writes. The results meet in Plays, from which the functions in the columns table make the
 * cells. The table goes to stdout, the progress of the search and logged errors to stderr.
 */
#include <fmt/format.h>

#include <csignal>
#include <cstdio>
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
    A, B, C      how much is then left of the seconds for the star in that group
    idle, taps   how much of the time the workers stand about; how often the player taps
    missed       taps that no finger could make
    random       how much later the random orders end on average; one that loses counts with all its time
    stars        how many of them earn the star
    wait         seconds that a second of gathering would bring back in the end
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

// Throws with the usage as its message if an option lacks its value, or if the content, the orders
// or the levels are missing; main prints it. Whatever is no known option is read as a level, so
// levels may stand before, between or after the options.
Options Read(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const auto next = [&] {
            // Moves i on to the value, so that the loop does not take it for an argument of its
            // own: in "--jobs 4 12" the 4 goes to jobs and only 12 becomes a level.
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

// Without a file the order is empty: Play then leaves its play out, and Search starts from
// nothing.
Drive::Order ReadOrder(const Options& options, int level) {
    const auto file = OrderFile(options, level);
    return std::ifstream(file) ? Drive::Order::Read(file) : Drive::Order();
}

void Search(const Options& options, int level, Drive::Trials& trials) {
    Drive::OrderSearch(trials, options.hammers)
        .Run(ReadOrder(options, level), options.trials, [&](auto& result) {
            // Opening the stream empties the file, so each result handed over replaces the one
            // before, and what was found so far stays on disk if the search is stopped.
            std::ofstream(OrderFile(options, level)) << result.order.Text();
            fmt::print(stderr, "{:5} {:.1f} s\n", level, result.outcome.seconds);
        });
}

// If there was no order to play, its result keeps the defaults, and the table says "lost". Facts
// about the level itself are taken from the bot's result, since the bot is part of each run.
struct Plays {
    int level = 0;
    Drive::Result order, bot;
    std::vector<Drive::Result> randoms;
    float waiting = 0;
};

std::string Seconds(const Drive::Result& play) {
    return play.outcome.isWon ? fmt::format("{:.1f}", play.outcome.seconds) : "lost";
}

std::string Percent(float part) {
    return fmt::format("{:.0f}%", 100 * part);
}

// Of the seconds for the star in one of the groups.
std::string Spare(const Plays& plays, std::size_t group) {
    const auto& best = plays.order.outcome;
    // At least 1, so that nothing is divided by zero. With 90 seconds played, 15 brought back and
    // 100 for the star, 75% is used and 25% is left; a play that is too slow gives a negative
    // number.
    const auto gold = static_cast<float>(std::max(plays.bot.goldTimes[group], 1));
    return Percent(1 - (best.seconds - best.restored) / gold);
}

std::string Later(const Plays& plays) {
    const auto add = [](float sum, const Drive::Result& result) { return sum + result.outcome.seconds; };
    // The bot stands in as the measure if the order did not win.
    const auto& best = plays.order.outcome.isWon ? plays.order : plays.bot;
    const float all = std::accumulate(plays.randoms.begin(), plays.randoms.end(), 0.0f, add);
    // If ten random orders take 1500 seconds together and the best play 120, this is 150 / 120 -
    // 1, or 25%.
    return Percent(all / static_cast<float>(plays.randoms.size()) / std::max(best.outcome.seconds, 1.0f) - 1);
}

std::string Stars(const Plays& plays) {
    return std::to_string(
        std::ranges::count_if(plays.randoms, [](auto& play) { return play.outcome.hasStar; }));
}

struct Column {
    // As wide as what stands below it.
    std::string_view heading;
    // A plain function pointer, so the lambdas in the table cannot capture anything.
    std::string (*value)(const Plays& plays);
};

// Headings and cells are both printed from these entries in this order, so a new column needs only
// one more entry. Leading blanks in a heading widen its column: "  play" makes room for six
// characters.
constexpr Column columns[] = {
    {"level", [](auto& p) { return std::to_string(p.level); }},
    {"goals", [](auto& p) { return std::to_string(p.bot.goals); }},
    {"full", [](auto& p) { return std::to_string(p.bot.fullTime); }},
    {"  play", [](auto& p) { return Seconds(p.order); }},
    {"back", [](auto& p) { return fmt::format("{:.0f}", p.order.outcome.restored); }},
    {"   A", [](auto& p) { return Spare(p, 0); }},
    {"   B", [](auto& p) { return Spare(p, 1); }},
    {"   C", [](auto& p) { return Spare(p, 2); }},
    {"idle", [](auto& p) { return Percent(p.order.outcome.idle); }},
    {"taps", [](auto& p) { return std::to_string(p.order.outcome.taps); }},
    {"missed", [](auto& p) { return std::to_string(p.order.outcome.missed); }},
    {"   bot", [](auto& p) { return Seconds(p.bot); }},
    {"back", [](auto& p) { return fmt::format("{:.0f}", p.bot.outcome.restored); }},
    {"star", [](auto& p) { return std::string(p.bot.outcome.hasStar ? "yes" : "no"); }},
    {"idle", [](auto& p) { return Percent(p.bot.outcome.idle); }},
    {"taps", [](auto& p) { return std::to_string(p.bot.outcome.taps); }},
    {"random", &Later},
    {"stars", &Stars},
    {"wait", [](auto& p) { return fmt::format("{:.2f}", p.waiting); }},
};

void PrintHeadings() {
    for (auto& column : columns) fmt::print("{} ", column.heading);
    fmt::print("\n");
    std::fflush(stdout);
}

// Long gaps are waits for a price.
void Trace(const Drive::Outcome& play) {
    float last = 0;
    for (auto& work : play.begun) {
        // The exchange hands back the time of the work before and keeps this one for the next
        // round: works at 12.0 and 20.5 show +12.0 and +8.5.
        fmt::print("{:11.1f} s {:+5.1f}  {}\n", work.seconds,
                   work.seconds - std::exchange(last, work.seconds), work.name);
    }
}

Plays Play(const Options& options, int level, Drive::Trials& trials) {
    constexpr int randomOrders = 10;
    std::vector<Drive::Trial> wanted{{.player = Drive::Player::Bot}};
    const auto order = ReadOrder(options, level);
    if (!order.works.empty()) wanted.push_back({.order = order});
    // Seeds begin at 1, because 0 marks the order's own play when the results are sorted below.
    for (int i = 1; i <= randomOrders; ++i) wanted.push_back({.seed = i});
    Plays plays;
    plays.level = level;
    for (auto& result : trials.Run(wanted)) {
        // A play that broke off is only announced here; its result is still filed and counts in
        // the table.
        if (!result.problem.empty()) fmt::print("{:5} broke off: {}\n", level, result.problem);
        // Goes by what the trial asked for, not by its place among the results. The bot has to be
        // tested first, since its trial sets no seed either.
        if (result.trial.player == Drive::Player::Bot) {
            plays.bot = result;
        } else if (result.trial.seed == 0) {
            plays.order = result;
        } else {
            plays.randoms.push_back(result);
        }
    }
    if (plays.order.outcome.isWon) plays.waiting = Drive::MeasureWaiting(trials, plays.order);
    return plays;
}

void Report(const Options& options, int level, Drive::Trials& trials) {
    const auto plays = Play(options, level, trials);
    // The heading gives the least width; a longer value is not cut but shifts the rest of the row.
    for (auto& column : columns) fmt::print("{:>{}} ", column.value(plays), column.heading.size());
    fmt::print("\n");
    if (options.isTraced) Trace(plays.order.outcome);
    std::fflush(stdout);
}

}  // namespace

int main(int count, char** values) {
    try {
        const auto options = Read({values + 1, values + count});
        // Writing to a pipe that nobody reads any more then fails with an error instead of ending
        // the process.
        std::signal(SIGPIPE, SIG_IGN);
        Engine::Log::SetSink([](Engine::Log::Channel channel, std::string_view line) {
            if (channel == Engine::Log::Channel::Error) std::cerr << line << '\n';
        });
        PrintHeadings();
        for (int level : options.levels) {
            Drive::Trials trials(options.content, level, options.jobs);
            if (options.trials > 0) Search(options, level, trials);
            Report(options, level, trials);
        }
        return 0;
    } catch (const std::exception& error) {
        // An exception ends the whole run, and the levels after it are not played.
        std::cerr << error.what() << '\n';
        return 1;
    }
}
