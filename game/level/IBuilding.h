#pragma once

#include "game/level/IResourceManager.h"
#include "game/level/IWorker.h"
#include "game/records/BoosterPlayerSettings.h"

namespace Game::Level {

class IBuilding : public virtual Engine::ISceneEntity {};

// Where workers stand at a map object.
class IWorkerPositionProvider {
public:
    virtual ~IWorkerPositionProvider() = default;
    virtual std::vector<Engine::Vec3> GetWorkerPositions() const = 0;
    virtual Engine::Vec3 GetWorkerPosition(int number) const = 0;
    virtual Engine::Vec3 GetWorkerPosition(const IWorker& worker) const = 0;
};

// The home of workers.
class IWorkerProviderBuilding : public virtual IBuilding, public virtual IWorkerPositionProvider {
public:
    virtual bool IsProvideWorkers() const = 0;
    virtual EWorkerType GetProvidedWorkerType() const = 0;
    virtual void WorkerEnter(IWorker& worker) = 0;
    virtual void WorkerExit(IWorker& worker) = 0;
    virtual int WorkerCount() const = 0;
    virtual int WorkerInBuildingCount() const = 0;
};

// A building that delivers by itself.
class IResourceProviderBuilding : public virtual IBuilding {
public:
    // Seconds until it delivers.
    virtual float GetLastTime() const = 0;
    virtual ResourceStacks GetGiveResources() const = 0;
};

// What boosters bring into the level.
struct BoosterEffects {
    ResourceStacks StartPack;
    float AccelerationMultiplier = 1;
};

class IBoosterProvider {
public:
    virtual ~IBoosterProvider() = default;
    virtual void AppliedBooster(Managers::BoosterManager::BoosterType type,
                                const BoosterEffects& effects) = 0;
};

// Buildings register themselves and stay known for the rest of the level.
class IBuildingManager {
public:
    virtual ~IBuildingManager() = default;
    virtual void RegisterBuilding(IBuilding& building) = 0;
    // The first that is their home now; null if there is none.
    virtual IWorkerProviderBuilding* GetBuildingForWorkerType(EWorkerType type) const = 0;
    virtual std::vector<IResourceProviderBuilding*> GetResourceProvider() const = 0;
    virtual std::vector<IBoosterProvider*> GetAllBoosterProvider() const = 0;
};

}  // namespace Game::Level
