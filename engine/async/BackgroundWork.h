#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {

// Threads for what would hold up a frame: unpacking, decoding, waiting for a slow answer. Work touches
// nothing that the main thread uses; what it brings is handed over in `Update`. Used from the main thread
// only.
class BackgroundWork final {
public:
    // Runs on the main thread, in `Update`.
    using Delivery = std::function<void()>;
    // Runs on another thread.
    using Work = std::function<Delivery()>;

    BackgroundWork();
    BackgroundWork(const BackgroundWork&) = delete;
    BackgroundWork& operator=(const BackgroundWork&) = delete;
    // Waits for what is being worked on; what has not begun is dropped, and nothing is delivered any more.
    ~BackgroundWork();

    // What the work throws is logged, and nothing is delivered.
    void Start(Work work);

    // Once a frame. What came in between two calls is delivered in the order in which it was started.
    void Update();

    // From now on each `Update` waits for all that was started before it. A run then depends on no thread's
    // speed and can be repeated exactly.
    void SetWaiting(bool isWaiting) { _isWaiting = isWaiting; }
    // From now on `Update` does the work itself. For a program that is about to fork: of its threads only the
    // one that forks goes on in the child.
    void EndThreads();

private:
    struct Task {
        std::uint64_t number;
        Work work;
    };
    struct Done {
        std::uint64_t number;
        Delivery delivery;
    };
    void Run();
    void WorkHere();

    std::mutex _mutex;
    std::condition_variable _hasWork;
    std::condition_variable _isIdle;
    std::deque<Task> _queue;
    std::vector<Done> _done;
    std::uint64_t _started = 0;
    int _running = 0;
    bool _isEnding = false;
    bool _isWaiting = false;
    std::vector<std::thread> _threads;
};

}  // namespace Engine
