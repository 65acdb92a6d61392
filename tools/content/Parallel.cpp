/*
 * Threads draw the next number from a shared counter until it reaches `count`, so a slow item
 * holds up one thread and not the others.
 */
#include "tools/content/Parallel.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <thread>
#include <vector>

namespace Content {

void ForEachParallel(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::vector<std::exception_ptr> thrown(count);
    const auto run = [&] {
        for (std::size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (...) {
                // Each number has its own slot, so the threads need no lock here.
                thrown[i] = std::current_exception();
            }
        }
    };
    std::vector<std::jthread> threads(
        std::min<std::size_t>(count, std::max(1u, std::thread::hardware_concurrency())));
    for (auto& thread : threads) thread = std::jthread(run);
    // Joins the threads, which has to happen before `thrown` is read.
    threads.clear();
    for (auto& error : thrown) {
        if (error) std::rethrow_exception(error);
    }
}

}  // namespace Content
