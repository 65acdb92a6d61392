/*
 * Worker threads take numbered tasks from a queue and run them outside the lock. What a task
 * returns is collected, and `Update` calls it on its caller's thread, sorted by number. One mutex
 * guards the queue, the finished entries, the running count and the ending flag. Once the threads
 * are joined, `Update` runs the queue itself.
 */
#include "engine/async/BackgroundWork.h"

#include <algorithm>
#include <utility>

#include "engine/base/Guard.h"

namespace Engine {

BackgroundWork::BackgroundWork() {
    // Eight reported cores give 4 threads; an unknown count, reported as 0, still gives 1.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
    for (unsigned i = 0; i < count; ++i) _threads.emplace_back([this] { Run(); });
}

BackgroundWork::~BackgroundWork() {
    EndThreads();
}

void BackgroundWork::EndThreads() {
    {
        std::lock_guard lock(_mutex);
        _isEnding = true;
    }
    _hasWork.notify_all();
    for (auto& thread : _threads) thread.join();
    _threads.clear();
}

void BackgroundWork::WorkHere() {
    // The queue is emptied first, so a task that calls `Start` adds to the next `Update` and
    // leaves this loop intact.
    for (auto& task : std::exchange(_queue, {})) {
        RunGuarded([&] { _done.push_back({task.number, task.work()}); }, [] { return "Background work"; });
    }
    std::erase_if(_done, [](auto& entry) { return !entry.delivery; });
}

void BackgroundWork::Start(Work work) {
    {
        std::lock_guard lock(_mutex);
        _queue.push_back({++_started, std::move(work)});
    }
    _hasWork.notify_one();
}

void BackgroundWork::Update() {
    std::vector<Done> done;
    if (_threads.empty()) WorkHere();
    {
        std::unique_lock lock(_mutex);
        if (_isWaiting) _isIdle.wait(lock, [this] { return _queue.empty() && _running == 0; });
        // Taken out under the lock, so that deliveries run without it and may call `Start`, which
        // locks the same mutex.
        done.swap(_done);
    }
    std::sort(done.begin(), done.end(), [](auto& a, auto& b) { return a.number < b.number; });
    for (auto& entry : done) RunGuarded(entry.delivery, [] { return "After background work"; });
}

void BackgroundWork::Run() {
    std::unique_lock lock(_mutex);
    while (true) {
        _hasWork.wait(lock, [this] { return _isEnding || !_queue.empty(); });
        if (_isEnding) return;
        Task task = std::move(_queue.front());
        _queue.pop_front();
        // Counted before unlocking: an empty queue alone does not mean that all work has ended.
        ++_running;
        lock.unlock();
        Delivery delivery;
        RunGuarded([&] { delivery = task.work(); }, [] { return "Background work"; });
        // What the work holds may be large.
        task.work = nullptr;
        lock.lock();
        --_running;
        if (delivery) _done.push_back({task.number, std::move(delivery)});
        if (_queue.empty() && _running == 0) _isIdle.notify_all();
    }
}

}  // namespace Engine
