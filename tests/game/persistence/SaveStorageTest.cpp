/*
 * Checks the getters and setters of a save storage without a manager or a file: the defaults, the
 * records shared with callers, the counters and lists, and the keys that values are stored under.
 * A restart is played by writing one storage to bytes and reading them into another.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/records/AppsFlyerData.h"
#include "game/records/EGameAccessType.h"
#include "game/records/EnergySettings.h"
#include "game/records/RateSettings.h"

namespace Game::Managers {
using SaveManager::FileSaveStorage;
using SaveManager::PrefsSaveStorage;
using testing::ElementsAre;

TEST(SaveStorage, AnswersDefaultsWhereNothingFits) {
    PrefsSaveStorage save;
    EXPECT_TRUE(save.GetMusicEnabled());
    EXPECT_EQ(save.GetInterstitialScore(), 3);
    EXPECT_EQ(save.GetLastLevelDoubleReward(), -100);
    EXPECT_EQ(save.GetLastTimeAdBoosterReward(), -100.0);
    EXPECT_EQ(save.GetEnergyManagerSettings(), nullptr);
    EXPECT_EQ(save.GetSales()->size(), 0u);
    EXPECT_EQ(save.GetCurrentGameAccess(), GameAccessManager::EGameAccessType::Energy);

    // An int stands where a bool is expected: the getter answers its default instead of converting
    // the 0 to false.
    save.Set("music", 0);
    EXPECT_TRUE(save.GetMusicEnabled());
    save.SetCurrentGameAccess(GameAccessManager::EGameAccessType::Lifes);
    EXPECT_EQ(save.GetCurrentGameAccess(), GameAccessManager::EGameAccessType::Energy);
    // A literal is a char pointer and no std::string, and Set refuses it by throwing.
    EXPECT_THROW(save.Set("text", "a literal"), std::logic_error);
}

TEST(SaveStorage, SharesRecordsWithCallers) {
    PrefsSaveStorage save;
    // With nothing stored, each call gives a new record, so a change to it is lost.
    save.GetRateManagerSettings()->IsRated = true;
    EXPECT_FALSE(save.GetRateManagerSettings()->IsRated);

    save.InitializeEnergyManagerSettings(std::make_shared<EnergyManager::GameSettings>());
    // Here the getter gives the stored record itself, so a change in place reaches ToBytes. The
    // second Initialize finds a record and leaves the 5 alone.
    save.GetEnergyManagerSettings()->CurrentCount = 5;
    save.InitializeEnergyManagerSettings(std::make_shared<EnergyManager::GameSettings>());
    PrefsSaveStorage restarted;
    restarted.FromBytes(save.ToBytes());
    EXPECT_EQ(restarted.GetEnergyManagerSettings()->CurrentCount, 5);
}

TEST(SaveStorage, CountsAndCollects) {
    PrefsSaveStorage save;
    save.IncreaseFailLevelCount(5);
    save.IncreaseFailLevelCount(5);
    save.IncreaseFailLevelCount(-1);
    EXPECT_EQ(save.GetFailLevelCount(5), 2);
    // Each level has a key of its own, made from its number, and a negative one is no exception.
    EXPECT_EQ(save.Get("lvl_fail_count_-1", 0), 1);

    save.SetLevelOpenChest(7);
    save.SetLevelOpenChest(9);
    // A level already in the list is not added again and keeps its place.
    save.SetLevelOpenChest(7);
    EXPECT_THAT(*save.GetLevelOpenChestList(), ElementsAre(7, 9));

    save.SetAppsFlyerData("af_campaign", "a");
    save.SetAppsFlyerData("af_adgroup", "b");
    // A known key gets its new value in the old position, hence "c" before "b".
    save.SetAppsFlyerData("af_campaign", "c");
    EXPECT_THAT(save.GetAppsFlyerData().Values, ElementsAre("c", "b"));
}

TEST(SaveStorage, KeepsTheKeysOfStoredSaves) {
    PrefsSaveStorage prefs;
    FileSaveStorage file;
    for (SaveManager::ISaveStorage* save :
         {static_cast<SaveManager::ISaveStorage*>(&prefs), static_cast<SaveManager::ISaveStorage*>(&file)}) {
        save->SetCurrentLevel(1);
        save->SetFirstStarEvent();
        save->SetMaxBundle(1);
        save->SetIsTutorialAlreadyVisible("intro");
        // Even a null record leaves its key in the save, as the check below expects.
        save->SetLevelCompletedSettings(nullptr);
    }
    // These keys must match stored saves byte for byte, odd spellings included; the last one holds
    // a letter outside ASCII, written as its two bytes.
    for (const char* key :
         {"current_lvl", "first_Star", "Bundle_pack", "tutorial_visibled_intro", "level_\xD1\x81ompleted"}) {
        EXPECT_TRUE(prefs.Has(key)) << key;
    }
    // The two storages differ in the key of the current level, so neither finds the level under
    // the other's key.
    EXPECT_TRUE(file.Has("current_level"));
    EXPECT_FALSE(file.Has("current_lvl"));
}

}  // namespace Game::Managers
