#pragma once

#include <unordered_map>

#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/signals/SignalBus.h"
#include "game/level/TaskSignals.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Stands over what somebody will work on. It stays where the order was given.
class TaskMarker final : public Engine::Component {
public:
    using Pool = Engine::Pool<TaskMarker, Level::ITaskTarget*>;
    void Spawned(Level::ITaskTarget* target);
};

// Marks each task from the order to its end.
class TaskMarkerManager final : public Engine::IInitializable {
public:
    TaskMarkerManager(Engine::SignalBus& signalBus, TaskMarker::Pool& pool)
        : _signalBus(signalBus), _pool(pool) {}
    void Initialize() override;

private:
    void OnTaskCreated(const Level::TaskCreatedSignal& signal);
    void OnTaskRemoved(const Level::TaskRemovedSignal& signal) { Remove(signal.Task.get()); }
    void OnTaskStatusChanged(const Level::TaskStatusChangedSignal& signal);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void Remove(const Level::Task* task);

    Engine::SignalBus& _signalBus;
    TaskMarker::Pool& _pool;
    std::unordered_map<const Level::Task*, TaskMarker*> _taskMarkers;
};

}  // namespace Game::UI
