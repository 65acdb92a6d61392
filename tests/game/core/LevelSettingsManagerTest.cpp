/*
 * Drives the level settings manager through signals and frames, with packs and a patch read from a
 * temporary folder and the network off. A test changes the active save, fires a signal that asks
 * for settings, and runs frames until the arrival counter has grown. Together the tests fix when a
 * load may begin, which of several requests is answered, what stays when nothing can be loaded,
 * and how the level being played is held apart from the saved one.
 */
#include "game/core/flow/LevelSettingsManager.h"

#include <gtest/gtest.h>

#include "game/persistence/packs/PackManager.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/records/ELevelType.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "tests/game/persistence/packs/LevelPackBundles.h"
#include "tests/game/persistence/packs/PacksRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using namespace Game::Managers::LevelSettingsManager;
using GameManager::GameState;

namespace {

// With the real packs; levels 0 and 1 are in the first one.
class LevelSettingsManagerTest : public testing::Test {
protected:
    // The files are written and the signals declared before Start, so that whatever it sets going
    // finds them. The patch names levels from one: its "2" is the level with index 1.
    LevelSettingsManagerTest() {
        Engine::Files::Write(folder / "content/windows/levelpack1", TestSupport::ScenesOf(1));
        Engine::Files::Write(folder / "content/windows/levelpack1_settings", TestSupport::SettingsOf(1));
        Engine::Files::Write(folder / "data/patch_level.json_1.4.2",
                             R"({"_v": "L", "levels": {"2": {"level_gold_time": 5, "level_time": 70}}})");
        run.network.isThere = false;
        auto& container = run.save.container;
        container.Signals().Declare<GameManager::ApplicationPauseSignal>();
        container.Signals().Declare<GameManager::GameStateChangedSignal>();
        container.Signals().Declare<RemoteSettingsManager::RemoteSettingsLoadedSignal>();
        container.Signals().Declare<LevelSettingsInitializedSignal>();
        container.Signals().Declare<LevelSettingsUpdatedSignal>();
        // Subscribed before Start so that the first settings are counted however early they come.
        container.Signals().Subscribe<LevelSettingsInitializedSignal>(container.GetLifetime(),
                                                                      [this](const auto&) { ++arrived; });
        container.Bind<RemoteSettingsManager::RemoteSettingsManager>();
        container.Bind<PackManager::PackManager>().As<ILevelSettingsProvider>();
        container.BindValue(LevelSettingsManager::PlayedLevel());
        container.Bind<LevelSettingsManager::LevelSettingsManager>();
        run.save.Start();
    }

    auto& Manager() { return run.save.container.Resolve<LevelSettingsManager::LevelSettingsManager>(); }
    template <class Signal>
    void Fire(const Signal& signal) {
        run.save.container.Signals().Fire(signal);
    }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    // Takes the folder's path, so it has to be declared after the folder.
    TestSupport::PacksRoot run{folder.Path(), "http://127.0.0.1:1/"};
    int arrived = 0;
};

TEST_F(LevelSettingsManagerTest, HasTheFirstSettingsHoweverEarlyTheirPackIsThere) {
    EXPECT_FALSE(Manager().IsInitialized());
    // No frame has run yet, and asking this early throws instead of giving empty settings.
    EXPECT_THROW(Manager().GetLevelSettings(), std::logic_error);
    ASSERT_TRUE(run.RunUntil([&] { return arrived == 1; })) << "before the menu";
    EXPECT_EQ(Manager().GetLevelSettings().FullTime, 100);
    EXPECT_EQ(Manager().GetCurrentLevel(), 0);
}

TEST_F(LevelSettingsManagerTest, LoadsTheNextLevelsSettingsBetweenScenesAndNotWhilePlaying) {
    run.RunUntil([&] { return arrived == 1; });
    // The new state comes first, so this is play beginning.
    Fire(GameManager::GameStateChangedSignal{GameState::Gameplay, GameState::PreGameplay});
    run.save.Active().SetCurrentLevel(1);
    run.save.Active().IncreaseFailLevelCount(1);
    Fire(PackManager::Signals::LoadedLevelPackSignal{2});
    // Twenty frames give an unwanted load the time to show itself; the counter must still be 1.
    run.RunFrames(20);
    EXPECT_EQ(arrived, 1);

    Fire(Game::UI::LoadingLevelPrepareSignal{});
    // Loading has begun by the time Fire returns, so the wait below cannot end before it started.
    EXPECT_TRUE(Manager().IsLoading());
    ASSERT_TRUE(run.RunUntil([&] { return !Manager().IsLoading(); }));
    EXPECT_EQ(arrived, 2);
    EXPECT_EQ(Manager().GetLevelSettings().FullTime, 70) << "from the patch";
    EXPECT_EQ(Manager().GetLevelSettings().GoldTime, 5);
    // Neither the pack nor the patch counts failures: this comes from the save, where one was
    // added above.
    EXPECT_EQ(Manager().GetLevelSettings().FailCount, 1);

    run.save.Active().SetCurrentLevel(0);
    Fire(LevelSettingsUpdatedSignal{});
    run.RunUntil([&] { return arrived == 3; });
    EXPECT_EQ(Manager().GetLevelSettings().FullTime, 100) << "the patch left the shared asset alone";
}

TEST_F(LevelSettingsManagerTest, AnswersOnlyForTheLevelThatWasAskedForLast) {
    run.RunUntil([&] { return arrived == 1; });
    run.save.Active().SetCurrentLevel(1);
    // Both requests are made before a frame runs. The one for level 1 is overtaken, so the counter
    // goes from 1 to 2 and not to 3.
    Fire(LevelSettingsUpdatedSignal{});
    run.save.Active().SetCurrentLevel(0);
    Fire(LevelSettingsUpdatedSignal{});
    run.RunFrames(20);
    EXPECT_EQ(arrived, 2);
    EXPECT_EQ(Manager().GetLevelSettings().FullTime, 100);

    // No pack has it: the settings at hand stay.
    run.save.Active().SetCurrentLevel(5);
    Fire(LevelSettingsUpdatedSignal{});
    EXPECT_FALSE(Manager().IsLoading());
    // The level number follows the save at once, while the settings are still those of level 0.
    EXPECT_EQ(Manager().GetCurrentLevel(), 5);
    EXPECT_EQ(Manager().GetLevelSettings().FullTime, 100);
}

TEST_F(LevelSettingsManagerTest, TellsThatALevelsSettingsCannotBeRead) {
    run.RunUntil([&] { return arrived == 1; });
    run.save.Active().SetLevelGroup(VersionManager::GameLevelGroup::B);
    Fire(LevelSettingsUpdatedSignal{});
    // A failure is waited for by the end of loading, because no arrival announces it. The next
    // load that works clears the mark.
    ASSERT_TRUE(run.RunUntil([&] { return !Manager().IsLoading(); }));
    EXPECT_TRUE(Manager().HasFailed());
    run.save.Active().SetLevelGroup(VersionManager::GameLevelGroup::A);
    Fire(LevelSettingsUpdatedSignal{});
    ASSERT_TRUE(run.RunUntil([&] { return arrived == 2; }));
    EXPECT_FALSE(Manager().HasFailed());
}

TEST_F(LevelSettingsManagerTest, ChoosesTheLevelByTheSavedType) {
    run.RunUntil([&] { return arrived == 1; });
    // Previous is one below the current level but not below zero. The saved random level counts
    // from one, so 12 means index 11.
    const struct {
        ELevelType type;
        int current;
        int random;
        int level;
    } cases[] = {
        {ELevelType::Current, 7, 12, 7},
        {ELevelType::Previous, 7, 12, 6},
        {ELevelType::Random, 7, 12, 11},
        {ELevelType::Previous, 0, 12, 0},
    };
    for (const auto& [type, current, random, level] : cases) {
        run.save.Active().SetTypeLevel(type);
        run.save.Active().SetCurrentLevel(current);
        run.save.Active().SetRandomLevel(random);
        Fire(LevelSettingsUpdatedSignal{});
        // Read straight after the signal: the choice of level does not wait for its settings, nor
        // need a pack hold them.
        EXPECT_EQ(Manager().GetCurrentLevel(), level);
    }
}

TEST_F(LevelSettingsManagerTest, KeepsTheLevelFromItsLoadingToTheMenu) {
    run.RunUntil([&] { return arrived == 1; });
    run.save.Active().SetCurrentLevel(1);
    // From here the played level is held at 1, so the save's change to 0 does not reach the load
    // below, which still brings the patched gold time.
    EXPECT_EQ(Manager().StartLevel().Index, 1);
    run.save.Active().SetCurrentLevel(0);
    Fire(Game::UI::LoadingLevelPrepareSignal{});
    ASSERT_TRUE(run.RunUntil([&] { return arrived == 2; }));
    EXPECT_EQ(Manager().GetPlayedLevel().Index, 1);
    EXPECT_EQ(Manager().GetLevelSettings().GoldTime, 5);

    // Reaching the menu lets the level go, and the next preparation takes the saved 0.
    Fire(GameManager::GameStateChangedSignal{GameState::Menu, GameState::Victory});
    Fire(Game::UI::LoadingLevelPrepareSignal{});
    EXPECT_EQ(Manager().GetPlayedLevel().Index, 0);
}

}  // namespace
}  // namespace Game::Managers
