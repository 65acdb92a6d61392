#pragma once

#include <span>
#include <vector>

#include "engine/fields/EnumNames.h"

namespace Engine {
class FieldVisitor;
}

namespace Game::Entities {

enum class EResourceType : int { Food = 0, Wood = 1, Bone = 2, FishingHook = 3, Club = 4, HardGem = 5 };

inline constexpr Engine::EnumName<EResourceType> resourceTypeNames[] = {
    {EResourceType::Food, "Food"}, {EResourceType::Wood, "Wood"},
    {EResourceType::Bone, "Bone"}, {EResourceType::FishingHook, "FishingHook"},
    {EResourceType::Club, "Club"}, {EResourceType::HardGem, "HardGem"}};
constexpr std::span<const Engine::EnumName<EResourceType>> NamesOf(EResourceType) {
    return resourceTypeNames;
}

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

inline constexpr Engine::EnumName<EResourceEffectType> resourceEffectTypeNames[] = {
    {EResourceEffectType::Food, "Food"},
    {EResourceEffectType::Wood, "Wood"},
    {EResourceEffectType::Meat, "Meat"},
    {EResourceEffectType::Bone, "Bone"},
    {EResourceEffectType::FishingHook, "FishingHook"},
    {EResourceEffectType::Club, "Club"},
    {EResourceEffectType::HardGem, "HardGem"}};
constexpr std::span<const Engine::EnumName<EResourceEffectType>> NamesOf(EResourceEffectType) {
    return resourceEffectTypeNames;
}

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

}  // namespace Game::Entities
