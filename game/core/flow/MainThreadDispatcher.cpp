#include "game/core/flow/MainThreadDispatcher.h"

#include <utility>

namespace Game::Managers::AsyncManager {

BRENNVALE_COMPONENT(MainThreadDispatcher, Engine::Component);

void MainThreadDispatcher::Enqueue(std::function<void()> action) {
    const std::lock_guard lock(_mutex);
    _actions.push_back(std::move(action));
}

// Unlocked while they run, as an action may hand over another.
void MainThreadDispatcher::Update() {
    std::unique_lock lock(_mutex);
    const auto actions = std::exchange(_actions, {});
    lock.unlock();
    for (const auto& action : actions) action();
}

}  // namespace Game::Managers::AsyncManager
