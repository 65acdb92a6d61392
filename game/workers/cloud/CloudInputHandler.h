/*
 * Declares the handler that keeps one chosen target between signals and pushes it as a task when
 * the cloud is touched. The choice is made from the cloud's place at that moment, not at the
 * touch.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ITaskManager.h"
#include "game/level/Input.h"
#include "game/shared/GameSignals.h"
#include "game/workers/Forward.h"
#include "game/workers/clan/PlayTime.h"

namespace Game::Level {

// Whoever touches the cloud sends it to the nearest object of its kind.
class CloudInputHandler final : public Engine::IInitializable {
public:
    // Keeps references only, so all five objects must outlive the handler. Nothing is subscribed
    // until Initialize.
    CloudInputHandler(Engine::SignalBus& signalBus, const PlayTime& playTime, WorkerFacade& worker,
                      const IInteractableManager& interactableManager, ITaskManager& taskManager)
        : _signalBus(signalBus),
          _playTime(playTime),
          _worker(worker),
          _interactableManager(interactableManager),
          _taskManager(taskManager) {}
    void Initialize() override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void OnInteractableDestroyed(const InteractableDestroyedSignal& signal);
    // Ignores touches on other objects, and those that come while the worker is busy.
    void OnInputPreDown(const InputPreDownSignal& signal);
    void OnWorkerDroped();
    void ChooseTarget();
    // `except` is about to go.
    ITaskTarget* FindNearestTarget(const Engine::Object* except) const;

    Engine::SignalBus& _signalBus;
    const PlayTime& _playTime;
    WorkerFacade& _worker;
    const IInteractableManager& _interactableManager;
    ITaskManager& _taskManager;
    // Weak, because the target belongs to the level and may die before the next touch.
    Engine::Weak<ITaskTarget> _target;
};

}  // namespace Game::Level
