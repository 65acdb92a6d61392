#include "game/rules/victory/LevelCompletedManager.h"

#include "tests/game/rules/RulesTest.h"

using Game::Managers::LevelCompletedManager::LevelCompletedManager;

namespace {

class LevelCompletedManagerTest : public TestSupport::RulesTest {
protected:
    LevelCompletedManagerTest() { Start(); }
};

TEST_F(LevelCompletedManagerTest, KeepsWhatWasEarnedOnce) {
    LevelCompletedManager levels(root.Saves());
    root.Active().SetCurrentLevel(7);
    levels.Initialize();
    EXPECT_EQ(root.Active().GetCurrentLevel(), 7) << "a lost record costs nothing";
    EXPECT_EQ(levels.GetLevelCompletedCount(), 0);
    EXPECT_FALSE(levels.IsLevelGetStar(0));
    for (auto [level, isStar] : {std::pair(3, false), {0, true}, {1, false}, {1, true}, {1, false}}) {
        levels.LevelCompleted(level, isStar, true);
    }
    EXPECT_EQ(levels.GetLevelCompletedCount(), 4);
    EXPECT_TRUE(levels.IsLevelGetStar(1));
    EXPECT_FALSE(levels.IsLevelGetStar(3));
    EXPECT_TRUE(levels.IsLevelGetHardGem(3));
    EXPECT_FALSE(levels.IsLevelGetHardGem(2));

    LevelCompletedManager afterRestart(root.Saves());
    afterRestart.Initialize();
    EXPECT_EQ(root.Active().GetCurrentLevel(), 4);
    EXPECT_TRUE(afterRestart.IsLevelGetStar(0));
}

}  // namespace
