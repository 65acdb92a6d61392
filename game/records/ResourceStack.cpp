/*
 * Names the fields of a resource stack and does sums on lists of stacks. Both list functions
 * return a new list and leave the caller's as it was.
 */
#include "game/records/ResourceStack.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"

namespace Game::Entities {

void ResourceStack::Fields(Engine::FieldVisitor& visit) {
    visit("ResourceCount", ResourceCount)("ResourceType", ResourceType)("EffectType", EffectType);
}

std::vector<ResourceStack> Concat(const std::vector<ResourceStack>& first,
                                  const std::vector<ResourceStack>& second) {
    std::vector<ResourceStack> merged;
    for (auto* list : {&first, &second}) {
        for (auto& stack : *list) {
            // Also merges repeats within one list: Food 2, Wood 1 and Food 3 become Food 5, Wood
            // 1.
            auto same = std::find_if(merged.begin(), merged.end(),
                                     [&](auto& other) { return other.ResourceType == stack.ResourceType; });
            if (same == merged.end()) {
                // Only count and type are taken over; EffectType starts at its default.
                merged.push_back({stack.ResourceCount, stack.ResourceType});
            } else {
                same->ResourceCount += stack.ResourceCount;
            }
        }
    }
    return merged;
}

std::vector<ResourceStack> Times(std::vector<ResourceStack> stacks, int factor) {
    // A factor of 0 leaves stacks with a count of 0 in the list.
    for (auto& stack : stacks) stack.ResourceCount *= factor;
    return stacks;
}

}  // namespace Game::Entities
