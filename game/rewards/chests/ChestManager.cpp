/*
 * Turns weighted tables into the contents of chests and daily rewards. A getter takes the remote
 * table if one is available, otherwise that of the player's group, picks a variant by number or
 * day, and draws from it. Draw repeats until the set is usable and free of duplicate kinds, or the
 * tries run out; what is still unusable is then replaced or dropped. Nothing is given or saved
 * here.
 */
#include "game/rewards/chests/ChestManager.h"

#include <algorithm>
#include <set>

#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "game/level/Bonuses.h"
#include "game/level/IBonus.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/BonusBalanceSettings.h"
#include "game/records/EGameAccessType.h"
#include "game/records/EnumExtensions.h"
#include "game/rewards/Reward.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shared/GameVersion.h"
#include "game/shared/helpers/WeightedRandom.h"

namespace Game::Managers::ChestManager {

using GameAccessManager::EGameAccessType;
using Systems::AnalyticsSystem::EAnalyticsItemType;

namespace {

// The first draw counts, so at most 100 redraws follow it. Without a limit, a table whose two
// slots offer only coins would be redrawn forever.
constexpr int mostDraws = 101;
// In place of what the player cannot use yet, and of nothing at all.
constexpr ChestSetItem substitute{15, ChestSetItemType::Coin, 100};
constexpr ChestSetItem consolation{30, ChestSetItemType::Coin, 100};

// Numbers beyond the last variant stay with it.
const ChestSetSettings::Sets& GetLastOf(const ChestSetSettings::Containers& variants, int number) {
    // With 3 variants, number 1 gives the second and 7 stays at index 2; a negative number gives
    // the first. The table must not be empty, since clamp needs an upper bound no lower than 0.
    const int last = static_cast<int>(variants.size()) - 1;
    return variants[static_cast<std::size_t>(std::clamp(number, 0, last))].Items;
}

ChestItems OrConsolation(ChestItems items) {
    if (items.empty()) items.push_back(consolation);
    return items;
}

}  // namespace

void ChestSettings::Fields(Engine::FieldVisitor& visit) {
    visit("ChestSetSettingsA", ChestSetSettingsA)("ChestSetSettingsB", ChestSetSettingsB)("ChestSetSettingsC",
                                                                                          ChestSetSettingsC);
    // GetSettings dereferences the chosen group's asset without a test, so all three have to be
    // there.
    visit.Check(ChestSetSettingsA && ChestSetSettingsB && ChestSetSettingsC, "ChestSetSettingsA",
                "and its likes are needed for every group");
}

ChestManager::ChestManager(const ChestSettings& settings, const Level::IBonusManager& bonusManager,
                           const BoosterManager::BoosterManager& boosterManager,
                           const SaveManager::ISaveManager& saveManager,
                           const RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                           Engine::Random& random)
    : _settings(settings),
      _bonusManager(bonusManager),
      _boosterManager(boosterManager),
      _saveManager(saveManager),
      _remoteSettings(remoteSettings),
      _random(random) {}

SaveManager::ISaveStorage& ChestManager::Save() const {
    return *_saveManager.GetActiveStorage();
}

const ChestSetSettings& ChestManager::GetSettings() const {
    return *VersionManager::GetLevelGroupValue(Save().GetLevelGroup(), _settings.ChestSetSettingsA.Get(),
                                               _settings.ChestSetSettingsB.Get(),
                                               _settings.ChestSetSettingsC.Get());
}

// ---- The draw

bool ChestManager::IsValid(const ChestSetItem& item) const {
    const int level = Save().GetCurrentLevel();
    switch (item.ItemType) {
        case ChestSetItemType::Hammer: {
            auto& hammer = _bonusManager.GetBonus(BonusManager::BonusType::MultifunctionalHammer);
            return level >= hammer.BalanceSettings().UnlockLevel;
        }
        case ChestSetItemType::SpeedBooster:
        case ChestSetItemType::ResourceBooster: {
            const auto type = EnumExtensions::GetBoosterType(EnumExtensions::GetRewardKind(item.ItemType));
            return level >= _boosterManager.GetBooster(type).BalanceSettings().UnlockLevel;
        }
        // These two count as usable only under Energy access, whatever the level.
        case ChestSetItemType::LifeIncreaseMax:
        case ChestSetItemType::LifeInfinity:
            return Save().GetCurrentGameAccess() == EGameAccessType::Energy;
        case ChestSetItemType::Coin:
        case ChestSetItemType::LifeRestore:
            break;
    }
    return true;
}

// insert reports false for a kind already in the set, so a second item of one kind fails the whole
// draw. An empty draw passes, and so is not repeated.
bool ChestManager::AreValid(const ChestItems& items) const {
    std::set<ChestSetItemType> types;
    return std::ranges::all_of(
        items, [&](auto& item) { return IsValid(item) && types.insert(item.ItemType).second; });
}

ChestItems ChestManager::DrawOnce(const ChestSetSettings::Sets& slots) const {
    ChestItems items;
    for (auto& slot : slots) {
        // Negative weights count as 0. A slot that yields no item, or one with a count of 0 or
        // less, is left out, so the result can be shorter than the slots.
        auto* item = WeightedRandom::Choose(
            slot.ChestItems, [](auto& choice) { return std::max(choice.Weight, 0); },
            [this](int bound) { return _random.Below(bound); });
        // The pack server's tables may have gaps.
        if (item && item->Count > 0) items.push_back(*item);
    }
    return items;
}

// A failed set is thrown away whole rather than mended slot by slot. If the last try fails too, it
// is returned as it is, so callers still have to deal with unusable items, and duplicates may
// stay.
ChestItems ChestManager::Draw(const ChestSetSettings::Sets& slots) const {
    ChestItems items = DrawOnce(slots);
    for (int draws = 1; draws < mostDraws && !AreValid(items); ++draws) items = DrawOnce(slots);
    return items;
}

ChestItems ChestManager::DrawChest(const ChestSetSettings::Sets& slots) const {
    ChestItems items = Draw(slots);
    // Replaces one for one, so the number of items stays: hammer and coins drawn below the
    // hammer's unlock level become two coin items.
    std::ranges::replace_if(
        items, [this](auto& item) { return !IsValid(item); }, substitute);
    return items;
}

ChestItems ChestManager::GetStarChest(int number) const {
    auto& variants = _remoteSettings.IsStarChestSetsAviable() ? _remoteSettings.GetStarChestSets()
                                                              : GetSettings().StarChestSets;
    return variants.empty() ? ChestItems() : DrawChest(GetLastOf(variants, number));
}

ChestItems ChestManager::GetLevelChest(int number) const {
    auto& variants = _remoteSettings.IsLevelChestSetsAviable() ? _remoteSettings.GetLevelChestSets()
                                                               : GetSettings().LevelChestSets;
    return variants.empty() ? ChestItems() : DrawChest(GetLastOf(variants, number));
}

ChestItems ChestManager::GetAdChest(int number) const {
    auto& variants =
        _remoteSettings.IsAdChestSetsAviable() ? _remoteSettings.GetAdChestSets() : GetSettings().AdChestSets;
    // The remainder below needs at least one variant. With 3 of them, number 7 gives 7 % 3 = 1,
    // the second.
    if (variants.empty()) return {};
    // They come in turn.
    return OrConsolation(DrawChest(variants[static_cast<std::size_t>(number) % variants.size()].Items));
}

ChestItems ChestManager::GetSuperAdChest(int number) const {
    auto& variants = _remoteSettings.IsSuperAdChestSetsAviable() ? _remoteSettings.GetSuperAdChestSets()
                                                                 : GetSettings().SuperAdChestSets;
    // Unlike ad chests these do not start over: numbers past the end stay with the last variant.
    return variants.empty() ? ChestItems() : OrConsolation(DrawChest(GetLastOf(variants, number)));
}

ChestItems ChestManager::GetDailyReward(DailyRewardsManager::EDay day) const {
    ChestItems items =
        Draw(_remoteSettings.IsRewardForDayAviable(day) ? _remoteSettings.GetRewardForDaySets(day)
                                                        : GetSettings().GetRewardForDay(day));
    // Unusable items are dropped here, not turned into coins as in DrawChest: a locked hammer
    // beside a life restore leaves the life restore alone. Consolation comes only if nothing is
    // left.
    std::erase_if(items, [this](auto& item) { return !IsValid(item); });
    return OrConsolation(std::move(items));
}

// ---- Analytics

std::map<EAnalyticsItemType, int> ChestManager::ConvertIntoAnalyticItems(const ChestItems& items) const {
    std::map<EAnalyticsItemType, int> counts;
    for (auto& reward : Rewards::ToRewards(items)) {
        const auto [type, count] = Rewards::ToReportedItem(reward, Save().GetCurrentGameAccess());
        // Rewards reported as the same type add up: 2 and 3 of one type give 5.
        counts[type] += count;
    }
    return counts;
}

}  // namespace Game::Managers::ChestManager
