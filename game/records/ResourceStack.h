#pragma once

#include <vector>

#include "engine/Forward.h"

namespace Game::Entities {

enum class EResourceType : int { Food = 0, Wood = 1, Bone = 2, FishingHook = 3, Club = 4, HardGem = 5 };

// What a resource looks like on its way to the player.
enum class EResourceEffectType : int {
    Food = 0,
    Wood = 1,
    Meat = 2,
    Bone = 3,
    FishingHook = 4,
    Club = 5,
    HardGem = 6,
};

// A number of pieces of one resource. Lists of them are costs, rewards and loads.
struct ResourceStack {
    int ResourceCount = 1;
    EResourceType ResourceType = EResourceType::Food;
    EResourceEffectType EffectType = EResourceEffectType::Food;

    void Fields(Engine::FieldVisitor& visit);
    friend bool operator==(const ResourceStack&, const ResourceStack&) = default;
};

// One stack for each resource of both lists, in the order in which the resources first appear.
std::vector<ResourceStack> Concat(const std::vector<ResourceStack>& first,
                                  const std::vector<ResourceStack>& second);
// So many times as much of each.
std::vector<ResourceStack> Times(std::vector<ResourceStack> stacks, int factor);

}  // namespace Game::Entities
