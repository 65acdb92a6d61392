/*
 * Checks the text shown for each kind of build and the single number made from a version,
 * including versions with a part that is absent or not a number.
 */
#include "game/shared/GameVersion.h"

#include <gtest/gtest.h>

using namespace Game::Managers::VersionManager;

TEST(GameVersionTest, IsShownByTheKindOfBuild) {
    EXPECT_EQ((GameVersion{"2.0.1", GameVersionType::Prod}.TypedVersion()), "2.0");
    EXPECT_EQ((GameVersion{"2.0.1", GameVersionType::QA}.TypedVersion()), "2.0.1Q");
    EXPECT_EQ((GameVersion{"2.0.1", GameVersionType::Stage}.TypedVersion()), "2.0.1S");
    EXPECT_EQ(GameVersion{"2"}.ShortVersion(), "");
}

TEST(GameVersionTest, HasOneNumber) {
    EXPECT_EQ(GameVersion{"1.4.2"}.VersionCode(), 5602);
    // The fourth part is simply added: 5602 + 7 = 5609.
    EXPECT_EQ(GameVersion{"1.4.2.7"}.VersionCode(), 5609);
    EXPECT_EQ(GameVersion{"1.x.2"}.VersionCode(), 1000);
}
