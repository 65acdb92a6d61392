/*
 * Converts the chest and daily reward document into nested vectors and back. A container is an
 * array of sets and a set an array of items, with one function per depth that calls the next one
 * in; a day is an array of sets without a container around it. Reading stops at the first error
 * with an exception, so half-filled settings never get out. Keys and nesting must stay alike in
 * the reading and the writing half.
 */
#include "game/persistence/remote/RemoteChestSettings.h"

#include "engine/fields/EnumNames.h"
#include "game/persistence/remote/JsonReading.h"

namespace Game::Managers::RemoteSettingsManager {
namespace {

using namespace RemoteDocuments;
using ChestManager::ChestSet;
using ChestManager::ChestSetContainer;
using ChestManager::ChestSetItem;
using ChestManager::ChestSetItemType;

// Each limit goes to ToArray with its own array: slots per container or day, choices per set,
// chests per kind.
constexpr std::size_t mostSlots = 10, mostChoices = 100, mostChests = 100;

// Days count from 1 in the document and from 0 in the array: index 0 gives daily_reward_1, index 6
// gives daily_reward_7.
std::string DayKey(std::size_t index) {
    return "daily_reward_" + std::to_string(index + 1);
}

ChestSetItem ReadItem(const Json& json) {
    if (!json.is_object()) throw DocumentError("Expected an item");
    // The braces fill the item by position, so count, type and weight must keep the order of the
    // fields in ChestSetItem.
    return {ToCount(Member(json, "count")), ToEnum<ChestSetItemType>(Member(json, "item"), LetterCase::Any),
            ToCount(Member(json, "weight"))};
}

RemoteChestSettings::Sets ReadSets(const Json& json) {
    RemoteChestSettings::Sets sets;
    for (const auto& set : ToArray(json, mostSlots)) {
        auto& items = sets.emplace_back().ChestItems;
        for (const auto& item : ToArray(set, mostChoices)) items.push_back(ReadItem(item));
    }
    return sets;
}

RemoteChestSettings::Containers ReadContainers(const Json& json) {
    RemoteChestSettings::Containers containers;
    for (const auto& container : ToArray(json, mostChests)) containers.push_back({ReadSets(container)});
    return containers;
}

Json WriteSets(const RemoteChestSettings::Sets& sets) {
    // Starting from an array makes an empty list come out as an empty array and not as null.
    auto json = Json::array();
    for (const auto& set : sets) {
        auto items = Json::array();
        for (const auto& item : set.ChestItems) {
            items.push_back({{"item", Engine::EnumToText(item.ItemType)},
                             {"count", item.Count},
                             {"weight", item.Weight}});
        }
        json.push_back(std::move(items));
    }
    return json;
}

Json WriteContainers(const RemoteChestSettings::Containers& containers) {
    auto json = Json::array();
    for (const auto& container : containers) json.push_back(WriteSets(container.Items));
    return json;
}

}  // namespace

RemoteChestSettings RemoteChestSettings::FromJson(const Json& root) {
    if (!root.is_object()) throw DocumentError("Expected a table of chests");
    RemoteChestSettings settings;
    settings.StarSets = ReadContainers(Member(root, "star_chest"));
    settings.LevelSets = ReadContainers(Member(root, "level_chest"));
    settings.AdSets = ReadContainers(Member(root, "ad_chest"));
    settings.SuperAdSets = ReadContainers(Member(root, "super_ad_chest"));
    for (std::size_t i = 0; i < settings.DailySets.size(); ++i) {
        settings.DailySets[i] = ReadSets(Member(root, DayKey(i)));
    }
    settings.Version = ToText(Member(root, "_v"));
    return settings;
}

std::string RemoteChestSettings::ToJson() const {
    Json root;
    root["_v"] = Version;
    root["star_chest"] = WriteContainers(StarSets);
    root["level_chest"] = WriteContainers(LevelSets);
    root["ad_chest"] = WriteContainers(AdSets);
    root["super_ad_chest"] = WriteContainers(SuperAdSets);
    for (std::size_t i = 0; i < DailySets.size(); ++i) root[DayKey(i)] = WriteSets(DailySets[i]);
    return root.dump();
}

const RemoteChestSettings::Sets& RemoteChestSettings::GetRewardForDay(DailyRewardsManager::EDay day) const {
    // Day 3 gives index 2. Day 0 wraps around to the largest std::size_t, so the one comparison
    // with the size catches values below the first day as well as those past the seventh, such as
    // 8 with index 7.
    auto index = static_cast<std::size_t>(day) - 1;
    return DailySets[index < DailySets.size() ? index : 0];
}

}  // namespace Game::Managers::RemoteSettingsManager
