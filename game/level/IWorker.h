#pragma once

#include <memory>

#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/render/Sprite.h"
#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/records/EWorkerType.h"

namespace Game::Level {

class IWorkerProviderBuilding;
class Task;
class WayPoint;
enum class ETotemType : int;
using Entities::EWorkerType;

enum class EWorkerState : int { InBuilding = 0, Free = 1, Blocked = 2, Busy = 3 };
constexpr bool IsBusy(EWorkerState state) {
    return state == EWorkerState::Busy;
}

// The pictures that stand for a worker at his hut.
struct IconStack {
    Engine::Asset<Engine::Sprite> Enable;
    Engine::Asset<Engine::Sprite> Disable;

    void Fields(Engine::FieldVisitor& visit) { visit("Enable", Enable)("Disable", Disable); }
};

// A worker, a dinosaur or a cloud, as all others see them.
class IWorker : public virtual Engine::ISceneEntity {
public:
    virtual EWorkerType GetWorkerType() const = 0;
    virtual EWorkerState GetWorkerState() const = 0;
    // Chooses his looks.
    virtual void SetWorkerIndex(int index) = 0;
    // Leaves what he does and begins the task. The first worker of a task moves its status on.
    virtual void RunTask(const std::shared_ptr<Task>& task) = 0;
    // Dances for a while, goes to the exit and vanishes: the level is won.
    virtual void StartExitSequence(Engine::Object* exitTarget, float danceSeconds) = 0;
    // Leaves what he does and walks there.
    virtual void GoToSpawnPoint(const Engine::Vec3& point) = 0;
    // Drops his task, becomes free and goes home.
    virtual void CancelTask() = 0;
    // Null while he is free.
    virtual std::shared_ptr<Task> GetCurrentTask() const = 0;
    // Seconds that he will probably stay busy; the largest float if he has nothing to do.
    virtual float GetLastTimeCurrentTask() const = 0;
    // Units a second, without any bonus.
    virtual float GetSpeed() const = 0;
    // Boosters: he walks and works faster.
    virtual void SetSpeedMultiplier(float multiplier) = 0;
    // What all totems of one type do to him together.
    virtual void SetTotemMultiplier(ETotemType type, float multiplier) = 0;
    virtual const IconStack& GetIconStack() const = 0;
    // He cannot get home, or soon will not.
    virtual bool IsWorkerBlocked() const = 0;
    virtual bool IsWorkerInBuilding() const = 0;
    virtual void WorkerEnter(IWorkerProviderBuilding& building) = 0;
    virtual void WorkerExit() = 0;
    // He carries something home.
    virtual bool IsContainsResources() const = 0;
    // The one he was last heading for; null before his first walk.
    virtual WayPoint* GetLatestWayPoint() const = 0;
};

struct WorkerCreatedSignal {
    IWorker& Worker;
};
struct WorkerBusySignal {
    IWorker& Worker;
};
struct WorkerFreeSignal {
    IWorker& Worker;
};

}  // namespace Game::Level
