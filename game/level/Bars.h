#pragma once

#include "game/level/ITaskTarget.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/Task.h"

namespace Game::Level {

// Signals with which the states of map objects drive the bars above them. A state has at most one bar of each
// kind. A bar takes its place when it starts, and counts by itself: `Value` seconds at `Speed`, while the
// game is played. A state stops its bar before it dies.
using BarState = IProgressBarSettingsProvider;

// ---- Producers
struct ProducingStartSignal {
    BarState& State;
    float Value = 0;
    float Speed = 1;
};
struct ProducingSpeedChangedSignal {
    BarState& State;
    float Value = 1;
};
struct ProducingStopSignal {
    BarState& State;
};

// ---- Producers with a worker inside
struct WorkerProducingStartSignal {
    BarState& State;
    float Value = 0;
    float Speed = 1;
};
struct WorkerProducingSpeedChangedSignal {
    BarState& State;
    float Value = 1;
};
struct WorkerProducingStopSignal {
    BarState& State;
};

// ---- What grows again
struct RestoreableStartRestoreSignal {
    BarState& RestoreableState;
    Entities::EResourceType EResourceType;
    float CurrentValue = 0;
    float MaxValue = 0;
    float Multiplier = 1;
};
struct RestoreableSpeedChangedSignal {
    BarState& RestoreableState;
    float Value = 1;
};
struct RestoreableStopRestoreSignal {
    BarState& RestoreableState;
};

// ---- What drops something to be tapped
struct RestoreableTapStartSignal {
    BarState& ResourceTapProviderState;
    Entities::EResourceType EResourceType;
    float Value = 0;
    float Speed = 1;
};
struct RestoreableTapSpeedChangedSignal {
    BarState& State;
    float Value = 1;
};
struct RestoreableTapStopSignal {
    BarState& ResourceTapProviderState;
};

// ---- What the player taps many times; `Value` is how full the bar is, 0..1
struct TapableBarStartedSignal {
    BarState& ManyInteractState;
    float Value = 0;
};
struct TapableBarUpdatedSignal {
    BarState& ManyInteractState;
    float Value = 0;
};
struct TapableBarStopedSignal {
    BarState& ManyInteractState;
};

// ---- What cools down
struct CooldownStartSignal {
    BarState& State;
    float Time = 0;
    float MaxTime = 0;
};
struct CooldownStopSignal {
    BarState& State;
};

// ---- With the number of workers and a button that calls one back: the state is an IWorkerHandlerProvider
// too
struct DroppableProducingStartSignal {
    BarState& State;
    int WorkerCount = 0;
    float Value = 0;
    float Speed = 1;
};
struct DroppableProducingChangedSignal {
    BarState& State;
    int WorkerCount = 0;
    float Value = 0;
    float Speed = 1;
};
struct DroppableProducingStopSignal {
    BarState& State;
};
// Each worker after the first adds `WorkerKoef` - 1 to the speed.
struct SeveralWorkerInteractStartSignal {
    BarState& State;
    int WorkerCount = 0;
    float Value = 0;
    float Speed = 1;
    float WorkerKoef = 1;
};
struct SeveralWorkerInteractChangedSignal {
    BarState& State;
    int WorkerCount = 0;
    float Value = 0;
    float Speed = 1;
    float WorkerKoef = 1;
};
struct SeveralWorkerInteractStopSignal {
    BarState& State;
};

// ---- A building that a booster upgrades, as a task of its own that nobody works on: it runs for its "create
// time", and then is finished
struct FXUpgradeBuildingSignal {
    const Level::Task& Task;
    ETaskStatus Status = ETaskStatus::Running;
};

// ---- The player chooses what an object shall give
class IResourceChoice : public virtual IProgressBarSettingsProvider {
public:
    virtual ResourceStacks GetChoices() const = 0;
    virtual void OnClick(EResourceType type) = 0;
    virtual void OnCancel() = 0;
};
struct ResourcesSelectingSignal {
    IResourceChoice& State;
};
struct ResourcesSelectedSignal {
    IResourceChoice& State;
};

// ---- Optional: a level may run without an interface

// The bars over work that is done.
class IInteractionBars {
public:
    virtual ~IInteractionBars() = default;
    virtual void SetBoosterMultiplier(float multiplier) = 0;
    virtual void SetTotemMultiplier(float multiplier) = 0;
};

class ICancelButtonManager {
public:
    virtual ~ICancelButtonManager() = default;
    // A button that cancels the target's task. It stays until the task is removed.
    virtual void Spawn(ITaskTarget& target) = 0;
};

// Where the counters of the interface stand in the world; zero for what is not shown.
class IResourceDisplay {
public:
    virtual ~IResourceDisplay() = default;
    virtual Engine::Vec3 GetResourceIconPosition(EResourceType type) const = 0;
};
class IGoalDisplay {
public:
    virtual ~IGoalDisplay() = default;
    virtual Engine::Vec3 GetGoalIconPosition(const std::string& goalId) const = 0;
    // The id itself for a goal that is not shown.
    virtual std::string GetGoalIcon(const std::string& goalId) const = 0;
};

}  // namespace Game::Level
