/*
 * Drives bundles, the assets inside them and the scenes built from them, from archive bytes to
 * live objects. Tests write a small archive into a temporary folder, open it through Assets or let
 * the scene loader take scenes from it, and compare what arrives with the JSON that went in.
 * Asynchronous work moves only when a test runs a frame by hand, so the state before and after can
 * both be checked. The fixture's objects refer to one another, which makes their order of
 * declaration matter.
 */
#include "engine/assets/Assets.h"

#include <gtest/gtest.h>

#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/SceneLoader.h"
#include "engine/assets/TextAsset.h"
#include "engine/async/BackgroundWork.h"
#include "engine/data/Files.h"
#include "engine/fields/AssetType.h"
#include "engine/render/Image.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "engine/scene/World.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace AssetsTest {

using namespace Engine;

// A plain struct serves as an asset type; no base class is needed, only Fields. Its text is itself
// an asset, named "note" in recipe.json, so loading a recipe brings a second asset with it.
struct Recipe {
    int eggs = 0;
    Asset<TextAsset> text;
    void Fields(FieldVisitor& visit) { visit("eggs", eggs)("text", text); }
};
BRENNVALE_SETTINGS(Recipe);

// Refers to one asset by its name and to a sprite as "Food/Egg": the last part of the atlas name
// "art/Food", then the name of the sprite within that atlas.
class Plate final : public Component {
public:
    void Fields(FieldVisitor& visit) override { visit("recipe", recipe)("picture", picture); }
    Asset<Recipe> recipe;
    Asset<Sprite> picture;
};
BRENNVALE_COMPONENT(Plate, Component);

class Thrower final : public Component {
public:
    // Makes a scene fail while it is being brought to life; the text "no" must come back as the
    // error of the load.
    void Awake() override { throw std::runtime_error("no"); }
};
BRENNVALE_COMPONENT(Thrower, Component);

// The sprite takes x 1 to 3 of a page that is 4 wide, and its full height of 2. The expected uv
// values further down follow from these numbers, so they change together.
std::string AtlasJson() {
    return R"({"pages": ["page.png"], "sprites": [{"name": "Egg", "place": [1, 0, 2, 2], "size": [4, 2],
               "content": [1, 0, 3, 2]}]})";
}

std::string Png() {
    // The size must agree with the atlas, whose places are given in pixels of this page.
    const auto png = EncodePng(Image(4, 2));
    return {reinterpret_cast<const char*>(png.data()), png.size()};
}

struct AssetsFixture : testing::Test {
    AssetsFixture() {
        background.SetWaiting(true);
        // The loader has already been built by now, so this binding has to be in place only before
        // the first scene loads.
        engine.BindInstance(assets).As<IAssetSource>();
    }

    // Packs the same content each time and varies only the manifest, so a test with a bad manifest
    // fails for that reason alone.
    std::filesystem::path Write(const std::string& name, const std::string& manifest) {
        ArchiveWriter archive;
        archive.Add("manifest.json", manifest);
        archive.Add("note.txt", "Beat them.");
        archive.Add("recipe.json", R"({"type": "Recipe", "eggs": 3, "text": "note"})");
        archive.Add("atlas.json", AtlasJson());
        archive.Add("page.png", Png());
        archive.Add(
            "table.json",
            R"({"name": "Table", "components": [{"type": "Plate", "recipe": "recipe", "picture": "Food/Egg"}]})");
        // The throwing component sits on a child, so the failure comes from below the root of the
        // scene.
        archive.Add("broken.json",
                    R"({"name": "Table", "children": [{"components": [{"type": "Thrower"}]}]})");
        Files::Write(folder / name, archive.Finish());
        return folder / name;
    }
    // The flag is spliced in as a bare JSON boolean, and the last piece closes the atlas entry,
    // the list of assets and the manifest.
    std::filesystem::path WriteKitchen(bool isLateBound = false) {
        return Write("kitchen", std::string(R"({"format": 1, "scenes": [
            {"path": "Assets/Rooms/table.scene", "file": "table.json", "needs": ["recipe"]},
            {"path": "Assets/Rooms/broken.scene", "file": "broken.json", "needs": []}],
            "assets": [
            {"path": "Assets/Note.txt", "name": "note", "type": "TextAsset", "file": "note.txt"},
            {"path": "Assets/Recipe.asset", "name": "recipe", "type": "Recipe", "file": "recipe.json", "needs": ["note"]},
            {"path": "Assets/Atlases/Food.spriteatlas", "name": "art/Food", "type": "SpriteAtlas",
             "file": "atlas.json", "isLateBound": )") +
                                    (isLateBound ? "true" : "false") + "}]}");
    }
    // One frame of the game: background work first, then the scene loader, and the operations
    // last.
    void Frame() {
        background.Update();
        loader.Update();
        operations.Update();
    }
    void FinishAll() {
        // Six frames must cover the longest chain used here: a scene, its recipe and the recipe's
        // note. A longer chain would need more, as the tests expect everything to be done after
        // one call.
        for (int i = 0; i < 6; ++i) Frame();
    }

    // Members are built from top to bottom and destroyed from bottom to top. The loader therefore
    // goes before the world and the assets it refers to, and the folder goes last.
    TestSupport::TemporaryFolder folder;
    BackgroundWork background;
    AsyncOperations operations;
    Assets assets{background, operations};
    Container engine{"engine"};
    World world{engine};
    SceneLoader loader{world, assets, operations, engine.Resolve<SignalBus>()};
};

TEST_F(AssetsFixture, OpensABundleAndFindsItsAssetsWhateverTheirLetterCase) {
    const auto open = assets.Open(WriteKitchen());
    EXPECT_FALSE(open.IsDone());
    FinishAll();
    const BundlePtr kitchen = open.Result();
    ASSERT_TRUE(kitchen) << open.Error();
    EXPECT_EQ(kitchen->ScenePaths()[0], "Assets/Rooms/table.scene");
    EXPECT_TRUE(kitchen->Contains("assets/recipe.ASSET"));
    EXPECT_FALSE(kitchen->Contains("Assets/Soup.asset"));

    const auto recipe = kitchen->Load<Recipe>("assets/recipe.asset");
    // The path exists but holds a Recipe. Asking for another type is a failure of the operation,
    // and like the missing path it is reported after a frame, not at the call.
    const auto wrongType = kitchen->Load<TextAsset>("Assets/Recipe.asset");
    const auto missing = kitchen->Load<Recipe>("Assets/Soup.asset");
    EXPECT_FALSE(recipe.IsDone() || wrongType.IsDone() || missing.IsDone());
    FinishAll();
    EXPECT_EQ(recipe.Result()->eggs, 3);
    EXPECT_EQ(recipe.Result()->text->text, "Beat them.");
    EXPECT_TRUE(wrongType.HasFailed() && missing.HasFailed());

    const auto again = kitchen->Load<Recipe>("Assets/Recipe.asset");
    EXPECT_FALSE(again.IsDone()) << "also from memory it takes a frame";
    Frame();
    // The first operation still holds the recipe, so the second load must give the same object and
    // not a copy.
    EXPECT_EQ(again.Result(), recipe.Result());
}

TEST_F(AssetsFixture, ReleasesWhatNobodyHolds) {
    const BundlePtr kitchen = assets.OpenNow(WriteKitchen());
    // Holding the recipe without its type is enough to keep it. The note is watched through a weak
    // pointer, so the test itself does not keep it alive.
    std::shared_ptr<const void> guard = assets.Find<Recipe>("recipe");
    std::weak_ptr<const TextAsset> note = assets.Find<TextAsset>("note");
    assets.ReleaseUnused();
    EXPECT_FALSE(note.expired()) << "the guarded recipe holds it";
    guard = nullptr;
    // One call must free the whole chain: the recipe that nobody holds, and the note that only the
    // recipe held.
    assets.ReleaseUnused();
    EXPECT_TRUE(note.expired());

    auto egg = assets.Find<Sprite>("Food/Egg");
    // The frames let the texture arrive before a weak pointer to it is taken.
    FinishAll();
    std::weak_ptr<Texture> texture = egg->texture;
    assets.ReleaseUnused();
    EXPECT_EQ(assets.Find<Sprite>("Food/Egg"), egg) << "not loaded twice while it is shown";
    kitchen->Unload();
    EXPECT_FALSE(texture.expired()) << "what a scene shows stays";
    EXPECT_FALSE(kitchen->Contains("note"));
    // The bundle is already unloaded, so the sprite is the last holder and its texture goes at
    // once, without ReleaseUnused.
    egg = nullptr;
    EXPECT_TRUE(texture.expired());
}

TEST_F(AssetsFixture, FillsTheSpritesOfAnAtlasThatArrivesLate) {
    std::vector<std::string> asked;
    assets.SetAtlasHandler([&](const std::string& tag) { asked.push_back(tag); });
    const BundlePtr kitchen = assets.OpenNow(WriteKitchen(true));
    const auto egg = assets.Find<Sprite>("Food/Egg");
    // A second request while the atlas is still awaited must not ask the handler again: one "Food"
    // is expected, not two.
    assets.Find<Sprite>("Food/Egg");
    FinishAll();
    EXPECT_EQ(asked, std::vector<std::string>{"Food"});
    EXPECT_FALSE(egg->texture);
    // The atlas is loaded by its path, and the sprite handed out earlier is filled in place; egg
    // is not looked up again.
    kitchen->Load<SpriteAtlas>("Assets/Atlases/Food.spriteatlas");
    FinishAll();
    ASSERT_TRUE(egg->texture);
    // Across, 1 / 4 = 0.25 and (1 + 2) / 4 = 0.75. Down, the sprite covers the whole page, with v
    // running from 1 to 0 between the two corners.
    EXPECT_EQ(egg->uv, (Rect{{0.25f, 1}, {0.75f, 0}}));
    EXPECT_EQ(assets.Find<Sprite>("Food/Ham"), nullptr);
}

TEST_F(AssetsFixture, LoadsAndUnloadsScenesBetweenFrames) {
    assets.OpenNow(WriteKitchen());
    std::vector<std::string> loaded;
    // Declared after the list that the handler writes to, so it ends before that list does.
    Lifetime listener;
    engine.Resolve<SignalBus>().Subscribe<SceneLoadedEvent>(
        listener, [&](const SceneLoadedEvent& event) { loaded.push_back(event.scene.Name()); });

    const auto load = loader.Load("table");
    EXPECT_FALSE(loader.IsLoaded("table"));
    FinishAll();
    ASSERT_TRUE(load.Result()) << load.Error();
    EXPECT_EQ(load.Result()->FindComponent<Plate>(false)->recipe->eggs, 3);
    // The scene is named after its path, "table", and not after the "Table" of its root object.
    EXPECT_EQ(loaded, std::vector<std::string>{"table"});

    const auto unload = loader.Unload("table");
    // Unloading waits for a frame as well, so the scene is still there right after the call.
    EXPECT_TRUE(loader.IsLoaded("table"));
    FinishAll();
    EXPECT_TRUE(unload.IsDone() && !unload.HasFailed());
    // The finished load operation does not keep its scene alive: its result turns empty once the
    // scene is gone.
    EXPECT_FALSE(loader.IsLoaded("table") || load.Result());

    Weak<Scene> before(loader.LoadNow("table"));
    Scene& now = loader.LoadNow("Assets/Rooms/table.scene", SceneLoadMode::Single);
    EXPECT_TRUE(before) << "the call may come from that very scene";
    Frame();
    EXPECT_FALSE(before);
    EXPECT_EQ(&world.ActiveScene(), &now);
}

TEST_F(AssetsFixture, FailsALoadThatCannotBeDoneAndLeavesNothingBehind) {
    TestSupport::LogLines log;
    assets.OpenNow(WriteKitchen());
    const auto broken = loader.Load("broken");
    const auto missing = loader.Load("garden");
    const auto unload = loader.Unload("garden");
    FinishAll();
    EXPECT_EQ(broken.Error(), "no");
    EXPECT_TRUE(missing.HasFailed() && unload.HasFailed());
    EXPECT_EQ(world.Scenes().size(), 1u);
    // Both the load and the unload of "garden" fail, yet only one line in the log may name it.
    EXPECT_EQ(log.CountOf("garden"), 1);
}

TEST_F(AssetsFixture, SurvivesDamagedBundles) {
    TestSupport::LogLines log;
    const std::string whole = *Files::Read(WriteKitchen());
    // A failed open must also say which file it was, so the error is searched for the file name.
    const auto expectFailure = [&](const std::filesystem::path& file) {
        const auto open = assets.Open(file);
        FinishAll();
        EXPECT_TRUE(open.HasFailed());
        EXPECT_NE(open.Error().find(file.filename().string()), std::string::npos) << open.Error();
    };
    expectFailure(folder / "nothing");
    Files::Write(folder / "short", std::string_view(whole).substr(0, whole.size() / 2));
    expectFailure(folder / "short");
    expectFailure(Write("newer", R"({"format": 2})"));
    // A hundred thousand open brackets: the parser has to give up with an error instead of
    // recursing until the stack is full.
    expectFailure(Write("deep", std::string(100000, '[')));
    expectFailure(Write("wrong", R"({"format": 1, "scenes": [{"path": 5}]})"));

    // A flipped byte anywhere: what is still whole can be read, the rest fails.
    for (std::size_t i = 0; i < whole.size(); i += 23) {
        std::string damaged = whole;
        // The mask turns over four of the eight bits, so the byte is sure to change: 0x41 becomes
        // 0x14.
        damaged[i] = static_cast<char>(damaged[i] ^ 0x55);
        Files::Write(folder / "damaged", damaged);
        const auto open = assets.Open(folder / "damaged");
        FinishAll();
        if (open.HasFailed()) continue;
        // Nothing is expected of these results, as the damage may have hit any of them. The round
        // passes if no call throws or crashes.
        assets.Find<Recipe>("recipe");
        assets.Find<Sprite>("Food/Egg");
        // Single mode replaces the scene of the round before, so scenes do not pile up over the
        // rounds.
        loader.Load("table", SceneLoadMode::Single);
        FinishAll();
        open.Result()->Unload();
    }
}

}  // namespace AssetsTest
