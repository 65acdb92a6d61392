#pragma once

#include "game/level/IResourceManager.h"
#include "game/level/IWorker.h"
#include "game/records/BalanceSettings.h"

namespace Game::Level {

using Entities::EHandleType;

// How an order to a target can be taken back.
enum class ECancelCommandType : int {
    Task = 0,
    Move = 1,
    Hold = 2,
    ManyWorker = 3,
    AdditionalWorker = 4,
    Uncancel = 5,
};

// What a state of a map object says of the tasks on it.
class ITaskStateProvider {
public:
    virtual ~ITaskStateProvider() = default;
    // False: each tap sends one more worker.
    virtual bool IsAllWorkersAtOnce() const = 0;
    virtual ECancelCommandType GetCancelType() const = 0;
    virtual bool IsCheckPathToTarget() const = 0;
};

// A map object, as far as workers can be sent to it.
class ITaskTarget : public virtual Engine::ISceneEntity, public virtual ITaskStateProvider {
public:
    virtual EWorkerType GetWorkerType() const = 0;
    virtual EHandleType GetHandleType() const = 0;
    virtual int GetWorkerCount() const = 0;
    // What one task costs.
    virtual ResourceStacks GetRequireResourceStack() const = 0;
};

// How many workers must be free for one tap.
inline int WorkersForATap(const ITaskTarget& target) {
    return target.IsAllWorkersAtOnce() ? target.GetWorkerCount() : 1;
}

}  // namespace Game::Level
