#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/IPathGraph.h"
#include "game/level/IResourceManager.h"
#include "game/shared/GameSignals.h"

namespace Game::Level {
class IPathController;
}

namespace Game::MapObjects {

// Knows whether a map object can be reached and paid for, and tells its other parts when that changes: they
// never ask the task manager themselves. One in each object.
class AviabilityHandler final : public Engine::IInitializable {
public:
    AviabilityHandler(Level::IPathController* pathController, Level::ITaskTarget& taskTarget,
                      Managers::GameManager::GameManager& gameManager, Level::ITaskManager& taskManager,
                      Engine::SignalBus& signalBus);

    void Initialize() override;

    // Reachable, affordable and not frozen.
    bool IsAvailable() const { return _isResourcesAvailable && _isPathAvailable && _isFrozenAvailable; }
    bool IsPathAvailable() const { return _isPathAvailable; }
    bool IsResourcesAvailable() const { return _isResourcesAvailable; }
    bool IsFrozenAvailable() const { return _isFrozenAvailable; }

    void RecalculatePathAviability() { OnPathChanged(); }
    // Whether one of its waypoints can be reached counts, not the object itself.
    void SetCheckPathOnWayPoint(bool flag) { _isCheckPathOnWayPoint = flag; }

private:
    void OnPathChanged();
    void OnResourceChanged();
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void OnFrozenStateChanged(const Level::FrozenStateChangedSignal& signal);
    bool FindPath() const;
    void UpdateAvailable();

    Level::IPathController* _pathController;
    Level::ITaskTarget& _taskTarget;
    Managers::GameManager::GameManager& _gameManager;
    Level::ITaskManager& _taskManager;
    Engine::SignalBus& _signalBus;
    // Path and resources, as last announced.
    bool _isAvailable = false;
    bool _isPathAvailable = false;
    bool _isFrozenAvailable = true;
    bool _isResourcesAvailable = false;
    bool _isCheckPathOnWayPoint = false;
};

}  // namespace Game::MapObjects
