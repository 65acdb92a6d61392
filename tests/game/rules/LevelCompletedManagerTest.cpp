/*
 * Checks what LevelCompletedManager keeps about finished levels and how it sets the profile's
 * current level. The fixture only starts the game root; each test builds managers on the shared
 * saves and calls Initialize itself. A second manager on the same saves shows what survives a
 * restart.
 */
#include "game/rules/victory/LevelCompletedManager.h"

#include "tests/game/rules/RulesTest.h"

using Game::Managers::LevelCompletedManager::LevelCompletedManager;

namespace {

class LevelCompletedManagerTest : public TestSupport::RulesTest {
protected:
    LevelCompletedManagerTest() { Start(); }
};

TEST_F(LevelCompletedManagerTest, KeepsWhatWasEarnedOnce) {
    LevelCompletedManager levels(root.Saves(), Signals());
    root.Active().SetCurrentLevel(7);
    levels.Initialize();
    EXPECT_EQ(root.Active().GetCurrentLevel(), 7) << "a lost record costs nothing";
    EXPECT_EQ(levels.GetLevelCompletedCount(), 0);
    EXPECT_FALSE(levels.IsLevelGetStar(0));
    // Levels count from 0 and may come in any order. The count is the highest one plus one, 3 + 1
    // = 4, although level 2 was never completed. The star won on level 1 outlasts the later run
    // without one.
    for (auto [level, isStar] : {std::pair(3, false), {0, true}, {1, false}, {1, true}, {1, false}}) {
        levels.LevelCompleted(level, isStar, true);
    }
    EXPECT_EQ(levels.GetLevelCompletedCount(), 4);
    EXPECT_TRUE(levels.IsLevelGetStar(1));
    EXPECT_FALSE(levels.IsLevelGetStar(3));
    EXPECT_TRUE(levels.IsLevelGetHardGem(3));
    EXPECT_FALSE(levels.IsLevelGetHardGem(2));

    LevelCompletedManager afterRestart(root.Saves(), Signals());
    afterRestart.Initialize();
    EXPECT_EQ(root.Active().GetCurrentLevel(), 4);
    EXPECT_TRUE(afterRestart.IsLevelGetStar(0));
}

TEST_F(LevelCompletedManagerTest, TakesDevelopersBackToTheirOwnLevel) {
    LevelCompletedManager levels(root.Saves(), Signals());
    levels.Initialize();
    // Completing level 1 makes 2 the player's own level, to which leaving the mode returns him
    // from 8.
    levels.LevelCompleted(1, false, false);
    // No level has this number, so a signal that never came would show.
    int announced = -1;
    Engine::Lifetime lifetime;
    Signals().Subscribe<Game::Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        lifetime, [&](auto& signal) { announced = signal.Level; });
    root.Active().SetCurrentLevel(8);
    // The mode is announced whenever the menu appears; only leaving it counts.
    for (auto [flag, level] : {std::pair(false, 8), {true, 8}, {false, 2}}) {
        Signals().Fire(Game::DevModeChangedSignal{flag});
        EXPECT_EQ(root.Active().GetCurrentLevel(), level);
    }
    EXPECT_EQ(announced, 2);
}

}  // namespace
