/*
 * Checks that a PrefsSaveStorage goes to bytes and back without loss, and that it turns down bytes
 * it cannot read. The tests feed it from three sources: messages written in hex and quoted text,
 * which Message converts, the ToBytes output of the save that MakeFullSave builds, and a file from
 * the test data. FromBytes returns the keys it did not know; on damaged input it throws
 * FormatError and leaves the content as it was. Numbers in the handwritten messages have their
 * lowest byte first, so 0C000000 is 12.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "game/persistence/abtests/ABTests.h"
#include "game/persistence/packs/LevelPackSettings.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SaveStorageReference.h"
#include "game/records/AppsFlyerData.h"
#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/records/EGameAccessType.h"
#include "game/records/ELevelType.h"
#include "game/records/EnergySettings.h"
#include "game/records/EnergyStorage.h"
#include "game/records/FacebookLoginSettings.h"
#include "game/records/LevelCompletedSettings.h"
#include "game/records/LifeStorage.h"
#include "game/records/LifesState.h"
#include "game/records/RateSettings.h"
#include "game/records/Sale.h"
#include "game/shared/GameState.h"
#include "game/shared/GameVersion.h"
#include "game/shared/serialization/ObjectGraph.h"
#include "tests/game/persistence/Message.h"

namespace Game::Managers {
using namespace Game::Systems;
using Game::Serialization::FormatError;
using SaveManager::FileSaveStorage;
using SaveManager::PrefsSaveStorage;
using SaveManager::SharedArray;
using testing::ElementsAre;
using testing::Pair;

namespace {

// As the format's published description has it, with every kind of record that it allows in a save.
constexpr std::string_view storedByHand = R"(
00 01000000 FFFFFFFF 01000000 00000000                            # header: the root is object 1
0C 02000000 'Code, Version=0.0.0.0, Culture=neutral'              # a library
05 01000000 'Game.Managers.SaveManager.PrefsManager.PrefsSaveStorage'
   01000000 'FileSaveStorage+Data' 03 'System.Collections.Hashtable' 02000000
   09 03000000
04 03000000 'System.Collections.Hashtable' 07000000               # a class of the platform with types
   'LoadFactor' 'Version' 'Comparer' 'HashCodeProvider' 'HashSize' 'Keys' 'Values'
   00 00 03 03 00 05 05
   0B 08 'System.Collections.IComparer' 'System.Collections.IHashCodeProvider' 08
   EC51383F 0C000000 0A 0A 17000000 09 04000000 09 05000000
10 04000000 0A000000                                              # the keys
   06 06000000 'current_lvl'
   06 07000000 'music'
   06 08000000 'type_level'
   06 09000000 'energy'
   06 0A000000 'life_storage'
   06 0B000000 'levels_open_chest'
   06 0C000000 'rate_settings'
   06 0D000000 'unheard_of'
   06 0E000000 'ab_version'
   06 0F000000 'boosters'
10 05000000 0A000000                                              # the values
   08 08 0C000000
   08 01 00
   05 FDFFFFFF 'Game.Managers.LevelSettingsManager.ELevelType' 01000000 'value__' 00 08 02000000 01000000
   09 11000000
   09 12000000
   09 13000000
   09 14000000
   09 15000000
   0D 02                                                          # two nulls at once
05 11000000 'Game.Managers.EnergyManager.GameSettings' 04000000
   'CurrentCount' 'CurrentMaxCount' 'LastInfinityTime' 'LastRestoreTime' 00 00 00 00 08 08 06 06 02000000
   07000000 3C000000 0000000000000440 000000000000F03F
07 12000000 00 01000000 02000000 04 'Game.Managers.LifeStorageManager.LifeStorage' 02000000
   05 E0FFFFFF 'Game.Managers.LifeStorageManager.LifeStorage' 03000000 'Id' 'SourceType' 'SourceName'
      01 04 01 'Game.Managers.LifeStorageManager.LifeStorage+ESourceType' 02000000 02000000
      06 16000000 'one'
      05 DFFFFFFF 'Game.Managers.LifeStorageManager.LifeStorage+ESourceType' 01000000 'value__' 00 08 02000000
         03000000
      0A
   01 DEFFFFFF E0FFFFFF                                           # of the same class as the one before
      06 17000000 'two'
      01 DDFFFFFF DFFFFFFF 04000000
      09 16000000
04 13000000 'System.Collections.Generic.List`1[[System.Int32, mscorlib, Version=2.0.0.0]]' 03000000
   '_items' '_size' '_version' 07 00 00 08 08 08
   09 18000000 02000000 05000000
0F 18000000 04000000 08 05000000 09000000 00000000 00000000
03 14000000 'Game.Managers.RateManager.RateManager+Settings' 02000000 'LastTime' 'IsRated' 02000000
   08 06 0000000000000840 08 01 01                                # a class without types
02 15000000 'System.Version' 01000000 '_Major' 08 07 0500
0B
00 00 00
)";

// LastShowTime is left as it was constructed, and the round trip expects minDateTime for it. The
// content is fixed, so a test can call this again to get the expected dates instead of keeping the
// sale that it stored.
std::shared_ptr<SaleManager::Sale> MakeSale() {
    auto sale = std::make_shared<SaleManager::Sale>();
    sale->Id = "sale.summer";
    sale->SaleId = "summer";
    sale->Discount = 40;
    sale->StartDate = std::chrono::sys_days(std::chrono::year(2026) / 7 / 14) + std::chrono::hours(5);
    sale->TimeDuration = std::chrono::hours(48);
    sale->IsPurchased = true;
    sale->Boosters = {{BoosterManager::BoosterType::StartPack, 3},
                      {BoosterManager::BoosterType::Acceleration, 2}};
    sale->Bonuses = {{BonusManager::BonusType::MultifunctionalHammer, 7}};
    sale->Price = 499;
    // Six characters but eight bytes in UTF-8, where the euro sign takes three, so a length
    // counted in characters would cut the text short.
    sale->PriceTitle = "4,99 €";
    return sale;
}

// A value of every kind that a save can hold.
PrefsSaveStorage MakeFullSave() {
    // What is set from here on must match the file "full_save" byte for byte. A changed value or
    // an added key makes StoresEveryValueAsItAlwaysWas fail.
    PrefsSaveStorage before;
    before.SetCurrentLevel(35);
    before.SetMusicEnabled(false);
    // 4.99 has no exact binary form, so the later test for equality passes only if the float
    // returns without any further rounding.
    before.SetMaximumPayUser(4.99f);
    // This lies above 2147483647, the highest signed 32-bit number, so a time squeezed into that
    // type would not come back.
    before.SetLastPlayingTime(3.9e9);
    before.SetLatestABVersion("1.4.2 Ж");
    before.SetLevelGroup(VersionManager::GameLevelGroup::C);
    before.SetTypeLevel(LevelSettingsManager::ELevelType::Random);
    before.SetStateLifeManager(LifesManager::EState::Infinity);
    before.SetLastGameState(GameManager::GameState::Victory);
    before.SetCurrentGameAccess(GameAccessManager::EGameAccessType::Lifes);
    before.SetLevelCompletedSettings(std::make_shared<LevelCompletedManager::Settings>(
        LevelCompletedManager::Settings{{{0, true, true}, {34, false, true}}}));
    before.SetEnergyManagerSettings(
        std::make_shared<EnergyManager::GameSettings>(EnergyManager::GameSettings{7, 60, 1.5, 3.9e9}));
    using EnergyStorage = EnergyStorageManager::EnergyStorage;
    before.SetStoredEnergy(std::make_shared<std::vector<EnergyStorage>>(
        std::vector<EnergyStorage>{{"initial_0", EnergyStorage::ESourceType::Initial, "ui.source", 10}}));
    before.SetStoredLifes(std::make_shared<std::vector<LifeStorageManager::LifeStorage>>(2));
    using Booster = BoosterManager::BoosterPlayerSettings;
    // The vector copies one pointer twice, so both entries share a single booster. A save can
    // store such an object once and refer to it by its id, and the test reads at(1) to see that
    // the second entry is filled as well.
    before.SetBoostersSettings(std::make_shared<std::vector<std::shared_ptr<Booster>>>(
        2, std::make_shared<Booster>(Booster{BoosterManager::BoosterType::StartPack, 4})));
    using Bonus = BonusManager::BonusPlayerSettings;
    before.SetBonusesSettings(std::make_shared<std::vector<std::shared_ptr<Bonus>>>(
        1, std::make_shared<Bonus>(
               Bonus{9, BonusManager::BonusType::CancelTask, BonusManager::BonusState::Start})));
    before.SetBoosterPromoHandlerSettings(std::make_shared<BoosterManager::BoosterPromoSettings>(
        BoosterManager::BoosterPromoSettings{{{BoosterManager::BoosterType::Acceleration, 3}}}));
    before.SetSales(std::make_shared<std::vector<std::shared_ptr<SaleManager::Sale>>>(1, MakeSale()));
    before.SetLevelOpenChest(7);
    before.SetDailyRewardsSettings(
        std::make_shared<DailyRewardsManager::Settings>(DailyRewardsManager::Settings{
            5.5, DailyRewardsManager::EDay::Day6, DailyRewardsManager::EDailyRewardsState::Close}));
    before.SetRateManagerSettings(
        std::make_shared<RateManager::Settings>(RateManager::Settings{true, true, 8}));
    before.SetAppsFlyerData("af_campaign", "winter");
    // The avatar has a zero byte before its end, so it survives only if it is stored with its
    // length and not as text that stops at zero.
    before.SetFacebookLoginSettings(std::make_shared<FacebookSDKSystem::FacebookLoginSettings>(
        FacebookSDKSystem::FacebookLoginSettings{"Ug", "ug@cave", false, true, {0x89, 0x50, 0x00, 0xFF}}));
    before.SetPackCollectorSettings(
        std::make_shared<PackManager::LevelPacksCollectorSettings>(PackManager::LevelPacksCollectorSettings{
            true,
            {std::make_shared<PackManager::LevelPackSettings>(
                PackManager::LevelPackSettings{2, "1.4", "AB", "CD"})}}));
    before.Set("fb_login_users",
               std::make_shared<std::vector<std::string>>(std::vector<std::string>{"1", "2"}));
    // A null pointer is a value too: its key must still be there after reading, which
    // Has("nothing") checks.
    before.Set("nothing", std::shared_ptr<RateManager::Settings>());
    using Reference = SaveManager::SaveStorageReference;
    before.Set("reference_list",
               std::make_shared<std::vector<Reference>>(std::vector<Reference>{{"Profile", "Profile.dat"}}));
    auto economy = std::make_shared<ABTestManager::ABTestEconomy>();
    economy->Id = "Economy";
    economy->Enabled = true;
    // The list holds pointers to the base IABTest, but its four elements have four different
    // classes, and each must come back as its own. No getter is checked for them; the comparison
    // with the stored bytes covers them.
    before.SetRunningABTests(std::make_shared<std::vector<std::shared_ptr<ABTestManager::IABTest>>>(
        std::vector<std::shared_ptr<ABTestManager::IABTest>>{
            economy, std::make_shared<ABTestManager::ABTestGeneric>(),
            std::make_shared<ABTestManager::ABTestLevelGroup>(),
            std::make_shared<ABTestManager::ABTestReturnHome>()}));
    before.SetRunningABCTests(std::make_shared<std::vector<std::shared_ptr<ABTestManager::IABCTest>>>(
        std::vector<std::shared_ptr<ABTestManager::IABCTest>>{
            std::make_shared<ABTestManager::ABCTestEconomy>(),
            std::make_shared<ABTestManager::ABCTestGeneric>()}));
    return before;
}

}  // namespace

TEST(StoredSave, ReadsAMessageWrittenByHand) {
    PrefsSaveStorage save;
    // The value of this key is a System.Version object, foreign to the save. The reader has to get
    // past it without losing its place, report the key and still use everything else.
    EXPECT_THAT(save.FromBytes(Message(storedByHand)), ElementsAre("unheard_of"));

    // Keys and values stand in two arrays and belong together by position: the first key,
    // 'current_lvl', goes with the first value, 0C000000.
    EXPECT_EQ(save.GetCurrentLevel(), 12);
    EXPECT_FALSE(save.GetMusicEnabled());
    EXPECT_EQ(save.GetTypeLevel(), LevelSettingsManager::ELevelType::Previous);
    EXPECT_EQ(save.GetEnergyManagerSettings()->CurrentMaxCount, 60);
    // The bytes 0000000000000440 are the double 0x4004000000000000 with the lowest byte first,
    // which is 2.5.
    EXPECT_EQ(save.GetEnergyManagerSettings()->LastInfinityTime, 2.5);
    const auto& lifes = *save.GetStoredLifes();
    ASSERT_EQ(lifes.size(), 2u);
    EXPECT_EQ(lifes[0].SourceType, LifeStorageManager::LifeStorage::ESourceType::User);
    // The second element gives the id of the first one in place of a class description, so the
    // reader must remember the fields of each class that it has met.
    EXPECT_EQ(lifes[1].Id, "two");
    // The text is not repeated in the second element: 09 16000000 refers to object 16, which is
    // the Id of the first.
    EXPECT_EQ(lifes[1].SourceName, "one");
    // The array behind the list has four numbers, 5, 9, 0 and 0, but _size is 2, so reading has to
    // stop after the 9.
    EXPECT_THAT(*save.GetLevelOpenChestList(), ElementsAre(5, 9));
    // This class is stored without types, so each value brings its own mark. LastTime also stands
    // before IsRated in the message, and the reader has to go by the names of the fields.
    EXPECT_TRUE(save.GetRateManagerSettings()->IsRated);
    EXPECT_EQ(save.GetRateManagerSettings()->LastTime, 3);
    // The record 0D 02 supplies two nulls, for ab_version and for boosters. Such a key counts as
    // present, while a null text reads as an empty one and a null object as nullptr.
    EXPECT_TRUE(save.Has("ab_version"));
    EXPECT_EQ(save.GetLatestABVersion(), "");
    EXPECT_EQ(save.GetBoostersSettings(), nullptr);
    EXPECT_FALSE(save.Has("unheard_of"));
}

TEST(StoredSave, KeepsEveryKindOfValue) {
    const PrefsSaveStorage before = MakeFullSave();
    PrefsSaveStorage save;
    // An empty result means that FromBytes knew each key that ToBytes had written.
    EXPECT_THAT(save.FromBytes(before.ToBytes()), ElementsAre());
    EXPECT_EQ(save.GetCurrentLevel(), 35);
    EXPECT_FALSE(save.GetMusicEnabled());
    EXPECT_EQ(save.GetMaximumPayUser(), 4.99f);
    EXPECT_EQ(save.GetLastPlayingTime(), 3.9e9);
    EXPECT_EQ(save.GetLatestABVersion(), "1.4.2 Ж");
    EXPECT_EQ(save.GetLevelGroup(), VersionManager::GameLevelGroup::C);
    EXPECT_EQ(save.GetTypeLevel(), LevelSettingsManager::ELevelType::Random);
    EXPECT_EQ(save.GetStateLifeManager(), LifesManager::EState::Infinity);
    EXPECT_EQ(save.GetLastGameState(), GameManager::GameState::Victory);
    // The fallback differs from the stored Lifes, so a key that got lost would show as Energy.
    EXPECT_EQ(save.Get("game_access_type", GameAccessManager::EGameAccessType::Energy),
              GameAccessManager::EGameAccessType::Lifes);
    EXPECT_EQ(save.GetLevelCompletedSettings()->CompletedLevel.at(1).Number, 34);
    EXPECT_TRUE(save.GetLevelCompletedSettings()->CompletedLevel.at(0).IsStar);
    EXPECT_EQ(save.GetEnergyManagerSettings()->LastInfinityTime, 1.5);
    EXPECT_EQ(save.GetStoredEnergy(nullptr)->at(0).SourceName, "ui.source");
    EXPECT_EQ(save.GetStoredEnergy(nullptr)->at(0).SourceType,
              EnergyStorageManager::EnergyStorage::ESourceType::Initial);
    EXPECT_EQ(save.GetStoredLifes()->size(), 2u);
    EXPECT_EQ(save.GetBoostersSettings()->at(1)->CountBooster, 4);
    EXPECT_EQ(save.GetBonusesSettings()->at(0)->State, BonusManager::BonusState::Start);
    EXPECT_THAT(save.GetBoosterPromoHandlerSettings()->promoBoosters,
                ElementsAre(Pair(BoosterManager::BoosterType::Acceleration, 3)));
    auto sale = save.GetSales()->at(0);
    EXPECT_EQ(sale->StartDate, MakeSale()->StartDate);
    EXPECT_EQ(sale->TimeDuration, MakeSale()->TimeDuration);
    EXPECT_EQ(sale->LastShowTime, Game::minDateTime);
    EXPECT_EQ(sale->Boosters.at(1).Count, 2);
    EXPECT_EQ(sale->Bonuses.at(0).BonusType, BonusManager::BonusType::MultifunctionalHammer);
    EXPECT_EQ(sale->PriceTitle, "4,99 €");
    EXPECT_THAT(*save.GetLevelOpenChestList(), ElementsAre(7));
    EXPECT_EQ(save.GetDailyRewardsSettings()->CurrentDay, DailyRewardsManager::EDay::Day6);
    EXPECT_TRUE(save.GetRateManagerSettings()->IsFirstRateEvent);
    EXPECT_THAT(save.GetAppsFlyerData().Keys, ElementsAre("af_campaign"));
    EXPECT_THAT(save.GetAppsFlyerData().Values, ElementsAre("winter"));
    EXPECT_THAT(save.GetFacebookLoginSettings()->Avatar, ElementsAre(0x89, 0x50, 0x00, 0xFF));
    EXPECT_TRUE(save.GetPackCollectorSettings()->IsLoadingAllLevelPack);
    EXPECT_EQ(save.GetPackCollectorSettings()->PackSettings.at(0)->MainCheckSum, "AB");
    EXPECT_THAT(*save.Get("fb_login_users", SharedArray<std::string>()), ElementsAre("1", "2"));
    EXPECT_TRUE(save.Has("nothing"));
}

// "full_save" was written by the game's first version.
TEST(StoredSave, StoresEveryValueAsItAlwaysWas) {
    // The result of Read is dereferenced at once, so the file has to be there in TEST_DATA.
    const std::string stored = *Engine::Files::Read(TEST_DATA "/full_save");
    // Comparing inside EXPECT_TRUE keeps a failure from printing two long binary texts.
    EXPECT_TRUE(MakeFullSave().ToBytes() == stored);
    PrefsSaveStorage save;
    EXPECT_THAT(save.FromBytes(stored), ElementsAre());
    EXPECT_EQ(save.GetCurrentLevel(), 35);
    // Writing what was read must give the same bytes again. This also notices a loss in values
    // that no getter checks, such as reference_list.
    EXPECT_TRUE(save.ToBytes() == stored);
}

TEST(StoredSave, RefusesDamagedMessagesAndKeepsItsContent) {
    // A sound beginning: the root is object 1, FFFFFFFF is -1, and 1 and 0 are the version. The
    // cases that add something to it go wrong only after this point.
    const std::string header = "00 01000000 FFFFFFFF 01000000 00000000 ";
    // Lengths are signed 32-bit numbers, so FFFFFF7F is 2147483647. The record 0E fills an array
    // of that length with five bytes of input, so the size of a message says little about the
    // memory it asks for, and a length cannot be believed before it is checked.
    const std::string damaged[] = {
        "",
        header,
        header + "0B",                                                     // no root
        header + "10 01000000 FFFFFFFF 0B",                                // a negative length
        header + "10 01000000 FFFFFF7F 0E FFFFFF7F 0B",                    // two thousand million nulls
        header + "0F 01000000 FFFFFF7F 08 0B",                             // numbers that do not come
        header + "10 01000000 01000000 09 05000000 0B",                    // a missing object
        header + "06 01000000 FFFFFFFF7F 0B",                              // a text of endless length
        header + "01 01000000 07000000 0B",                                // a missing class
        header + "06 01000000 'a' 06 01000000 'b' 0B",                     // one id, two objects
        header + "05 01000000 'Other' 01000000 'Data' 02 03000000 0A 0B",  // no container
        header +
            "05 01000000 'Game.Managers.SaveManager.FileManager.FileSaveStorage' "  // of the other kind
            "01000000 'Data' 02 03000000 0A 0B",
    };
    // One storage takes all the bad messages in turn, so whatever a failed read left behind would
    // still be there at the last check.
    PrefsSaveStorage save;
    save.SetCurrentLevel(3);
    for (const auto& source : damaged) EXPECT_THROW(save.FromBytes(Message(source)), FormatError) << source;

    auto whole = Message(storedByHand);
    // The last four bytes are the end mark 0B and three zeros behind it. The loop stops short of
    // them, so even the longest piece lacks the final byte of the record before the mark.
    for (std::size_t length = 0; length < whole.size() - 4; ++length) {
        EXPECT_THROW(save.FromBytes(whole.substr(0, length)), FormatError) << length;
    }
    // The longer pieces already contain current_lvl with 12. A reader that applied values as they
    // came in would leave 12 here in place of 3.
    EXPECT_EQ(save.GetCurrentLevel(), 3);
}

TEST(StoredSave, LimitsNestingAndTheWorkBehindReferences) {
    // Objects inside objects, without end.
    std::string nested = "00 01000000 FFFFFFFF 01000000 00000000 ";
    for (int i = 0; i < 10'000; ++i) {
        // Room for eight hexadecimal digits and the closing zero. The id is written lowest byte
        // first: 258 is 0x0102 and becomes 02010000.
        char id[9];
        std::snprintf(id, sizeof(id), "%02X%02X0000", i & 0xFF, i >> 8);
        // Each record is an array of length one whose element is the next record, so the depth
        // grows by one a turn up to 10,000. The reader must refuse this with FormatError; running
        // out of stack could not be caught here.
        nested += std::string("10 ") + id + " 01000000 ";
    }
    EXPECT_THROW(PrefsSaveStorage().FromBytes(Message(nested)), FormatError);

    // A list that is stored once and stands under thousands of keys.
    std::string keys;
    std::string values;
    // The count 5000 is 0x1388 and stands in the message below as 88130000, so a change to these
    // loops needs the same change there.
    for (int i = 0; i < 5000; ++i) {
        keys += "09 09000000 ";
        values += "09 08000000 ";
    }
    std::string numbers;
    for (int i = 0; i < 5000; ++i) numbers += "00000000";
    // The keys all refer to text 9 and the values all to list 8, whose 5000 numbers lie in array
    // 7. About 70 kB of input thus stand for 5000 times 5000, or 25 million, numbers if the list
    // is read anew for each key.
    auto message = Message(
        "00 01000000 FFFFFFFF 01000000 00000000"
        "05 01000000 'Game.Managers.SaveManager.PrefsManager.PrefsSaveStorage' 01000000 "
        "'FileSaveStorage+Data' 02"
        "   02000000 09 03000000"
        "02 03000000 'System.Collections.Hashtable' 02000000 'Keys' 'Values' 09 04000000 09 05000000"
        "06 09000000 'key'"
        "10 04000000 88130000" +
        keys + "10 05000000 88130000" + values +
        "04 08000000 'System.Collections.Generic.List`1[[System.Int32, x]]' 02000000 '_items' '_size' 02 00 "
        "08"
        "   09 07000000 88130000"
        "0F 07000000 88130000 08" +
        numbers + "0B");
    EXPECT_THROW(PrefsSaveStorage().FromBytes(message), FormatError);
}

}  // namespace Game::Managers
