/*
 * Fixes the edge cases of small shared helpers by passing values straight in and comparing
 * results, without a world, container or signals behind them. The timer keeps state between calls,
 * so the order of its calls matters. Where chance would decide, a fixed number takes its place, so
 * that a choice can be repeated.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldReader.h"
#include "game/records/EnumExtensions.h"
#include "game/records/PremiumProduct.h"
#include "game/records/ResourceStack.h"
#include "game/shared/StringExtensions.h"
#include "game/shared/helpers/Collections.h"
#include "game/shared/helpers/CurrencyFormatter.h"
#include "game/shared/helpers/Timer.h"
#include "game/shared/helpers/WeightedRandom.h"
#include "game/shared/helpers/WildcardHelper.h"

using namespace Game;
using testing::ElementsAre;

// Four ticks of 0.3 make 1.2, and the 0.2 left over is carried on, so three more reach 1.1 at tick
// 7. Starting from zero again would give tick 8.
TEST(TimerTest, DoesNotFallBehind) {
    Timer timer(1, Timer::endless);
    std::vector<int> elapsed;
    for (int tick = 1; tick <= 7; ++tick) {
        if (timer.Tick(0.3f)) elapsed.push_back(tick);
    }
    EXPECT_THAT(elapsed, ElementsAre(4, 7));
}

TEST(TimerTest, IsExhaustedAfterItsCount) {
    Timer timer(1, 1);
    EXPECT_FALSE(timer.Tick(0.5f));
    EXPECT_FLOAT_EQ(timer.Progress(), 0.5f);
    EXPECT_TRUE(timer.Tick(2.5f));
    // Once its count is used up the timer answers true to every tick, even one of no length.
    EXPECT_TRUE(timer.Tick(0));

    timer.Restart(2);
    EXPECT_FALSE(timer.Tick(1));
    // Adds to the time gone by, not to the duration: 1 + 1 reaches the 2 of the restart, and the
    // next tick reports it.
    timer.Append(1);
    EXPECT_TRUE(timer.Tick(0));
}

TEST(WeightedRandomTest, ChoosesByWeight) {
    // The last lambda stands for the random source and ignores its bound. The chosen pointer leads
    // into this lambda's own copy of the weights, so it is turned into an index before that copy
    // is gone; null becomes -1.
    auto choose = [](std::vector<int> weights, int number) {
        auto* chosen = WeightedRandom::Choose(
            weights, [](int weight) { return weight; }, [&](int) { return number; });
        return chosen ? chosen - weights.data() : -1;
    };
    EXPECT_EQ(choose({1, 3}, 0), 0);
    // With weights 1 and 3 the number 0 falls to the first item and 1 to 3 fall to the second.
    EXPECT_EQ(choose({1, 3}, 1), 1);
    EXPECT_EQ(choose({1, 3}, 3), 1);
    // An item of weight zero is passed over even for the number 0, but when all weights are zero
    // the first item is taken.
    EXPECT_EQ(choose({0, 5, 0}, 0), 1);
    EXPECT_EQ(choose({0, 0, 0}, 0), 0);
    EXPECT_EQ(choose({}, 0), -1);
}

TEST(CurrencyFormatterTest, WritesPricesAsTheirCountriesDo) {
    using CurrencyFormatter::FormatCurrency;
    EXPECT_EQ(FormatCurrency(4.5, "USD"), "$4.50");
    EXPECT_EQ(FormatCurrency(4.5, "usd"), "$4.50");
    // The symbol follows after a no-break space, so a comparison with an ordinary space would
    // fail.
    EXPECT_EQ(FormatCurrency(1234567.891, "EUR"), "1.234.567,89\u00A0€");
    // Indian grouping: the last three digits, then pairs.
    EXPECT_EQ(FormatCurrency(1234567, "INR"), "₹12,34,567.00");
    EXPECT_EQ(FormatCurrency(120, "JPY"), "¥120");
    EXPECT_EQ(FormatCurrency(-1000, "GBP"), "-£1,000.00");
    // An unknown currency gets no symbol and no grouping, just two decimals.
    EXPECT_EQ(FormatCurrency(1234.5, "XXX"), "1234.50");
}

TEST(StringExtensionsTest, ReadsNumbersOutOfNames) {
    using StringExtensions::TryGetDigit;
    EXPECT_EQ(TryGetDigit("level_12B"), 12);
    EXPECT_EQ(TryGetDigit("menu"), std::nullopt);
    // Too large for a 32-bit int, which gives no value instead of a wrapped one.
    EXPECT_EQ(TryGetDigit("99999999999"), std::nullopt);
    EXPECT_EQ(StringExtensions::ParseInt(" 7\n"), 7);
    // The whole text must be a number apart from white space around it, while TryGetDigit picks
    // digits out of other text.
    EXPECT_EQ(StringExtensions::ParseInt("7a"), std::nullopt);
    EXPECT_EQ(StringExtensions::ParseInt(" "), std::nullopt);
}

TEST(StringExtensionsTest, ChangesCase) {
    EXPECT_EQ(StringExtensions::ToUnderscoreCase("RewardedVideo"), "rewarded_video");
    // Each capital starts a word of its own, so a run of capitals is split too.
    EXPECT_EQ(StringExtensions::ToUnderscoreCase("ABTest"), "a_b_test");
}

TEST(WildcardHelperTest, MatchesTheWholeText) {
    using WildcardHelper::WildcardMatch;
    // "?" takes the 1, the 2 stands for itself and "*" takes the B.
    EXPECT_TRUE(WildcardMatch("level_12B.scene", "level_?2*.scene"));
    EXPECT_FALSE(WildcardMatch("level_12B.scene", "level"));
    // A dot is an ordinary character here, as are the plus and the brackets below; the pattern is
    // not a regular expression.
    EXPECT_FALSE(WildcardMatch("levelXscene", "level.scene"));
    EXPECT_TRUE(WildcardMatch("a+(b)", "a+(b)*"));
}

TEST(EnumExtensionsTest, ConvertsWhatHasACounterpart) {
    using namespace Managers;
    using EnumExtensions::Next;
    EXPECT_EQ(Next(DailyRewardsManager::EDay::Day7), DailyRewardsManager::EDay::Day1);
    EXPECT_EQ(Next(DailyRewardsManager::EDay::Day1), DailyRewardsManager::EDay::Day2);
    EXPECT_EQ(Next(VersionManager::GameLevelGroup::C), VersionManager::GameLevelGroup::A);
    EXPECT_EQ(EnumExtensions::ToStringOrNull(VersionManager::GameLevelGroup::A), "");
    EXPECT_EQ(EnumExtensions::ToStringOrNull(VersionManager::GameLevelGroup::B), "B");
    EXPECT_EQ(EnumExtensions::GetBoosterType(Game::Rewards::ERewardKind::ResourceBooster),
              BoosterManager::BoosterType::StartPack);
    EXPECT_THROW(EnumExtensions::GetRewardKind(BoosterManager::BoosterType::None), std::logic_error);
}

TEST(EnumExtensionsTest, AProductHoldsOnlyBoostersThatCanBeGiven) {
    using Managers::BoosterManager::BoosterType;
    // The comma drops the result of the call, leaving true unless it threw.
    const auto works = [](auto act) {
        try {
            return act(), true;
        } catch (const std::exception&) {
            return false;
        }
    };
    // Goes through all names of the enum, so a booster added later is covered as well. Reading the
    // product and converting the type must agree, whether both work or both fail.
    for (auto& type : Engine::EnumNames<BoosterType>()) {
        const nlohmann::ordered_json part{{"BoosterType", type.name}, {"Count", 1}};
        EXPECT_EQ(works([&] {
                      Engine::ReadPlainRecord<Systems::PremiumMarket::PremiumBoosterSubProduct>(part, "part");
                  }),
                  works([&] { EnumExtensions::GetRewardKind(type.value); }))
            << type.name;
    }
}

TEST(CollectionsTest, KeepsTheFirstOfEachKey) {
    std::vector<std::string> words{"axe", "arm", "bone", "ant"};
    // Words are keyed by their first letter: "arm" and "ant" give way to "axe", and the order is
    // kept.
    EXPECT_THAT(Collections::DistinctBy(words, [](auto& word) { return word[0]; }),
                ElementsAre("axe", "bone"));
}

TEST(ResourceStackTest, MergesListsByResource) {
    using Entities::EResourceType;
    // Food is summed to 1 + 3 = 4 and stays where it first appeared.
    EXPECT_THAT(
        Entities::Concat({{2, EResourceType::Wood}, {1, EResourceType::Food}}, {{3, EResourceType::Food}}),
        ElementsAre(Entities::ResourceStack{2, EResourceType::Wood},
                    Entities::ResourceStack{4, EResourceType::Food}));
}
