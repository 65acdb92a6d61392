/*
 * Keeps a level's stock of resources as a list of stacks, along with running totals of what came
 * in and what went out. The queries read the stock through GetResourceCount, so a type that never
 * came counts as zero. Push and Pop both go through Change, which alters the stock and one of the
 * totals and then tells the level by a signal.
 */
#include "game/workers/tasks/ResourceManager.h"

#include <algorithm>

namespace Game::Level {

namespace {

void Add(ResourceStacks& counts, EResourceType type, int count) {
    auto isType = [&](auto& stack) { return stack.ResourceType == type; };
    auto found = std::find_if(counts.begin(), counts.end(), isType);
    if (found == counts.end()) {
        counts.push_back({count, type});
    } else {
        found->ResourceCount += count;
    }
}

}  // namespace

int ResourceManager::GetResourceCount(EResourceType type) const {
    for (auto& stack : _resources) {
        if (stack.ResourceType == type) return stack.ResourceCount;
    }
    return 0;
}

bool ResourceManager::HasResource(EResourceType type, int count) const {
    return GetResourceCount(type) >= count;
}

// An empty list passes, so what has no price can be had with an empty stock.
bool ResourceManager::HasResources(const ResourceStacks& stacks) const {
    return std::all_of(stacks.begin(), stacks.end(),
                       [&](auto& stack) { return HasResource(stack.ResourceType, stack.ResourceCount); });
}

// The counts asked for play no part: one unit of one of the types is enough. An empty list gives
// false.
bool ResourceManager::HasNonzeroResources(const ResourceStacks& stacks) const {
    return std::any_of(stacks.begin(), stacks.end(),
                       [&](auto& stack) { return HasResource(stack.ResourceType, 1); });
}

// Holds the shortfall alone: needing 5 with 3 in stock gives an entry of 2, needing 3 gives none.
// An empty result therefore means that there is enough.
ResourceStacks ResourceManager::GetNotEnoughResources(const ResourceStacks& stacks) const {
    ResourceStacks missing;
    for (auto& stack : stacks) {
        const int count = stack.ResourceCount - GetResourceCount(stack.ResourceType);
        if (count > 0) missing.push_back({count, stack.ResourceType});
    }
    return missing;
}

ResourceStacks ResourceManager::GetResources(const ResourceStacks& stacks) const {
    ResourceStacks counts;
    for (auto& stack : stacks) counts.push_back({GetResourceCount(stack.ResourceType), stack.ResourceType});
    return counts;
}

void ResourceManager::Push(const ResourceStacks& stacks) {
    Change(stacks, 1, _resourcesCollected);
}

void ResourceManager::Pop(const ResourceStacks& stacks) {
    Change(stacks, -1, _resourcesSpended);
}

bool ResourceManager::TryPop(const ResourceStacks& stacks) {
    if (!HasResources(stacks)) return false;
    Pop(stacks);
    return true;
}

// The sign applies to the stock but not to the total: popping 4 adds -4 to the stock and 4 to what
// was spent.
void ResourceManager::Change(const ResourceStacks& stacks, int sign, ResourceStacks& total) {
    for (auto& stack : stacks) {
        Add(_resources, stack.ResourceType, sign * stack.ResourceCount);
        Add(total, stack.ResourceType, stack.ResourceCount);
    }
    // Fired once, after the last stack is booked, so listeners see the final stock. A list that is
    // empty or holds zeros alone stays silent.
    auto isSomething = [](auto& stack) { return stack.ResourceCount != 0; };
    if (std::any_of(stacks.begin(), stacks.end(), isSomething)) _signalBus.Fire(ResourceChangedSignal{});
}

}  // namespace Game::Level
