/*
 * Asks for the settings of three levels before the common bundle is initialized and checks that
 * each request is answered once loading runs, a level the bundle lacks included.
 */
#include "game/persistence/packs/LevelSettingsProviderFromBundle.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/async/BackgroundWork.h"
#include "game/persistence/packs/CommonBundleProvider.h"
#include "game/records/LevelSettings.h"
#include "game/shared/GameVersion.h"
#include "tests/game/persistence/packs/LevelPackBundles.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using VersionManager::GameLevelGroup;

TEST(LevelSettingsProviderFromBundleTest, AnswersAlsoForALevelThatIsNotThere) {
    TestSupport::TemporaryFolder folder;
    Engine::Files::Write(folder / "windows_common", TestSupport::SettingsOf(1));
    Engine::BackgroundWork background;
    background.SetWaiting(true);
    Engine::AsyncOperations operations;
    Engine::Assets assets(background, operations);
    Game::Systems::ResourceGuard guard;
    PackManager::CommonBundleProvider bundle(guard, assets, {folder.Path(), folder.Path(), folder.Path()});
    LevelSettingsManager::LevelSettingsProviderFromBundle provider(bundle);

    // A null answer is noted as -1, which keeps "no such level" apart from a callback that never
    // came and leaves no entry.
    std::vector<int> times;
    const auto add = [&](const auto& settings) { times.push_back(settings ? settings->FullTime : -1); };
    provider.GetLevelSettings(1, GameLevelGroup::A, {}, add);
    provider.GetLevelSettings(1, GameLevelGroup::B, {}, add);
    provider.GetLevelSettings(7, GameLevelGroup::A, {}, add);
    bundle.Initialize();
    // Ten rounds are the limit: an answer that needs more is missing from the list and fails the
    // check.
    for (int i = 0; i < 10; ++i) {
        background.Update();
        operations.Update();
    }
    // Level 1 gives 100 and 200 for its two groups, and level 7 gives -1. The order of the answers
    // is left open.
    EXPECT_THAT(times, testing::UnorderedElementsAre(100, 200, -1));
}

}  // namespace Game::Managers
