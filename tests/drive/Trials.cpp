/*
 * Runs trials of a level in forked processes and collects their results over pipes. Each job loads
 * the level, then answers one line of JSON per request, forking once more so that the loaded state
 * stays untouched. In the calling process, Start() sends a request to an idle job and Await()
 * takes the next answer; Run() keeps the jobs busy with both. MeasureWaiting() builds on Run() to
 * compare plays of different length.
 */
#include "tests/drive/Trials.h"

#include <poll.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

#include "engine/async/BackgroundWork.h"
#include "engine/base/Random.h"
#include "engine/data/Files.h"
#include "tests/support/TemporaryFolder.h"

namespace Drive {

namespace {

// A level that hangs ends its trial alone.
constexpr unsigned secondsUntilHung = 60;

// One message is one line: dump() without indentation escapes line breaks inside strings, so '\n'
// can only mean the end. The loop is needed because write() may take just a part of the text.
void Write(int pipe, const Json& message) {
    const auto text = message.dump() + '\n';
    for (std::size_t done = 0; done < text.size();) {
        const auto count = write(pipe, text.data() + done, text.size() - done);
        if (count <= 0) throw std::runtime_error("A trial's process has gone.");
        done += static_cast<std::size_t>(count);
    }
}

// Empty at the end of the pipe.
std::optional<Json> Read(int pipe) {
    std::string line;
    // Reads byte by byte so that nothing after the line break is taken from the pipe; what follows
    // belongs to the next call. A line cut off by the end of the pipe is dropped.
    for (char letter; read(pipe, &letter, 1) == 1;) {
        if (letter == '\n') return Json::parse(line);
        line += letter;
    }
    return std::nullopt;
}

// Swaps the last of the first i names with a random one of them, possibly itself, and then
// shortens the range. Three names take two swaps, with i = 3 and i = 2; an empty list or a single
// name takes none.
void Shuffle(std::vector<std::string>& names, Engine::Random& random) {
    for (std::size_t i = names.size(); i > 1; --i)
        std::swap(names[i - 1], names[random.Below(static_cast<int>(i))]);
}

// The generator is made anew from the seed, so the same seed, works and hammers give the same
// order again.
Order MakeRandomOrder(const LevelPlay& play, int seed, int hammers) {
    Engine::Random random(static_cast<std::uint32_t>(seed) + 1);
    auto order = play.Everything();
    const auto count = static_cast<int>(order.works.size());
    for (int i = 0; i < hammers && count > 0; ++i) {
        // Drawn only from the original works, not from the "!" entries appended meanwhile. Drawing
        // a name with '-' uses up its turn: with "a" and "-b" drawn, only "!a" is added.
        const auto name = order.works[random.Below(count)];
        if (!name.starts_with('-')) order.works.push_back("!" + name);
    }
    Shuffle(order.works, random);
    Shuffle(order.sources, random);
    return order;
}

Json Play(LevelPlay& play, const std::vector<int>& golds, const Json& request) {
    const auto player = static_cast<Player>(request["player"].get<int>());
    auto order = Order::Parse(request["order"]);
    // Only an empty order is filled in at random. The answer carries the order in any case, so a
    // random play can be repeated from its result.
    if (player == Player::Order && order.works.empty()) {
        order = MakeRandomOrder(play, request["seed"], request["hammers"]);
    }
    const auto& settings = play.Settings();
    float longest = request["longest"];
    if (longest <= 0) longest = static_cast<float>(settings.FullTime);
    const auto outcome = player == Player::Order ? play.Play(order, longest)
                         : player == Player::Bot ? play.Watch(longest)
                                                 : play.Wait(longest);
    auto begun = Json::array();
    for (auto& work : outcome.begun) begun.push_back({work.seconds, work.name});
    // ToResult() reads these keys by name, so change both together.
    return {{"won", outcome.isWon},
            {"seconds", outcome.seconds},
            {"taps", outcome.taps},
            {"missed", outcome.missed},
            {"idle", outcome.idle},
            {"order", order.Text()},
            {"goals", play.CountGoals()},
            {"full", settings.FullTime},
            {"gold", golds},
            {"begun", begun},
            {"restored", outcome.restored},
            {"star", outcome.hasStar}};
}

void Serve(const std::string& content, int level, int requests, int answers) {
    const TestSupport::TemporaryFolder data;
    SessionOptions options;
    options.launch.content = content;
    options.launch.data = data.Path();
    // Also levels that players can't reach yet.
    options.launch.settings = data.Path() / "settings.json";
    Engine::Files::Write(options.launch.settings,
                         R"({"GameManagerInstaller": {"GameSettings": {"MaxLevel": 1000}}})");
    options.launch.width = 540;
    options.launch.height = 960;
    Session session(options);
    LevelPlay play(session, level);
    // Found once, before any fork, and handed to every trial.
    const auto golds = play.GetGoldTimes();
    // fork() copies only the calling thread. Worker threads would be missing in a trial, and a
    // lock that one of them held would stay locked there.
    session.GetApplication().Services().Resolve<Engine::BackgroundWork>().EndThreads();
    // Ends when ~Trials() closes its end of the pipe.
    while (auto request = Read(requests)) {
        const auto trial = fork();
        if (trial == 0) {
            // SIGALRM kills the trial by default, which waitpid() below reports as a status other
            // than 0.
            alarm(secondsUntilHung);
            try {
                Write(answers, Play(play, golds, *request));
            } catch (const std::exception& error) {
                Write(answers, {{"problem", error.what()}});
            }
            // Skips destructors, so a trial doesn't remove the temporary folder that its job still
            // uses.
            _exit(0);
        }
        int status = 0;
        waitpid(trial, &status, 0);
        // The trial exits with 0 once it has answered. Otherwise the job answers in its place, or
        // Await() would go on waiting.
        if (status != 0) Write(answers, {{"problem", "it crashed or hung"}});
    }
}

Result ToResult(const Json& answer) {
    Result result;
    if (answer.contains("problem")) {
        result.problem = answer["problem"];
        return result;
    }
    // Filled by position: the values must keep the order of the members of Outcome.
    result.outcome = {answer["won"], answer["seconds"], answer["taps"], answer["missed"], answer["idle"]};
    for (auto& work : answer["begun"]) result.outcome.begun.push_back({work[0], work[1]});
    result.outcome.restored = answer["restored"];
    result.outcome.hasStar = answer["star"];
    result.order = Order::Parse(answer["order"]);
    result.goals = answer["goals"];
    result.fullTime = answer["full"];
    result.goldTimes = answer["gold"].get<std::vector<int>>();
    return result;
}

}  // namespace

Trials::Trials(const std::string& content, int level, int jobs) {
    for (int i = 0; i < jobs; ++i) {
        // Requests go to the job and answers come back; of each pair, [0] is read and [1] is
        // written.
        int requests[2], answers[2];
        if (pipe(requests) != 0 || pipe(answers) != 0) throw std::runtime_error("There is no pipe.");
        const auto process = fork();
        if (process == 0) {
            // The end of a pipe is only seen once nobody else holds it.
            for (auto& job : _jobs) close(job.requests);
            close(requests[1]);
            try {
                Serve(content, level, requests[0], answers[1]);
            } catch (const std::exception& error) {
                Write(answers[1], {{"problem", error.what()}});
            }
            _exit(0);
        }
        close(requests[0]);
        // Closed before the next fork, so later jobs don't inherit it. When this job dies, its
        // answers therefore reach their end and Await() notices.
        close(answers[1]);
        _jobs.push_back({process, requests[1], answers[0]});
    }
}

Trials::~Trials() {
    // A closed request pipe is the sign to stop. All are closed before the first wait, so the jobs
    // wind up side by side; a job with a running trial finishes that first.
    for (auto& job : _jobs) close(job.requests);
    for (auto& job : _jobs) {
        waitpid(job.process, nullptr, 0);
        close(job.answers);
    }
}

bool Trials::HasIdleJob() const {
    return std::ranges::any_of(_jobs, [](auto& job) { return !job.trial; });
}

// Needs an idle job, so ask HasIdleJob() first.
void Trials::Start(const Trial& trial) {
    auto& job = *std::ranges::find_if(_jobs, [](auto& candidate) { return !candidate.trial; });
    job.trial = trial;
    Write(job.requests, {{"player", static_cast<int>(trial.player)},
                         {"order", trial.order.Text()},
                         {"seed", trial.seed},
                         {"hammers", trial.hammers},
                         {"longest", trial.longest}});
}

Result Trials::Await() {
    std::vector<pollfd> pipes;
    // poll() skips negative descriptors and leaves their revents at 0. Idle jobs keep their entry
    // this way, and an index in `pipes` is the same index in `_jobs`.
    for (auto& job : _jobs) pipes.push_back({job.trial ? job.answers : -1, POLLIN, 0});
    // Checked before poll(), which would wait forever with nothing but skipped entries.
    if (std::ranges::none_of(_jobs, [](auto& job) { return job.trial.has_value(); }))
        throw std::logic_error("No trial runs.");
    poll(pipes.data(), pipes.size(), -1);
    // Any event counts, not just POLLIN: a hang-up also wakes this, and then Read() finds no
    // answer.
    const auto ready = std::ranges::find_if(pipes, [](auto& pipe) { return pipe.revents != 0; });
    auto& job = _jobs[static_cast<std::size_t>(ready - pipes.begin())];
    const auto answer = Read(job.answers);
    if (!answer) throw std::runtime_error("A trial's process has gone.");
    auto result = ToResult(*answer);
    // Clearing the trial makes the job idle again.
    result.trial = *std::exchange(job.trial, std::nullopt);
    return result;
}

// With five trials and two jobs, two start at once, and each answer makes room for the next. A
// trial that ends with a problem counts as a result too, so the loop still ends.
std::vector<Result> Trials::Run(const std::vector<Trial>& trials) {
    std::vector<Result> results;
    std::size_t started = 0;
    while (results.size() < trials.size()) {
        while (started < trials.size() && HasIdleJob()) Start(trials[started++]);
        results.push_back(Await());
    }
    return results;
}

// Leaves out works from the last begun backwards until the play is no longer won, even 30 seconds
// later. That order is played to both times, and the growth of `restored` is divided by the 30
// seconds between: from 12 to 27 gives 15 / 30 = 0.5.
float MeasureWaiting(Trials& trials, const Result& play) {
    constexpr float seconds = 30;
    auto order = play.order;
    const auto leaveOut = [&](const std::string& work) {
        const auto last = std::find(order.works.rbegin(), order.works.rend(), work);
        // base() of a reverse iterator points one element further on, hence the step before
        // converting.
        if (last != order.works.rend()) order.works.erase(std::next(last).base());
    };
    const auto playFor = [&](float longest) {
        return trials.Run({{.order = order, .longest = longest}}).front().outcome;
    };
    // The last ones may not be needed for the goals.
    for (auto work = play.outcome.begun.rbegin(); work != play.outcome.begun.rend(); ++work) {
        // Removals add up: if the play is still won without the last work, the next round also
        // lacks the one before it.
        leaveOut(work->name);
        const auto start = playFor(play.outcome.seconds), end = playFor(play.outcome.seconds + seconds);
        if (!end.isWon) return (end.restored - start.restored) / seconds;
    }
    throw std::logic_error("The play is won without works.");
}

}  // namespace Drive
