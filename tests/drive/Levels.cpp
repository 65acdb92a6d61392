#include <fmt/format.h>
#include <fmt/ranges.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <iostream>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "tests/drive/LevelPlay.h"
#include "tests/support/TemporaryFolder.h"

// Says how long the levels take, and searches for a good play of each.

namespace {

constexpr auto usage = R"(levels --content FOLDER --orders FOLDER [--search TRIALS] [--jobs N] LEVEL...
  plays each level by its order, FOLDER/N.txt, and prints a table
  --search TRIALS  tries other orders first and keeps the best one)";

constexpr float longest = 600;
// Instead of an order.
const std::vector<std::string> byBot{"*"};

struct Options {
    std::string content, orders;
    int trials = 0, jobs = 2;
    std::vector<int> levels;
};

Options Read(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const auto next = [&] { return ++i < arguments.size() ? arguments[i] : throw std::invalid_argument(usage); };
        if (arguments[i] == "--content") {
            options.content = next();
        } else if (arguments[i] == "--orders") {
            options.orders = next();
        } else if (arguments[i] == "--search") {
            options.trials = std::stoi(next());
        } else if (arguments[i] == "--jobs") {
            options.jobs = std::stoi(next());
        } else {
            options.levels.push_back(std::stoi(arguments[i]));
        }
    }
    if (options.content.empty() || options.orders.empty() || options.levels.empty()) throw std::invalid_argument(usage);
    return options;
}

// What a trial tells the search, through a pipe.
struct Answer {
    std::int32_t trial;
    bool isWon;
    float seconds, idle;
    std::int32_t taps, missed;
    char order[1500];
};

void Shuffle(std::vector<std::string>& names, Engine::Random& random) {
    for (std::size_t i = names.size(); i > 1; --i) std::swap(names[i - 1], names[random.Below(static_cast<int>(i))]);
}

// All there is, in any order.
Drive::Order Everything(const Drive::LevelPlay& play, int seed) {
    Engine::Random random(static_cast<std::uint32_t>(seed) + 1);
    auto order = play.Everything();
    Shuffle(order.works, random);
    Shuffle(order.sources, random);
    return order;
}

// Each trial runs in a process of its own, so that they use all cores and none can spoil the others.
class Search final {
public:
    Search(std::string content, int level, int jobs) : _content(std::move(content)), _level(level), _jobs(jobs) {}

    std::vector<Answer> Try(const std::vector<Drive::Order>& orders) {
        int ends[2];
        if (pipe(ends) != 0) throw std::runtime_error("There is no pipe.");
        std::vector<Answer> answers;
        int running = 0;
        for (std::size_t i = 0; i < orders.size() || running > 0;) {
            if (running < _jobs && i < orders.size()) {
                if (fork() == 0) Send(ends[1], static_cast<int>(i), orders[i]);
                ++i, ++running;
                continue;
            }
            int status = 0;
            wait(&status);
            --running;
            Answer answer{};
            if (status == 0 && read(ends[0], &answer, sizeof answer) == sizeof answer) answers.push_back(answer);
        }
        close(ends[0]);
        close(ends[1]);
        return answers;
    }

private:
    [[noreturn]] void Send(int pipe, int trial, Drive::Order order) {
        // A level that hangs ends its trial alone.
        alarm(60);
        const TestSupport::TemporaryFolder data;
        Drive::SessionOptions session;
        session.launch.content = _content;
        session.launch.data = data.Path();
        session.launch.width = 540;
        session.launch.height = 960;
        Drive::Session game(session);
        Drive::LevelPlay play(game, _level);
        if (order.works.empty()) order = Everything(play, trial);
        const auto outcome = order.works == byBot ? play.Watch(longest) : play.Play(order, longest);
        Answer answer{trial, outcome.isWon, outcome.seconds, outcome.idle, outcome.taps, outcome.missed, {}};
        order.Text().copy(answer.order, sizeof answer.order - 1);
        const bool isWritten = write(pipe, &answer, sizeof answer) == sizeof answer;
        _exit(isWritten ? 0 : 1);
    }

    std::string _content;
    int _level;
    int _jobs;
};

// One thing goes elsewhere.
void Change(std::vector<std::string>& names, Engine::Random& random) {
    if (names.size() < 2) return;
    const auto from = names.begin() + random.Below(static_cast<int>(names.size()));
    const auto name = *from;
    names.erase(from);
    names.insert(names.begin() + random.Below(static_cast<int>(names.size()) + 1), name);
}

Drive::Order Neighbour(Drive::Order order, Engine::Random& random) {
    do Change(random.Below(3) == 0 ? order.sources : order.works, random);
    while (random.Below(3) == 0);
    return order;
}

void SearchLevel(const Options& options, int level) {
    constexpr int atOnce = 16;
    const std::string file = fmt::format("{}/{}.txt", options.orders, level);
    Engine::Random random(7);
    Search search(options.content, level, options.jobs);
    std::vector<Drive::Order> orders;
    if (std::ifstream(file)) orders.push_back(Drive::Order::Read(file));
    // Those without works are filled where the level is loaded.
    orders.resize(atOnce);
    Drive::Order best;
    Answer bestAnswer{};
    bestAnswer.seconds = longest;
    for (int trial = 0; trial < options.trials; trial += atOnce) {
        std::vector<float> times;
        const auto before = bestAnswer.seconds;
        for (auto& answer : search.Try(orders)) {
            if (answer.isWon) times.push_back(answer.seconds);
            if (!answer.isWon || answer.seconds >= bestAnswer.seconds) continue;
            bestAnswer = answer;
            best = Drive::Order::Parse(answer.order);
        }
        std::ranges::sort(times);
        if (trial == 0) fmt::print("{:2} random orders: {:.0f}\n", level, fmt::join(times, " "));
        if (bestAnswer.seconds < before) {
            fmt::print("{:2} {:.1f} s\n", level, bestAnswer.seconds);
            std::ofstream(file) << best.Text();
        }
        std::cout << std::flush;
        for (auto& order : orders) order = best.works.empty() ? Drive::Order() : Neighbour(best, random);
    }
    if (best.works.empty()) fmt::print("{:2} nobody won\n", level);
}

void Report(const Options& options, int level, const char* player, const Drive::Order& order) {
    const auto answers = Search(options.content, level, 1).Try({order});
    if (answers.empty()) {
        fmt::print("{:5} {:6} broke off\n", level, player);
        return;
    }
    auto& answer = answers.front();
    fmt::print("{:5} {:6} {:>5} {:7.1f} {:5} {:7} {:4.0f}%\n", level, player, answer.isWon ? "won" : "lost",
               answer.seconds, answer.taps, answer.missed, answer.idle * 100);
}

}  // namespace

int main(int count, char** values) {
    try {
        const auto options = Read({values + 1, values + count});
        Engine::Log::SetSink([](Engine::Log::Channel channel, std::string_view line) {
            if (channel == Engine::Log::Channel::Error) std::cerr << line << '\n';
        });
        for (int level : options.levels) {
            if (options.trials > 0) SearchLevel(options, level);
            fmt::print("level player result seconds taps missed idle\n");
            Report(options, level, "order", Drive::Order::Read(fmt::format("{}/{}.txt", options.orders, level)));
            Report(options, level, "bot", {byBot, {}});
            std::cout << std::flush;
        }
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
