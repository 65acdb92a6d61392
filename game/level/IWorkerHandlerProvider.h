#pragma once

#include "game/level/IWorker.h"

namespace Game::Level {

// Takes workers whom the player drags onto it.
class IDroppableTarget {
public:
    virtual ~IDroppableTarget() = default;
    virtual bool IsDroppableState() const = 0;
};

// Has workers inside who can be called back.
class IWorkerHandlerProvider {
public:
    virtual ~IWorkerHandlerProvider() = default;
    virtual int GetCurrentWorkerCount() const = 0;
    // Who would leave first; null if nobody is there.
    virtual IWorker* GetWorker() const = 0;
    virtual Engine::Vec3 GetWorkerSpawnPosition() const = 0;
};

// Work that several share.
class IProgressProvider {
public:
    virtual ~IProgressProvider() = default;
    // 0..1
    virtual float GetCurrentProgress() const = 0;
};

// Works only while a worker stays with it.
class IProducingProvider {
public:
    virtual ~IProducingProvider() = default;
    virtual bool IsBusy() const = 0;
    virtual bool IsEmpty() const = 0;
    virtual void SetBusy() = 0;
    virtual void SetEmpty() = 0;
};

// A dinosaur that wants to be fed before it works.
class IHungryProvider {
public:
    virtual ~IHungryProvider() = default;
    virtual bool IsHungry() const = 0;
    virtual void Feed() = 0;
    virtual void Hungry() = 0;
    // Nothing is left for it to do in the level.
    virtual bool IsAllFeed() const = 0;
};

}  // namespace Game::Level
