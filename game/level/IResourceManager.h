#pragma once

#include <vector>

#include "game/records/ResourceStack.h"

namespace Game::Level {

using Entities::EResourceType;
using Entities::ResourceStack;
using ResourceStacks = std::vector<ResourceStack>;

// The stock moved. Whoever shows or needs resources reads the counts again.
struct ResourceChangedSignal {};

// The level's stock. Counts may fall below zero: a task may be paid from a delivery that is still on its way.
class IResourceManager {
public:
    virtual ~IResourceManager() = default;

    virtual int GetResourceCount(EResourceType type) const = 0;
    virtual bool HasResource(EResourceType type, int count) const = 0;
    // Each stack is tested alone, also where two name the same resource.
    virtual bool HasResources(const ResourceStacks& stacks) const = 0;
    // Whether there is any of one of these resources.
    virtual bool HasNonzeroResources(const ResourceStacks& stacks) const = 0;
    // What is missing, by stack.
    virtual ResourceStacks GetNotEnoughResources(const ResourceStacks& stacks) const = 0;
    // What there is of the resources that the stacks name.
    virtual ResourceStacks GetResources(const ResourceStacks& stacks) const = 0;

    // Everything that was ever in stock, now and in total, in the order in which the resources first came.
    virtual ResourceStacks GetStack() const = 0;
    virtual ResourceStacks GetCollected() const = 0;
    virtual ResourceStacks GetSpended() const = 0;

    virtual void Push(const ResourceStacks& stacks) = 0;
    // Takes also what is not there.
    virtual void Pop(const ResourceStacks& stacks) = 0;
    // Takes all or, if something is missing, nothing.
    virtual bool TryPop(const ResourceStacks& stacks) = 0;
};

}  // namespace Game::Level
