/*
 * Declares the handler that answers refused orders with a hint. Signals enter through the private
 * handlers, which share the two `Show` overloads, and both of these go through `NewHint`. The
 * class owns no hints: bubbles belong to the pool behind the manager, and here only their
 * addresses are kept, next to the routines that hide them.
 */
#pragma once

#include <unordered_map>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/hud/Forward.h"
#include "game/level/Forward.h"
#include "game/level/Hints.h"
#include "game/level/TaskSignals.h"

namespace Game::UI {

// Says at the map object why an order was refused. The hint goes after a second, but not while the game is
// paused, or as soon as the order is taken.
class TaskCreationFailedHandler final : public Engine::IInitializable {
public:
    TaskCreationFailedHandler(Managers::AsyncManager::AsyncManager& asyncManager, UIHintManager& hintManager,
                              const Level::IResourceManager& resourceManager, Engine::SignalBus& signalBus,
                              const Managers::GameManager::GamePauseManager& gamePauseManager,
                              const Level::IWorkerManager& workerManager)
        : _asyncManager(asyncManager),
          _hintManager(hintManager),
          _resourceManager(resourceManager),
          _signalBus(signalBus),
          _gamePauseManager(gamePauseManager),
          _workerManager(workerManager) {}
    void Initialize() override;

private:
    void OnNotEnoughResources(const Level::TaskCreationFailedNotEnoughResourcesSignal& signal);
    void OnNotEnoughFreeWorkers(const Level::TaskCreationFailedNotEnoughFreeWorkersSignal& signal);
    void OnNotEnoughWorkers(const Level::TaskCreationFailedNotEnoughWorkersSignal& signal);
    void OnPathBlocked(const Level::TaskCreationFailedPathBlockedSignal& signal);
    void OnTaskCreated(const Level::TaskCreatedSignal& signal);

    void Show(Level::ITaskTarget& target, UIHintType type);
    // Defined in the .cpp file, so it can be used with new row types there only.
    template <class Row>
    void Show(Level::ITaskTarget& target, UIHintType type, const Row& row);
    // Null if the target has no hints.
    UIHint* NewHint(Level::ITaskTarget& target, UIHintType type);
    // Both references are held across the waits, so provider and hint must outlive the routine or
    // it must be stopped before.
    Engine::Routine Hide(const Level::IHintProvider& provider, const UIHint& hint);

    Managers::AsyncManager::AsyncManager& _asyncManager;
    UIHintManager& _hintManager;
    const Level::IResourceManager& _resourceManager;
    Engine::SignalBus& _signalBus;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
    const Level::IWorkerManager& _workerManager;
    struct Refusal {
        // Stays set after the routine has hidden the hint. RemoveHint acts only if the manager
        // still lists this hint for the same provider.
        const UIHint* hint = nullptr;
        Engine::RoutineHandle hiding;
    };
    // One entry for each refused provider, made in NewHint and erased in OnTaskCreated. The key
    // serves as an address and is not dereferenced.
    std::unordered_map<const Level::IHintProvider*, Refusal> _refusals;
    // The hiding routines are started with it. As the last member it is destroyed first, before
    // `_refusals`.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
