#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/level/Forward.h"
#include "game/level/IResourceManager.h"
#include "game/records/BalanceSettings.h"

namespace Game::Level {

// One stage of a map object. Exactly one is current, and only its object is active.
class IState : public virtual Engine::ISceneEntity {
public:
    virtual void Init() = 0;
    virtual void Enter() = 0;
    virtual void Tick() = 0;
    virtual void Exit() = 0;
    virtual Engine::Vec3 GetPosition() const = 0;
};

class IStateController : public virtual Engine::ISceneEntity {
public:
    virtual IState* GetCurrentState() const = 0;
    virtual const std::vector<IState*>& GetStates() const = 0;
    // The first one is current.
    virtual bool IsSpotState() const = 0;
    virtual bool IsLastState() const = 0;
    virtual bool IsPreLastState() const = 0;
};

// Optional, on a map object: a graph of its own hears by name what happens to it.
class IObjectGraph {
public:
    virtual ~IObjectGraph() = default;
    virtual void SendEvent(std::string_view name) = 0;
};

class IBalanceSettingsProvider {
public:
    virtual ~IBalanceSettingsProvider() = default;
    // Null where nobody can work.
    virtual const Entities::BalanceSettings* GetBalanceSettings() const = 0;
};

// ---- The way

class IPathController {
public:
    virtual ~IPathController() = default;
    virtual void AttachToPath() = 0;
    virtual void DetachFromPath() = 0;
    virtual bool CheckWayPoint(const WayPoint* point) const = 0;
    virtual std::vector<WayPoint*> GetWayPoints() const = 0;
};

// Stands on the way for now.
class IPathBlockedProvider {
public:
    virtual ~IPathBlockedProvider() = default;
    // Its next step frees the way.
    virtual bool IsPathWillUnblocked() const = 0;
    virtual bool IsPathWillBeUnlockedDuringGameplay() const = 0;
};

// Blocks one waypoint or another, in turn.
class ISwitchingBuilding {
public:
    virtual ~ISwitchingBuilding() = default;
    virtual std::vector<WayPoint*> GetAttachWayPoints() const = 0;
};

// ---- Resources

// What a worker takes along.
struct DropResources {
    Level::ResourceStacks ResourceStacks;
    // Part of it comes from a booster, and shows in gold.
    bool AdditionalResources = false;
};

class IResourceProvider {
public:
    virtual ~IResourceProvider() = default;
    virtual ResourceStacks GetProvidedResources() const = 0;
    virtual ResourceStacks GetProvidedResourcesForDeadlockManager() const = 0;
    virtual DropResources GetDropResources() const = 0;
};

class IResourceConsumer {
public:
    virtual ~IResourceConsumer() = default;
    // Of the current state.
    virtual ResourceStacks GetConsumedResources() const = 0;
    virtual ResourceStacks GetAllConsumedResources() const = 0;
};

// A state that throws what it gives onto the ground.
class IResourceDropSettingsProvider {
public:
    virtual ~IResourceDropSettingsProvider() = default;
    virtual Engine::Vec3 GetStartResourceDropSettings() const = 0;
    virtual Engine::Vec3 GetEndResourceDropSettings() const = 0;
};

// Over all its states: where the player could find what he lacks.
class IResourceAttentionProvider {
public:
    virtual ~IResourceAttentionProvider() = default;
    virtual ResourceStacks GetProvidedResourcesForAttention() const = 0;
};

class IWinProvider : public virtual Engine::ISceneEntity {
public:
    // What it still would have given is worth something when the level is won.
    virtual ResourceStacks GetGiveResources() const = 0;
    virtual void ToEndState() = 0;
};

}  // namespace Game::Level
