/*
 * Declares three independent listeners on the signal bus, which hear nothing until Initialize is
 * called. The first two talk to the target of the task itself, the third to an object that could
 * help. A failure for lack of resources is heard by both the second and the third.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/TaskSignals.h"

// Map objects answer when the player sends workers to them, or tries to.
namespace Game::Effects {

class TaskStartNotifyHandler final : public Engine::IInitializable {
public:
    explicit TaskStartNotifyHandler(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Initialize() override;

private:
    void OnTaskCreated(const Level::TaskCreatedSignal& signal);

    Engine::SignalBus& _signalBus;
};

class TaskFailedNotifyHandler final : public Engine::IInitializable {
public:
    explicit TaskFailedNotifyHandler(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Initialize() override;

private:
    // Both templates have their bodies in the .cpp, where Initialize instantiates them for each
    // pair of signal and reason.
    template <class Signal, Level::ETaskFailedReason reason>
    void Subscribe();
    template <class Signal, Level::ETaskFailedReason reason>
    void OnFailed(const Signal& signal);

    Engine::SignalBus& _signalBus;
};

// Points at something that gives what is missing; rather at what costs little itself.
class TaskNotEnoughResourcesHandler final : public Engine::IInitializable {
public:
    TaskNotEnoughResourcesHandler(Level::IInteractableManager& interactableManager,
                                  Engine::SignalBus& signalBus)
        : _interactableManager(interactableManager), _signalBus(signalBus) {}
    void Initialize() override;

private:
    void OnNotEnoughResources(const Level::TaskCreationFailedNotEnoughResourcesSignal& signal);

    // Asked anew at each signal, so no list of targets is kept here.
    Level::IInteractableManager& _interactableManager;
    Engine::SignalBus& _signalBus;
};

}  // namespace Game::Effects
