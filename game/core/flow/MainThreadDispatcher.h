#pragma once

#include <functional>
#include <mutex>
#include <vector>

#include "engine/scene/Component.h"

namespace Game::Managers::AsyncManager {

// Where other threads, such as those of a platform's services, hand over what only the main thread may do.
// One for the whole run; those threads end before it does.
class MainThreadDispatcher final : public Engine::Component {
public:
    // From any thread. Runs in the next update, after what was handed over before.
    void Enqueue(std::function<void()> action);

    void Update() override;

private:
    std::mutex _mutex;
    std::vector<std::function<void()>> _actions;
};

}  // namespace Game::Managers::AsyncManager
