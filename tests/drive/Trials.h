#pragma once

#include <sys/types.h>

#include <optional>
#include <string>
#include <vector>

#include "tests/drive/LevelPlay.h"

namespace Drive {

enum class Player : int { Order, Bot, Nobody };

struct Trial {
    Player player = Player::Order;
    // Empty: all there is, in a random order that the seed gives.
    Order order = {};
    int seed = 0;
    // Hammers that a random order uses.
    int hammers = 0;
    // Seconds of the game after which nobody wants to know the end; 0: those that the level gives.
    float longest = 0;
};

struct Result {
    Trial trial;
    Outcome outcome;
    // What was played.
    Order order;
    int goals = 0, fullTime = 0;
    // Of the groups A, B and C.
    std::vector<int> goldTimes = {0, 0, 0};
    // Why it broke off; empty if it did not.
    std::string problem;
};

// Tries a level again and again. Each job is a process that loads the level once, and forks for every trial:
// so a trial costs only its play, uses a core of its own, and cannot spoil the next one.
class Trials final {
public:
    Trials(const std::string& content, int level, int jobs);
    Trials(const Trials&) = delete;
    Trials& operator=(const Trials&) = delete;
    ~Trials();

    bool HasIdleJob() const;
    void Start(const Trial& trial);
    // Of the trial that ends next. Throws std::logic_error if none runs.
    Result Await();
    // All of them, in the order of their ends.
    std::vector<Result> Run(const std::vector<Trial>& trials);

private:
    struct Job {
        pid_t process;
        int requests, answers;
        // What it is at.
        std::optional<Trial> trial = {};
    };
    std::vector<Job> _jobs;
};

// Seconds that each second of gathering brings back to whoever puts off the last work of a good play. From
// one on, waiting would earn the star.
float MeasureWaiting(Trials& trials, const Result& play);

}  // namespace Drive
