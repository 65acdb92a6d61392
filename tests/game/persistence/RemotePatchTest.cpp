/*
 * Feeds JSON texts to the readers of the remote settings and checks the records they give and the
 * texts they refuse. Valid documents are also written with ToJson and read again, since the cached
 * copy has to mean the same as the published one. The store, price, rate and chest readers take a
 * parsed document and throw DocumentError when it is wrong. The level reader takes the raw text
 * instead, logs the problem and returns a pack without levels.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/remote/RemoteChestSettings.h"
#include "game/persistence/remote/RemoteLevelSettings.h"
#include "game/persistence/remote/RemotePriceSettings.h"
#include "game/persistence/remote/RemoteRateSettings.h"
#include "game/persistence/remote/RemoteStoreSettings.h"
#include "tests/support/LogLines.h"

namespace Game::Managers {
using namespace Game::Managers::RemoteSettingsManager;
using Game::RemoteDocuments::DocumentError;
using Game::RemoteDocuments::Parse;
using Game::Systems::PremiumMarket::PremiumProductType;
using testing::ElementsAre;
using testing::Pair;

TEST(RemotePatch, StoreKeepsItsProductsThroughTheCachedCopy) {
    // Shows how lenient the store reader is: the version may be a number and becomes "7", coins
    // may be a text, and a type may be a name or a number in quotes, "1" being a pack. A fraction
    // is cut off, so 199.9 becomes 199.
    auto read = RemoteStoreSettings::FromJson(Parse(R"({"_v": 7, "products": [
        {"type": "Bundle", "product_id": "b", "coins": "12", "price": 199.9, "sprite": "icon",
         "hours_infinity_energy": 3, "label": "a, [b]", "hammers": 1, "speed_boost": 2, "resources_boost": null},
        {"type": "1", "product_id": "p", "hammers": 5}]})"));
    auto settings = RemoteStoreSettings::FromJson(Parse(read.ToJson()));
    EXPECT_EQ(settings.Version, "7");
    ASSERT_EQ(settings.Products.size(), 2u);
    const auto& bundle = settings.Products[0];
    EXPECT_EQ(bundle.Type, PremiumProductType::bundle);
    EXPECT_EQ(bundle.Coins, 12);
    EXPECT_EQ(bundle.Price, 199);
    EXPECT_EQ(bundle.PriceTitle, "199");
    EXPECT_EQ(bundle.EnergyHours, 3);
    EXPECT_EQ(bundle.Label, "a, [b]");
    // speed_boost gives the one booster; the null of resources_boost adds none and is no error.
    ASSERT_EQ(bundle.Boosters.size(), 1u);
    EXPECT_EQ(bundle.Boosters[0].BoosterType, BoosterManager::BoosterType::Acceleration);
    EXPECT_EQ(bundle.Boosters[0].Count, 2);
    EXPECT_EQ(bundle.Bonuses.size(), 1u);
    const auto& pack = settings.Products[1];
    EXPECT_EQ(pack.Type, PremiumProductType::pack);
    EXPECT_EQ(pack.Price, 0);
    // The hammers of a pack do not become bonuses, as those of the bundle do.
    EXPECT_TRUE(pack.Bonuses.empty());

    // A store without a product list is valid and empty, but one wrong product refuses the whole
    // document. That covers a missing or unknown type, a negative amount and one that is too
    // large. 2e9 would still fit a 32-bit int, so the limit lies below that of the type.
    EXPECT_TRUE(RemoteStoreSettings::FromJson(Parse("{}")).Products.empty());
    for (const char* broken :
         {"[]", R"({"products": {}})", R"({"products": [{"type": "pack", "coins": -5}]})",
          R"({"products": [{}]})", R"({"products": [{"type": "gift"}]})",
          R"({"products": [{"type": "bundle", "hammers": 2e9}]})",
          R"({"products": [{"type": "bundle", "hours_infinity_energy": 600000}]})"}) {
        EXPECT_THROW(RemoteStoreSettings::FromJson(Parse(broken)), DocumentError) << broken;
    }
}

TEST(RemotePatch, NothingEndlessIsRead) {
    using Game::RemoteDocuments::Json;
    const Json coin{{"item", "Coin"}, {"count", 1}, {"weight", 1}}, pack{{"type", "pack"}};
    const auto many = [](const Json& one) { return Json(std::vector<Json>(101, one)); };
    // The braces add one level of array: first 101 slots of one item each, then one slot of 101
    // items, so the length is checked at both depths. An ad chest wraps the slots once more, as a
    // set, while a daily reward takes them directly.
    for (const Json& slots : {many(Json{coin}), Json{many(coin)}}) {
        EXPECT_THROW(RemoteChestSettings::FromJson({{"ad_chest", {slots}}}), DocumentError);
        EXPECT_THROW(RemoteChestSettings::FromJson({{"daily_reward_1", slots}}), DocumentError);
    }
    EXPECT_THROW(RemoteStoreSettings::FromJson({{"products", many(pack)}}), DocumentError);
    // With its quotes this is valid JSON, so it is the size alone that Parse refuses.
    EXPECT_THROW(Parse('"' + std::string(1'000'000, 'x') + '"'), DocumentError);
}

TEST(RemotePatch, PricesAreAllMembersButTheVersion) {
    // "_v" becomes the version and each other member a price. 250.7 is cut to 250, and 1e300 is
    // held at 2147483647, the largest 32-bit int, instead of overflowing.
    auto prices = RemotePriceSettings::FromJson(Parse(R"({"gems": 250.7, "_v": "3", "huge": 1e300})"));
    prices = RemotePriceSettings::FromJson(Parse(prices.ToJson()));
    EXPECT_EQ(prices.Version, "3");
    EXPECT_THAT(prices.Prices, ElementsAre(Pair("gems", 250), Pair("huge", 2147483647)));
    // A price must be above zero, so 0 is refused just like -5.
    for (const char* broken : {"[]", R"({"gems": -5})", R"({"gems": 0})", R"({"gems": [1]})"}) {
        EXPECT_THROW(RemotePriceSettings::FromJson(Parse(broken)), DocumentError) << broken;
    }

    // 0.5 is exact in binary, so the value can be compared for equality after its way through the
    // text.
    auto rates = RemoteCurrencySettings::FromJson(Parse(R"({"EUR": 0.5})"));
    EXPECT_THAT(RemoteCurrencySettings::FromJson(Parse(rates.ToJson())).Currencies,
                ElementsAre(Pair("EUR", 0.5f)));
}

TEST(RemotePatch, OneBrokenLevelDropsAll) {
    TestSupport::LogLines log;
    auto pack = RemoteLevelSettingsPack::FromJson(
        R"({"_v": "5", "levels": {"1": {"level_time": 120, "level_gold_time": 90.7},
                                  "5": {"level_time": 150, "level_gold_time": 100}}})");
    pack = RemoteLevelSettingsPack::FromJson(pack.ToJson());
    EXPECT_EQ(pack.Version, "5");
    ASSERT_EQ(pack.Levels.size(), 2u);
    // The document counts levels from 1 and the pack from 0, so "5" is found at 4.
    EXPECT_EQ(pack.Levels.at(0).GoldTime, 90);
    EXPECT_EQ(pack.Levels.at(4).FullTime, 150);
    // A good pack logs nothing, so the count of problems below starts at zero.
    EXPECT_THAT(log.All(), ElementsAre());

    // One bad level empties the pack, even next to a good one as in the first case. Unlike the
    // coins of the store, a time in quotes is refused here. So are a key that is no number or too
    // large for an int, "1" and "01" together because they are the same level, and a gold time
    // that is negative or equal to the full time. `version` is what the pack still reports: it is
    // kept if the text could be parsed and empty if not.
    struct Case {
        const char* json;
        const char* version;
    } cases[] = {
        {R"({"_v": 6, "levels": {"1": {"level_time": 1, "level_gold_time": 1}, "2": {"level_time": 1}}})",
         "6"},
        {R"({"_v": "6", "levels": {"1": {"level_time": "120", "level_gold_time": 1}}})", "6"},
        {R"({"_v": "6", "levels": {"one": {"level_time": 1, "level_gold_time": 1}}})", "6"},
        {R"({"_v": "6", "levels": {"99999999999": {"level_time": 1, "level_gold_time": 1}}})", "6"},
        {R"({"_v": "6", "levels": {"1": {"level_time": 1, "level_gold_time": 1},
                                   "01": {"level_time": 1, "level_gold_time": 1}}})",
         "6"},
        {R"({"_v": "6", "levels": [1]})", "6"},
        {R"({"_v": "6", "levels": {"1": {"level_time": 0, "level_gold_time": 0}}})", "6"},
        {R"({"_v": "6", "levels": {"1": {"level_time": 90, "level_gold_time": 90}}})", "6"},
        {R"({"_v": "6", "levels": {"1": {"level_time": 90, "level_gold_time": -1}}})", "6"},
        {"<html>", ""},
    };
    int problems = 0;
    for (const auto& c : cases) {
        auto broken = RemoteLevelSettingsPack::FromJson(c.json);
        EXPECT_TRUE(broken.Levels.empty()) << c.json;
        EXPECT_EQ(broken.Version, c.version) << c.json;
        // The log is not emptied between cases, so each broken pack must add exactly one line.
        EXPECT_EQ(log.All().size(), static_cast<std::size_t>(++problems)) << c.json;
    }
}

TEST(RemotePatch, RateNeedsItsTrigger) {
    auto rate = RemoteRateSettings::FromJson(Parse(R"({"level": 12, "trigger": "StarChest"})"));
    auto rule = RemoteRateSettings::FromJson(Parse(rate.ToJson())).ToRateSettings();
    EXPECT_EQ(rule.Level, 12);
    EXPECT_EQ(rule.ChestTrigger, RateManager::RateSettings::Trigger::StarChest);
    // The trigger may also be given as a number, and a missing level reads as 0.
    EXPECT_EQ(RemoteRateSettings::FromJson(Parse(R"({"trigger": 1})")).Level, 0);
    // The trigger is required, and its name must match in upper and lower case: "StarChest" is
    // read, "starchest" is not.
    for (const char* broken : {"{}", R"({"trigger": "starchest"})", "5"}) {
        EXPECT_THROW(RemoteRateSettings::FromJson(Parse(broken)), DocumentError) << broken;
    }
}

TEST(RemotePatch, ChestsKeepTheirTables) {
    using ChestManager::ChestSetItemType;
    using DailyRewardsManager::EDay;
    // An ad chest is a list of sets, a set a list of slots and a slot a list of items; a daily
    // reward is a single list of slots.
    auto chests = RemoteChestSettings::FromJson(Parse(R"({"_v": "2",
        "ad_chest": [[[{"item": "hammer", "count": 3, "weight": 2}, {"item": "Coin"}], []]],
        "daily_reward_7": [[{"item": "LifeInfinity"}]]})"));
    EXPECT_EQ(RemoteChestSettings::FromJson(Parse(chests.ToJson())), chests);
    ASSERT_EQ(chests.AdSets.size(), 1u);
    // The empty slot is kept and counts as the second one.
    ASSERT_EQ(chests.AdSets[0].Items.size(), 2u);
    // "hammer" is found in spite of its small letter, and the count and weight that "Coin" leaves
    // out read as 0.
    EXPECT_THAT(chests.AdSets[0].Items[0].ChestItems,
                ElementsAre(ChestManager::ChestSetItem{3, ChestSetItemType::Hammer, 2},
                            ChestManager::ChestSetItem{0, ChestSetItemType::Coin, 0}));
    EXPECT_EQ(chests.GetRewardForDay(EDay::Day7).size(), 1u);
    EXPECT_TRUE(chests.GetRewardForDay(EDay::Day1).empty());
    // A value without a table answers an empty list, so a day out of range does no harm.
    EXPECT_TRUE(chests.GetRewardForDay(static_cast<EDay>(8)).empty());

    // Wrong types at each depth of the nesting, then an unknown item, a negative weight, and a
    // weight and a count that are too large.
    for (const char* broken :
         {"5", "[]", R"({"ad_chest": {}})", R"({"ad_chest": [{}]})", R"({"ad_chest": [[5]]})",
          R"({"ad_chest": [[[5]]]})", R"({"daily_reward_2": [[{"item": "Sword"}]]})",
          R"({"ad_chest": [[[{"item": "Coin", "weight": -1}]]]})",
          R"({"ad_chest": [[[{"item": "Coin", "weight": 2e9}]]]})",
          R"({"ad_chest": [[[{"item": "Coin", "count": 2e9, "weight": 1}]]]})"}) {
        EXPECT_THROW(RemoteChestSettings::FromJson(Parse(broken)), DocumentError) << broken;
    }
}

}  // namespace Game::Managers
