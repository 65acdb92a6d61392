/*
 * Drives two small handlers through a container with a real save folder. The group handler is
 * called directly and judged by what it leaves in the storage. The screen handler is reached only
 * through pack signals and judged by the last line it causes in the log.
 */
#include <gtest/gtest.h>

#include "engine/platform/Window.h"
#include "game/persistence/packs/LevelGroupHandler.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/loading/ScreenUnsleepHandler.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::PackManager;
using namespace Game::Managers::PackManager::Signals;
using Game::Managers::VersionManager::GameLevelGroup;

TEST(LevelGroupHandlerTest, StartsNewPlayersInGroupAAndGoesRoundTheGroups) {
    TestSupport::TemporaryFolder folder;
    TestSupport::LogLines log;
    TestSupport::SavingRoot root(folder.Path());
    root.container.Signals().Declare<LevelGroupChangedSignal>();
    root.container.Bind<LevelGroupHandler>();
    root.Start();
    auto& storage = root.Active();
    EXPECT_TRUE(storage.GetIsGroupLevel());
    auto& handler = root.container.Resolve<LevelGroupHandler>();
    // Four changes are needed to see the whole round: B and C, then back to A after the last
    // group, then B again.
    for (auto expected : {GameLevelGroup::B, GameLevelGroup::C, GameLevelGroup::A, GameLevelGroup::B}) {
        handler.LevelGroupChange();
        EXPECT_EQ(storage.GetLevelGroup(), expected);
    }
    // Another handler over the same storage must neither reset the group nor move it on.
    root.container.Create<LevelGroupHandler>();
    EXPECT_EQ(storage.GetLevelGroup(), GameLevelGroup::B) << "the choice stays";
}

TEST(ScreenUnsleepHandlerTest, KeepsTheScreenAwakeWhilePacksAreDownloaded) {
    TestSupport::TemporaryFolder folder;
    TestSupport::LogLines log;
    TestSupport::SavingRoot root(folder.Path());
    auto& signals = root.container.Signals();
    signals.Declare<StartedLoadingLevelPackSignal>();
    signals.Declare<StoppedLoadingLevelPackSignal>();
    signals.Declare<LoadedLevelPackSignal>();
    root.container.Bind<ScreenUnsleepHandler>();
    root.Start();
    // Reads only the newest line, so something must have been logged before, and a later line from
    // elsewhere would hide the answer.
    const auto isAwake = [&] { return log.All().back().ends_with("Screen never sleep"); };

    signals.Fire(StartedLoadingLevelPackSignal{2});
    signals.Fire(StartedLoadingLevelPackSignal{3});
    // Pack 1 was never started, so its end must not count. A bare counter would reach 0 here (two
    // starts, two ends), while pack 3 is still loading.
    signals.Fire(LoadedLevelPackSignal{1});
    signals.Fire(LoadedLevelPackSignal{2});
    EXPECT_TRUE(isAwake());
    signals.Fire(StoppedLoadingLevelPackSignal{3});
    EXPECT_FALSE(isAwake());
}
