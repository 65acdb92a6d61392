/*
 * Holds what the player owns in a level and counts apart from it what was gained and what was
 * spent. The starting grant goes through Push like later income, so it counts as collected and is
 * announced too. The whole lists are handed out by value, which leaves Push, Pop and TryPop as the
 * ways to change the stock.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IResourceManager.h"

namespace Game::Level {

// One for each level, which grants something to begin with.
class ResourceManager final : public IResourceManager, public Engine::IInitializable {
public:
    ResourceManager(Engine::SignalBus& signalBus, ResourceStacks resourcesOnStart)
        : _signalBus(signalBus), _resourcesOnStart(std::move(resourcesOnStart)) {}
    void Initialize() override { Push(_resourcesOnStart); }

    int GetResourceCount(EResourceType type) const override;
    bool HasResource(EResourceType type, int count) const override;
    bool HasResources(const ResourceStacks& stacks) const override;
    bool HasNonzeroResources(const ResourceStacks& stacks) const override;
    ResourceStacks GetNotEnoughResources(const ResourceStacks& stacks) const override;
    ResourceStacks GetResources(const ResourceStacks& stacks) const override;
    ResourceStacks GetStack() const override { return _resources; }
    ResourceStacks GetCollected() const override { return _resourcesCollected; }
    ResourceStacks GetSpended() const override { return _resourcesSpended; }
    void Push(const ResourceStacks& stacks) override;
    // Takes without asking whether there is enough: popping 5 from 2 leaves -3. TryPop asks first
    // and takes nothing if one stack falls short.
    void Pop(const ResourceStacks& stacks) override;
    bool TryPop(const ResourceStacks& stacks) override;

private:
    void Change(const ResourceStacks& stacks, int sign, ResourceStacks& total);

    Engine::SignalBus& _signalBus;
    ResourceStacks _resourcesOnStart;
    // One stack a type, in the order in which the types first came.
    ResourceStacks _resources;
    // A refund made through Push raises this total again and leaves the spent one as it is.
    ResourceStacks _resourcesCollected;
    ResourceStacks _resourcesSpended;
};

}  // namespace Game::Level
