/*
 * Chooses among small tables of texts and checks the words, the change signal and the log that
 * follow from the choice. The fixture's system has three languages with different keys, so a text
 * tells which table it came from. The last test builds a system without signals or log and uses it
 * to format time spans, whose wording comes from the tables as well.
 */
#include "game/core/localization/LocalizationSystem.h"

#include <gtest/gtest.h>

#include "engine/base/ContentError.h"
#include "engine/signals/SignalBus.h"
#include "game/core/localization/FormatHelper.h"
#include "game/core/localization/LocalizationAsset.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"
#include "tests/support/LogLines.h"

using namespace Game;
using namespace Game::Systems;
using namespace std::chrono_literals;

static Engine::Asset<LocalizationAsset> MakeAsset(std::string id,
                                                  std::map<std::string, std::string, std::less<>> texts) {
    return Engine::Asset<LocalizationAsset>(
        std::make_shared<LocalizationAsset>(LocalizationAsset{std::move(id), std::move(texts)}));
}

class LocalizationSystemTest : public testing::Test {
protected:
    // The system under test is built before this body runs, so the counter holds just the choices
    // made by the tests.
    LocalizationSystemTest() {
        signals.Declare<LocalizationChangedSignal>();
        signals.Subscribe<LocalizationChangedSignal>(life, [this](auto&) { ++changes; });
    }

    Engine::Lifetime life;
    Engine::SignalBus signals;
    TestSupport::LogLines lines;
    LogSystem log{Managers::VersionManager::GameVersion{"1.0.0"}, {}};
    // The default is the last table and not the first, so falling back to the default cannot be
    // mistaken for taking the first one.
    LocalizationSettings settings{{MakeAsset("en", {{"hello", "Hello"}, {"only.en", "x"}}),
                                   MakeAsset("de", {{"hello", "Hallo"}, {"sum", "{0} + {1} = {0}"}}),
                                   MakeAsset("ru", {{"hello", "Привет"}})},
                                  "ru"};
    LocalizationSystem localization{settings, &signals, &log};
    int changes = 0;
};

TEST_F(LocalizationSystemTest, SpeaksTheDevicesLanguageOrTheDefaultOne) {
    // Before any choice the texts are English, although the default is "ru".
    EXPECT_EQ(localization._("hello"_text), "Hello");
    localization.SelectDeviceLanguage("de");
    EXPECT_EQ(localization._("hello"_text), "Hallo");
    // An unknown device language leads to the default; the German chosen before does not stay.
    localization.SelectDeviceLanguage("fr");
    EXPECT_EQ(localization._("hello"_text), "Привет");
}

TEST_F(LocalizationSystemTest, TellsOfEachChoice) {
    // An unknown id changes nothing and sends no signal.
    localization.SelectAsset("xx");
    EXPECT_EQ(changes, 0);
    localization.SelectAsset("ru");
    // "ru" is the last table, so the next one is the first again.
    localization.SelectNextAsset();
    EXPECT_EQ(localization.CurrentLocalization(), "en");
    EXPECT_EQ(changes, 2);
}

TEST_F(LocalizationSystemTest, ShowsAMissingKeyAndLogsIt) {
    localization.SelectAsset("de");
    // The English table has this key, but no other language is asked: the key itself is shown.
    EXPECT_EQ(localization._("only.en"_text), "only.en");
    EXPECT_EQ(lines.CountOf("[Error] Key: only.en no found in localization"), 1);
}

TEST_F(LocalizationSystemTest, PutsArgumentsInTheirPlaces) {
    localization.SelectAsset("de");
    // One argument may fill several places: {0} stands twice in the text.
    EXPECT_EQ(localization._("sum"_text, {"3", "5"}), "3 + 5 = 3");
    // A place without an argument stays as written.
    EXPECT_EQ(localization._("sum"_text, {"3"}), "3 + {1} = 3");
}

TEST_F(LocalizationSystemTest, RefusesTwoTablesOfOneLanguage) {
    settings.LocalizationAssets.push_back(MakeAsset("en", {}));
    // Two tables with the id "en" are refused by the constructor, before any text is asked for.
    EXPECT_THROW(LocalizationSystem(settings, nullptr, nullptr), Engine::ContentError);
}

TEST(FormatHelperTest, NamesTheUnitsThatCount) {
    // The number at the end of a countdown key is how many units the sentence holds.
    const LocalizationSettings settings{
        {MakeAsset("en", {{"ui.market.sale.countdown.days", "{0}d"},
                          {"ui.market.sale.countdown.hours", "{0}h"},
                          {"ui.market.sale.countdown.minutes", "{0}m"},
                          {"ui.market.sale.countdown_1", "in {0}"},
                          {"ui.market.sale.countdown_2", "in {0}, {1}"},
                          {"ui.market.sale.countdown_3", "in {0}, {1}, {2}"}})},
        "en"};
    const LocalizationSystem texts(settings, nullptr, nullptr);
    using namespace FormatHelper;
    // No hours are left over, so that unit is skipped and the sentence for two units is used. The
    // 59 seconds are dropped, not rounded up.
    EXPECT_EQ(FormatTimeSpanCountDownDHM(texts, 48h + 5min + 59s), "in 2d, 5m");
    EXPECT_EQ(FormatTimeSpanCountDownDHM(texts, 3h), "in 3h");
    // Less than a minute is shown as one minute, and so is a time already past.
    EXPECT_EQ(FormatTimeSpanCountDownDHM(texts, 30s), "in 1m");
    EXPECT_EQ(FormatTimeSpanCountDownDHM(texts, -5h), "in 1m");
    EXPECT_EQ(FormatTimeSpanDHM(texts, 24h + 7min), "1d 7m");
    // Without a unit for days the hours run on past 24.
    EXPECT_EQ(FormatTimeSpanHM(texts, 49h), "49h");
    EXPECT_EQ(FormatTimeSpanHM(texts, 1h + 40min), "1h 40m");
    EXPECT_EQ(FormatTimeSpanHM(texts, 0s), "in 1m");
}
