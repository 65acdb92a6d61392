/*
 * Runs a CommonBundleProvider on a small bundle that the fixture writes into a temporary folder. A
 * request for an asset, atlas or icon takes a lifetime token and a callback and may come before
 * Initialize; RunFrames then drives the loading by hand. The tests check when a callback runs,
 * what the ResourceGuard still references, and what happens after Dispose or without a bundle.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/async/BackgroundWork.h"
#include "engine/render/Image.h"
#include "engine/render/SpriteAtlas.h"
#include "game/level/UIIconLocatorBundle.h"
#include "game/persistence/packs/CommonBundleProvider.h"
#include "game/records/EWorkerType.h"
#include "game/records/OutlineType.h"
#include "game/records/ResourceStack.h"
#include "game/records/UIHintType.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::PackManager;
using testing::ElementsAre;

namespace {

// The members are built in the order of their declaration, and later ones hold on to earlier ones,
// so that order matters. The bundle is written in the constructor's body, after the provider
// exists but before a test calls Initialize.
class CommonBundleTest : public testing::Test {
protected:
    CommonBundleTest() {
        background.SetWaiting(true);
        const auto png = Engine::EncodePng(Engine::Image(4, 2));
        std::string sprites;
        // Each name is a sprite that the icon test asks for, and all take the same part of one
        // page. The comma goes in front of each but the first, as JSON allows none at the end.
        for (const char* name : {"Food", "GiveRight", "OutlineGreenMiddle", "BoneGold3", "Cloud"}) {
            sprites += fmt::format(R"({}{{"name": "{}", "place": [0, 0, 2, 2], "size": [2, 2]}})",
                                   sprites.empty() ? "" : ", ", name);
        }
        Engine::ArchiveWriter archive;
        archive.Add("manifest.json", R"({"format": 1, "assets": [
            {"path": "Assets/Atlases/ResourcesUI/ResourcesUI.spriteatlas", "name": "art/ResourcesUI",
             "type": "SpriteAtlas", "file": "atlas.json", "isLateBound": true},
            {"path": "Assets/Story.txt", "name": "story", "type": "TextAsset", "file": "story.txt"}]})");
        archive.Add("atlas.json", R"({"pages": ["page.png"], "sprites": [)" + sprites + "]}");
        archive.Add("page.png", {reinterpret_cast<const char*>(png.data()), png.size()});
        archive.Add("story.txt", "Ugh.");
        Engine::Files::Write(folder / "windows_common", archive.Finish());
    }

    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            background.Update();
            operations.Update();
        }
    }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    Engine::AppFolders folders{folder.Path(), folder.Path(), folder.Path()};
    Engine::BackgroundWork background;
    Engine::AsyncOperations operations;
    Engine::Assets assets{background, operations};
    Game::Systems::ResourceGuard guard;
    CommonBundleProvider provider{guard, assets, folders};
    // Declared last and therefore destroyed first, so the tokens taken from it end before the
    // provider and the assets go.
    Engine::Lifetime owner;
};

TEST_F(CommonBundleTest, KeepsAssetsFromTheFirstRequestOn) {
    using Engine::TextAsset;
    std::vector<std::shared_ptr<const TextAsset>> stories;
    const auto keep = [&](auto story) { stories.push_back(std::move(story)); };
    // Both requests come before Initialize, so the provider has to hold them until the bundle is
    // there.
    provider.GetAssetFromBundleAsync<TextAsset>("Assets/Story.txt", owner.GetToken(), keep);
    provider.GetAssetFromBundleAsync<TextAsset>("Assets/Missing.txt", owner.GetToken(), keep);
    provider.Initialize();
    EXPECT_FALSE(provider.IsReady());
    RunFrames(10);
    EXPECT_TRUE(provider.IsReady());
    // The missing path gets no callback at all, rather than one with null.
    ASSERT_EQ(stories.size(), 1u);
    EXPECT_EQ(stories[0]->text, "Ugh.");

    // Only the address is kept. Once stories is cleared the test holds no reference, so the text
    // outlives ReleaseUnused only because the provider has one.
    const TextAsset* before = stories[0].get();
    stories.clear();
    assets.ReleaseUnused();
    provider.GetAssetFromBundleAsync<TextAsset>("assets/STORY.txt", owner.GetToken(), keep);
    ASSERT_EQ(stories.size(), 1u) << "at once, whatever the letter case";
    EXPECT_EQ(stories[0].get(), before);

    provider.GetAtlas("ResourcesUI", owner.GetToken(), [](const auto&) { ADD_FAILURE() << "after the end"; });
    provider.Dispose();
    RunFrames(10);
    EXPECT_TRUE(provider.IsReady());
    EXPECT_THAT(guard.ReferencedObjects(), testing::SizeIs(1)) << "the bundle itself";
}

TEST_F(CommonBundleTest, BringsTheAtlasThatAScenesSpriteNeeds) {
    // The sprite is taken before the bundle is loaded. Its atlas is marked isLateBound in the
    // manifest, and loading it must give this same object its texture.
    const auto sprite = assets.Find<Engine::Sprite>("ResourcesUI/Food");
    provider.Initialize();
    RunFrames(10);
    EXPECT_TRUE(sprite->texture);
    provider.DisposeAtlas("ResourcesUI");
    EXPECT_THAT(guard.ReferencedObjects(), testing::SizeIs(1));
}

TEST_F(CommonBundleTest, AnswersIconsOnceTheirAtlasIsThere) {
    Game::UI::UIIconLocatorBundle icons(provider);
    std::vector<std::string> names;
    const auto add = [&](const Engine::SpritePtr& icon) { names.push_back(icon ? icon->name : "none"); };
    const auto token = owner.GetToken();
    using namespace Game;
    using UI::UIHintType;
    icons.GetHintIconAsync(UIHintType::Right | UIHintType::Give, token, add);
    icons.GetOutlineIconAsync(Effects::EOutlineType::Green, Effects::EOutlineThickness::Middle, token, add);
    icons.GetIconToStringAsync("Nothing", token, add);
    {
        // This lifetime ends at the brace, before the loading starts. The atlas does have a sprite
        // named Cloud, so its absence from the answers is due to the ended lifetime.
        Engine::Lifetime closedWindow;
        icons.GetWorkerIconAsync(Entities::EWorkerType::Cloud, closedWindow.GetToken(), add);
    }
    icons.GetFlyingResourceGoldIconAsync(Entities::EResourceEffectType::Bone, 3, token, add);
    provider.Initialize();
    EXPECT_TRUE(names.empty());
    RunFrames(10);
    // Answers keep the order of the requests. An icon that the atlas lacks is answered with null,
    // noted here as "none".
    EXPECT_THAT(names, ElementsAre("GiveRight", "OutlineGreenMiddle", "none", "BoneGold3"));
    // No frame runs before the check: once the atlas is there, the callback is called within the
    // request.
    icons.GetResourceIconAsync(Entities::EResourceType::Food, token, add);
    EXPECT_EQ(names.back(), "Food");
}

TEST_F(CommonBundleTest, GetsReadyWithoutItsBundle) {
    // Whoever waits for IsReady must not wait for ever because the file is gone; the atlas request
    // just stays unanswered.
    std::filesystem::remove(folder / "windows_common");
    provider.Initialize();
    provider.GetAtlas("ResourcesUI", owner.GetToken(), [](const auto&) { ADD_FAILURE(); });
    RunFrames(10);
    EXPECT_TRUE(provider.IsReady());
}

}  // namespace
