/*
 * Runs the content builder over small folders of content and checks both what it writes and what
 * it complains of. The fixture lays down a valid set of pictures, templates and a scene in a
 * temporary folder; the tests add or replace files there, build, and look at the returned messages
 * or open the archives that came out. An empty list of messages stands for success. Because the
 * tests share that first set, a change to it also shifts what they expect, such as the sprites of
 * the atlas or the objects of the scene.
 */
#include "tools/content/ContentBuilder.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <span>

#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/assets/AtlasFile.h"
#include "engine/assets/SceneLoader.h"
#include "engine/async/BackgroundWork.h"
#include "engine/data/Encoding.h"
#include "engine/data/Files.h"
#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"
#include "engine/render/Image.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/scene/Component.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "tests/support/OggFile.h"
#include "tests/support/TemporaryFolder.h"

namespace ContentBuilderTest {

using namespace Engine;

// A component with one field for each kind of reference that the builder has to follow: a sprite,
// a template, a sound and a text. It also carries a nested record and two checks of its own, so
// that the tests can provoke an error of each sort.
class Lamp final : public Component {
public:
    struct Light {
        float height = 1;
        Color color;
        void Fields(FieldVisitor& visit) { visit("height", height)("color", color); }
    };
    void Fields(FieldVisitor& visit) override {
        visit("light", light)("picture", picture)("spark", spark)("hum", hum)("label", label);
        // This looks at the field's value alone, so it can run while the fields are visited. What
        // depends on other objects belongs into CheckContent.
        visit.Check(light.height > 0, "light", "has to be above 0");
    }
    // Needs the finished object with its children. A Lamp component complains when a child of its
    // object is named "Lamp"; the fixture's own child is named "Glow" and passes.
    void CheckContent(ContentReport& report) const override {
        report.Check(!GetObject().FindChild("Lamp"), "light", "blinds the lamp below it");
    }
    Light light;
    Asset<Sprite> picture;
    Asset<ObjectTemplate> spark;
    ClipName hum;
    TextKey label;
};
BRENNVALE_COMPONENT(Lamp, Component);

// The rectangle covers x 2 to 6 and y 1 to 6 of a 10 by 8 picture, counted from the top. Its
// margins differ on all four sides, so swapped or flipped axes would show in the test of the
// sprite's content.
constexpr auto square = R"(<svg xmlns="http://www.w3.org/2000/svg" width="10" height="8">
    <rect x="2" y="1" width="4" height="5" fill="#ff8000"/></svg>)";

struct ContentFixture : testing::Test {
    ContentFixture() {
        // The main bundle takes in all three folders, because the scene needs the templates and
        // those need the atlas. Tests that write this file replace it as a whole and have to
        // repeat "packs" and whatever else they rely on.
        Write("bundles.json", R"({"bundles": {"main": {"items": ["art/*", "scenes/*", "templates/*"]}},
                                  "packs": {"version": "1.2", "platform": "windows", "levels": 2}})");
        Write("art/Lights/Lamp.svg", square);
        Write("art/Lights/atlas.json", R"({"sprites": {"Lamp": {"pivot": [0.5, 0]}}})");
        // Lamp names Post in a field, and Post has a Lamp as its child. Such a circle through a
        // reference is allowed; a template that contains itself as a child is an error.
        Write("templates/Lamp.json", R"({"name": "Lamp", "components": [
            {"type": "Lamp", "light": {"height": 2, "color": "#FF0000"}, "picture": "Lights/Lamp",
             "spark": "templates/Post"}],
            "children": [{"name": "Glow"}]})");
        // The empty path in "overrides" means the root of the used template. Only the height
        // changes from 2 to 3, and the colour from Lamp.json stays.
        Write("templates/Post.json", R"({"name": "Post", "children": [
            {"template": "templates/Lamp", "name": "Top", "overrides": {"": {"Lamp": {"light": {"height": 3}}}}}]})");
        // The path "Top/Glow" reaches through Post into the Lamp template inside it. The override
        // both switches that object off and gives it a component that the template lacks.
        Write("scenes/street.json", R"([{"template": "templates/Post", "position": [1, 2, 0], "overrides": {
            "Top/Glow": {"active": false, "components": [{"type": "Lamp"}]}}}, {"name": "Road"}])");
    }

    // Paths are relative to the content folder, and a file that is already there is replaced.
    void Write(const std::string& file, std::string_view text) {
        Files::Write(folder / "content" / file, text);
    }
    // Each call makes a new builder over the same four folders, so a second build in a test meets
    // the cache and the output that the first one left.
    std::vector<std::string> Build() {
        return Content::ContentBuilder(
                   {folder / "content", folder / "cache", folder / "out", folder / "server"})
            .Build();
    }

    TestSupport::TemporaryFolder folder;
};

// Eight sprites, seven from here and Lamp from the fixture, have to fall into four pairs. Fern and
// Lake exist also for Snow, which separates their plain pictures from their Snow ones; Lamp and
// Smoke look the same in both; GreyMoth and NightCap are joined by "seenTogether", whose entries
// match parts of names.
TEST_F(ContentFixture, PutsOnOnePageWhatIsSeenTogether) {
    Write("bundles.json",
          R"({"variants": {"Snow": {}}, "atlases": {"Lights": {"seenTogether": [["Night", "Moth"]]}},
                              "bundles": {"main": {"items": ["art/*"]}},
                              "packs": {"version": "1.2", "platform": "windows", "levels": 2}})");
    for (auto name : {"Fern", "FernSnow", "Lake", "LakeSnow", "Smoke", "GreyMoth", "NightCap"}) {
        Write(fmt::format("art/Lights/{}.svg", name), square);
    }
    ASSERT_THAT(Build(), testing::IsEmpty());

    // The atlas description is an entry of the bundle, named after the folder of its pictures.
    const auto atlas = ReadPlainRecord<AtlasFile>(
        ParseJson(Archive(folder / "out/main").Read("art/Lights.json"), "atlas"), "atlas");
    std::map<std::string, int> page;
    for (auto& sprite : atlas.sprites) page[sprite.name] = sprite.page;
    EXPECT_EQ(atlas.pages.size(), 4u);
    EXPECT_EQ(page["Fern"], page["Lake"]);
    EXPECT_EQ(page["FernSnow"], page["LakeSnow"]);
    EXPECT_EQ(page["Lamp"], page["Smoke"]);
    EXPECT_EQ(page["GreyMoth"], page["NightCap"]);
    // The comparisons above would also hold if everything lay on one page. One sprite from each
    // pair shows that the four pages differ.
    EXPECT_EQ((std::set{page["Fern"], page["FernSnow"], page["Smoke"], page["NightCap"]}.size()), 4u);
}

// Three cases meet here. Cave is painted in grass, which the atlas lists as repainted, so a
// CaveSnow is made from it. Nest has a drawn NestSnow, which wins over repainting. Bush is painted
// in leaf, which Snow also maps to snow but the atlas does not list, so it gets no variant.
TEST_F(ContentFixture, RepaintsWhatNobodyHasDrawnForAVariant) {
    Write("palette.json", R"({"colors": {"grass": {"base": "#00aa00"}, "leaf": {"base": "#00ff00"},
                                         "snow": {"base": "#eeeeff"}}})");
    Write("bundles.json", R"({"atlases": {"Lights": {"repainted": ["grass"]}},
                              "variants": {"Snow": {"grass": "snow", "leaf": "snow"}},
                              "bundles": {"main": {"items": ["art/*"]}},
                              "packs": {"version": "1.2", "platform": "windows", "levels": 2}})");
    // The path fills the whole picture, so any pixel of the sprite shows its colour. The braces
    // are for fmt, which puts in the fill.
    constexpr auto picture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8">
                                <path d="M0 0h8v8h-8z" fill="{}"/></svg>)";
    Write("art/Lights/Cave.svg", fmt::format(picture, "#00aa00"));
    Write("art/Lights/Nest.svg", fmt::format(picture, "#00aa00"));
    Write("art/Lights/NestSnow.svg", fmt::format(picture, "#ff0000"));
    Write("art/Lights/Bush.svg", fmt::format(picture, "#00ff00"));
    ASSERT_THAT(Build(), testing::IsEmpty());

    const Archive bundle(folder / "out/main");
    const auto atlas =
        ReadPlainRecord<AtlasFile>(ParseJson(bundle.Read("art/Lights.json"), "atlas"), "atlas");
    std::map<std::string, Color> colors;
    for (auto& sprite : atlas.sprites) {
        // The atlas lists its pages by the names of their entries in the same bundle.
        const std::string bytes = bundle.Read(atlas.pages[sprite.page]);
        const auto page = DecodePicture(std::as_bytes(std::span(bytes)), sprite.name);
        ASSERT_TRUE(page);
        // One pixel at the sprite's place on the page is enough, as each picture has a single
        // colour.
        const auto* pixel = page->Pixel(static_cast<int>(sprite.place.x), static_cast<int>(sprite.place.y));
        colors[sprite.name] = {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, 1};
    }
    // "#eeeeff" is 238, 238, 255, so the last part is exactly 1.
    EXPECT_EQ(colors["CaveSnow"], (Color{238 / 255.0f, 238 / 255.0f, 1, 1}));
    EXPECT_EQ(colors["NestSnow"], (Color{1, 0, 0, 1})) << "it was drawn";
    EXPECT_FALSE(colors.contains("BushSnow")) << "leaves stay as they are here";
}

// Loads the built bundle with the engine's own loader rather than reading its entries, so it
// covers the way from the content files to living objects.
TEST_F(ContentFixture, BuildsScenesOutOfTemplatesWithOverridesAtEveryDepth) {
    ASSERT_THAT(Build(), testing::IsEmpty());

    BackgroundWork background;
    background.SetWaiting(true);
    AsyncOperations operations;
    Assets assets(background, operations);
    Container engine("engine");
    // Bound under the interface as well, before the world and the loader are made from this
    // container.
    engine.BindInstance(assets).As<IAssetSource>();
    World world(engine);
    SceneLoader loader(world, assets, operations, engine.Signals());
    assets.OpenNow(folder / "out/main");
    const auto load = loader.Load("street");
    // Loading advances as these three are updated, here by hand in place of an application's
    // frames. Six rounds are enough for this scene; one with a longer chain of assets may need
    // more.
    for (int i = 0; i < 6; ++i) background.Update(), loader.Update(), operations.Update();
    ASSERT_TRUE(load.Result()) << load.Error();

    // "Post" comes from the name in the template, as the scene gives none of its own, while "Top"
    // is the name that Post gives to its Lamp.
    auto* top = load.Result()->FindObject("Post/Top");
    ASSERT_TRUE(top);
    // The scene places Post, and Top has no position of its own, so it is found where its parent
    // stands.
    EXPECT_EQ(top->GetTransform().Position(), Vec3(1, 2, 0));
    // 3 is the override in Post.json. The colour below it is still the one from Lamp.json, so an
    // override changes single fields and leaves the rest of the record alone.
    EXPECT_EQ(top->Find<Lamp>()->light.height, 3);
    EXPECT_EQ(top->Find<Lamp>()->light.color, (Color{1, 0, 0, 1}));
    EXPECT_FALSE(top->FindChild("Glow")->IsActive());
    EXPECT_TRUE(top->FindChild("Glow")->Find<Lamp>());

    // The atlas was loaded with the scene.
    const Sprite& sprite = *top->Find<Lamp>()->picture;
    ASSERT_TRUE(sprite.texture);
    EXPECT_EQ(sprite.size, Vec2(10, 8));
    // Sprites count from the lower edge and SVG from the upper one: y 1 to 6 of 8 turns into 8 - 6
    // = 2 to 8 - 1 = 7, while x stays 2 to 6.
    EXPECT_EQ(sprite.content, (Rect{{2, 2}, {6, 7}}));
    EXPECT_EQ(sprite.pivot, Vec2(0.5f, 0));
}

// Each case puts one wrong file into otherwise valid content, builds, and takes the file back. A
// message begins with the file, then gives the path of the object, the component and the field as
// far as they apply, as in "scenes/a.json: A Lamp.light: has to be above 0".
TEST_F(ContentFixture, NamesFileObjectAndFieldOfWhatIsWrongAndWritesNothing) {
    // `message` is a part of the expected line, so a case can leave out wording that it does not
    // care about.
    struct Case {
        const char* file;
        const char* text;
        const char* message;
    };
    // Most of the files are new, but some replace one of the fixture's, such as
    // templates/Post.json or bundles.json. A new case has to be wrong by itself, since nothing
    // from the cases before it remains.
    const Case cases[] = {
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "Lamp", "hight": 2}]})",
         "scenes/a.json: A Lamp: there is no field \"hight\""},
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "Lamp", "light": {"height": -1}}]})",
         "scenes/a.json: A Lamp.light: has to be above 0"},
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "Lamp", "picture": "Lights/Moon"}]})",
         "scenes/a.json: A Lamp.picture: there is no Engine::Sprite \"Lights/Moon\""},
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "Lamp", "hum": "Hmm"}]})",
         "scenes/a.json: A Lamp.hum: there is no sound \"Hmm\""},
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "Lamp", "label": "ok"}]})",
         "scenes/a.json: A Lamp.label: there is no text \"ok\""},
        {"scenes/a.json",
         R"({"name": "A", "components": [{"type": "Lamp"}], "children": [{"name": "Lamp"}]})",
         "scenes/a.json: A Lamp.light: blinds the lamp below it"},
        {"scenes/a.json", R"({"name": "A", "components": [{"type": "BriefingWindowInstaller"}]})",
         "scenes/a.json: A BriefingWindowInstaller.BriefingWindow: needs a template"},
        {"scenes/a.json", R"({"name": "A", "children": [{"template": "templates/Moon", "name": "B"}]})",
         "scenes/a.json: A/B: there is no template \"templates/Moon.json\""},
        {"scenes/a.json", R"({"template": "templates/Lamp", "overrides": {"Glow": {"Lamp": {}}}})",
         "scenes/a.json: Lamp/Glow: the template has no component \"Lamp\" to change"},
        {"scenes/a.json", R"({"template": "templates/Lamp", "overrides": {"Shade": {}}})",
         "scenes/a.json: Lamp: \"overrides\": the template has no object \"Shade\""},
        {"scenes/a.json", R"({"template": "templates/Lamp", "Lamp": {}})",
         "scenes/a.json: Lamp: there is no field \"Lamp\"; what changes a component belongs into "
         "\"overrides\""},
        {"templates/Post.json", R"({"children": [{"template": "templates/Post"}]})",
         "templates/Post.json: holds itself: templates/Post.json > templates/Post.json"},
        {"templates/Release.json", R"({"name": "Release", "components": [
            {"type": "VersionManagerInstaller", "Version": {"Version": "1.3"}}]})",
         "bundles.json: packs.version: is 1.2, but templates/Release.json says 1.3"},
        {"settings/a.json", R"({"type": "Nothing"})", "settings/a.json: there is no record \"Nothing\""},
        {"art/Lights/Moon.svg", "<svg", "art/Lights/Moon.svg: XML parse error"},
        {"art/Lights/atlas.json", R"({"sprites": {"Moon": {}}})",
         "art/Lights/atlas.json: there is no picture \"Moon\""},
        {"audio/a.ogg", "noise", "audio/a.ogg"},
        {"levels/1/level_1.json", "[]", "levels/1: there is no Level1Settings.json"},
        {"bundles.json", R"({"bundles": {"main": {"items": ["art/Sky"]}}})",
         "bundles.json: main: there is no \"art/Sky\""},
        {"bundles.json", R"({"bundles": {"main": {"items": ["scenes/street"]}}})",
         "bundles.json: no bundle holds art/Lights, which scenes/street.json needs"},
    };
    for (auto& c : cases) {
        const auto file = folder / "content" / c.file;
        // Has to be read before the wrong text goes in. It is empty for a file that the fixture
        // does not have, which decides below between writing it back and removing it.
        const auto before = Files::Read(file);
        Write(c.file, c.text);
        // Other messages may stand beside the expected one, since one wrong file can upset others
        // that use it.
        EXPECT_THAT(Build(), testing::Contains(testing::HasSubstr(c.message))) << c.file;
        before ? Write(c.file, *before) : void(std::filesystem::remove(file));
    }
    // None of the builds above succeeded, so none may have begun to write. This holds only while
    // every case is an error.
    EXPECT_FALSE(std::filesystem::exists(folder / "out"));
}

// The broken Lamp is used by Post, through it by the street scene, and by level 0. ElementsAre
// allows a single message, the one about the template itself, and none about its users.
TEST_F(ContentFixture, TellsOnceOfATemplateThatNobodyCanUse) {
    Write("templates/Lamp.json", "{,");
    Write("levels/0/level_0.json", R"({"template": "templates/Lamp"})");
    // The settings are valid, so the level adds no message of its own.
    Write("levels/0/Level0Settings.json", R"({"type": "LevelSettings", "FullTime": 9, "GoldTime": 5})");
    EXPECT_THAT(Build(), testing::ElementsAre(testing::StartsWith("templates/Lamp.json: ")));
}

// Goes through texts of goals that are valid JSON but may make no sense as goals, and then through
// links between waypoints.
TEST_F(ContentFixture, NamesWhatWouldSilentlyBreakALevel) {
    // Doubled braces are fmt's way to write single ones. The goal lands inside a JSON string, so
    // callers pass a backslash and an n rather than a real line break; the JSON reader turns them
    // into one.
    const auto settingsWith = [](std::string_view goal, std::string_view time = "60") {
        return fmt::format(
            R"({{"type": "LevelSettings", "FullTime": 180, "GoldTime": {}, "GoalDefinitions": ["{}"],
            "ResourcesOnStart": [{{"ResourceType": "Food", "ResourceCount": 5}}],
            "VisibleResourceTypes": ["Food"]}})",
            time, goal);
    };
    // An empty message means that the settings are fine. The level starts with 5 Food, so a goal
    // of 6 is open and one of 5 is met at once. Keys may be in capitals, values in quotes and
    // lines may be comments. Where "guids" stands twice, the later, empty one counts.
    const std::pair<std::string, std::string> cases[] = {
        {settingsWith("type=task\\nguids=Hut"), ""},
        {settingsWith("type=count\\nresource=Food\\ncount=6"), ""},
        {settingsWith("type=task\\nguids=Hut", "0"), "GoldTime: has to be above 0"},
        {settingsWith(R"(; a comment\nTYPE = \"task\"\nguids = \"Hut\")"), ""},
        {settingsWith("type=task\\nicon=Hut"), "a task needs \"guids\""},
        {settingsWith("type=task\\nguids=Hut\\nguids="), "a task needs \"guids\""},
        {settingsWith("type=count\\nresource=Wood\\ncount=6"), "among the VisibleResourceTypes"},
        {settingsWith("type=count\\nresource=Food\\ncount=5"), "is met before the level begins"},
    };
    for (auto& [settings, message] : cases) {
        Write("settings/Level.json", settings);
        // Check looks for errors without building, so the output and the server folder can be left
        // empty.
        const auto errors = Content::ContentBuilder({folder / "content", folder / "cache", {}, {}}).Check();
        if (message.empty()) {
            EXPECT_THAT(errors, testing::IsEmpty());
        } else {
            // Exactly one message, so a wrong goal must not set off further complaints.
            EXPECT_THAT(errors, testing::ElementsAre(testing::HasSubstr(message)));
        }
    }
    // B and C link to each other, but A links to B without a link back. The settings of the last
    // case are still there and still wrong, which is why the expectation below is Contains and not
    // ElementsAre.
    Write("scenes/level.json",
          R"([{"name": "A", "components": [{"type": "WayPoint", "ConnectedWayPoints": ["B"]}]},
        {"name": "B", "components": [{"type": "WayPoint", "ConnectedWayPoints": ["C"]}]},
        {"name": "C", "components": [{"type": "WayPoint", "ConnectedWayPoints": ["B"]}]}])");
    EXPECT_THAT(Build(),
                testing::Contains("scenes/level.json: A WayPoint.ConnectedWayPoints: B has no link back"));
}

// The goal names two tags, of which the level has only Hut, so the message about Well comes from
// both builds. The second build changes one thing, what stands at the waypoint Street.
TEST_F(ContentFixture, ComparesALevelWithItsGoalsAndGivesWorkersRoom) {
    Write("levels/1/Level1Settings.json", R"({"type": "LevelSettings", "FullTime": 9, "GoldTime": 5,
        "GoalDefinitions": ["type=task\nguids=Hut, Well"]})");
    // `onStreet` is the inside of a JSON list: empty, or names with their quotes. Hut is connected
    // to Door, whose single neighbour is Street, so whether Street is free decides if there is
    // room beside Hut.
    const auto writeLevel = [&](std::string_view onStreet) {
        Write("levels/1/level_1.json",
              fmt::format(R"([{{"name": "Rules", "components": [{{"type": "GoalManagerInstaller"}}]}},
            {{"name": "Hut", "components": [{{"type": "WorkerBuilding", "GoalTag": "Hut"}}], "children": [
                {{"name": "Level0", "components": [{{"type": "BaseState", "Interactable": false}}]}}]}},
            {{"name": "Door", "components": [{{"type": "WayPoint", "ConnectedWayPoints": ["Street"],
                "ConnectedGameObjects": ["Hut"]}}]}},
            {{"name": "Street", "components": [{{"type": "WayPoint", "ConnectedWayPoints": ["Door"],
                "ConnectedGameObjects": [{}]}}]}}])",
                          onStreet));
    };
    const std::string goal =
        "levels/1/level_1.json: Rules GoalManagerInstaller.GoalDefinitions: no object has the tag Well";
    writeLevel("");
    EXPECT_THAT(Build(), testing::ElementsAre(goal));
    // With an object connected to Street, no waypoint next to Door is free any more, and a second
    // message joins the first.
    writeLevel("\"Rules\"");
    EXPECT_THAT(Build(),
                testing::UnorderedElementsAre(goal, testing::HasSubstr("needs a free waypoint beside it")));
}

// Pictures are named in the settings as plain text, so the builder has to look them up. Icons are
// found in art/ResourcesUI, while comics have to lie in a folder that "settings" lists for the
// pack of the level.
TEST_F(ContentFixture, MissesPicturesThatLevelsName) {
    // With "levels" at 2, level 2 still belongs to the first pack, which has comics-1, and level 3
    // to the second, which has comics-2.
    Write("bundles.json", R"({"packs": {"version": "1.2", "platform": "windows", "levels": 2,
                                        "settings": [["art/comics-1"], ["art/comics-2"]]}})");
    for (auto name : {"ResourcesUI/Hut", "comics-1/comics1", "comics-2/comics2"})
        Write(fmt::format("art/{}.svg", name), square);
    const auto writeLevel = [&](int level, std::string_view icon, std::string_view comics) {
        Write(fmt::format("levels/{0}/level_{0}.json", level), "[]");
        Write(fmt::format("levels/{0}/Level{0}Settings.json", level),
              fmt::format(R"({{"type": "LevelSettings", "FullTime": 9, "GoldTime": 5, "ComicsName": "{}",
                               "GoalDefinitions": ["type=task\nicon={}\nguids=Hut"]}})",
                          comics, icon));
    };
    writeLevel(0, "Hut", "comics1");
    writeLevel(2, "Hut", "comics1");
    writeLevel(3, "Hut", "comics2");
    EXPECT_THAT(Build(), testing::IsEmpty());
    // comics2 does exist, but in the other pack, so level 0 may not use it. The name for level 3
    // is misspelt and exists nowhere. Level 2 keeps its valid settings and gives no message.
    writeLevel(0, "Hat", "comics2");
    writeLevel(3, "Hut", "comisc2");
    EXPECT_THAT(Build(),
                testing::ElementsAre(
                    "levels/0/Level0Settings.json.GoalDefinitions: there is no icon Hat",
                    "levels/0/Level0Settings.json.ComicsName: the level's pack has no picture comics2",
                    "levels/3/Level3Settings.json.ComicsName: the level's pack has no picture comisc2"));
}

// Covers two halves: that names written in code are collected, and that the builder compares a
// list of such names with the content.
TEST_F(ContentFixture, MissesTextsAndSoundsThatCodeNames) {
    Write("texts/en.json", R"({"ok": "OK"})");
    Write("audio/Hum.ogg", TestSupport::MakeOgg(0.1, 8000));
    // The lambda is never called. The two literals are listed merely because they stand in the
    // code, so names on rarely used paths are found too.
    static_cast<void>([] { return std::pair("lamp.never shown"_text, "lamp.never heard"_clip); });
    const auto inCode = NamesInCode::All();
    EXPECT_THAT(inCode, testing::Contains(std::pair(NameKind::Text, std::string("lamp.never shown"))));
    EXPECT_THAT(inCode, testing::Contains(std::pair(NameKind::Clip, std::string("lamp.never heard"))));

    // This list takes the place of the collected one; otherwise "lamp.never shown" would be
    // reported as well. "Hum" is there as a sound but not as a text, so the same name passes for
    // one kind and fails for the other.
    const NamesInCode::List names{
        {NameKind::Text, "ok"}, {NameKind::Text, "Hum"}, {NameKind::Clip, "Hum"}, {NameKind::Clip, "Buzz"}};
    Content::ContentBuilder builder({folder / "content", folder / "cache", {}, {}}, names);
    EXPECT_THAT(builder.Check(),
                testing::UnorderedElementsAre("the game asks for the text \"Hum\", which is not there",
                                              "the game asks for the sound \"Buzz\", which is not there"));
}

// German lacks "more", and its "left" uses {0} where English has {0} and {1}. A different wording
// with the same placeholders, as in "ok", is fine.
TEST_F(ContentFixture, FindsTextsThatALanguageLacks) {
    Write("texts/en.json", R"({"ok": "OK", "left": "{0} of {1} left", "more": "More"})");
    Write("texts/de.json", R"({"ok": "Gut", "left": "Noch {0}"})");
    EXPECT_THAT(Build(), testing::UnorderedElementsAre(
                             "texts/de.json: more: is missing, texts/en.json has it",
                             "texts/de.json: left: other placeholders than in texts/en.json"));
}

// Without "levels", the builder finds the end of the first pack by itself: 0, 1 and 2 follow one
// another, 3 is missing, and so 5 goes into the second pack.
TEST_F(ContentFixture, TheFirstPackHoldsAllLevelsThatPlayersReach) {
    Write("bundles.json", R"({"packs": {"version": "1.2", "platform": "windows"}})");
    for (int level : {0, 1, 2, 5}) {
        Write(fmt::format("levels/{0}/level_{0}.json", level), R"({"name": "Level"})");
        Write(fmt::format("levels/{0}/Level{0}Settings.json", level),
              R"({"type": "LevelSettings", "FullTime": 9, "GoldTime": 5})");
    }
    ASSERT_THAT(Build(), testing::IsEmpty());
    // Reads the manifest of a pack, whose text names what the pack holds, so a search for the name
    // of a level tells where it went.
    const auto pack = [&](int number) {
        return Archive(folder / fmt::format("server/1.2/windows/levelpack{}", number))
            .Read(Engine::BundleManifest::entryName);
    };
    EXPECT_THAT(pack(1),
                testing::AllOf(testing::HasSubstr("level_2"), testing::Not(testing::HasSubstr("level_5"))));
    EXPECT_THAT(pack(2), testing::HasSubstr("level_5")) << "to try things out";
}

// Goes through five builds over the same folders: a first one, one without the cache, one without
// the main bundle, and one with a changed picture, and compares the main bundle between them.
TEST_F(ContentFixture, WritesTheSameBytesAgainAndOnlyWhatChanged) {
    const std::string settings = R"({"type": "LevelSettings", "FullTime": 9, "GoldTime": 5})";
    Write("levels/0/level_0.json", R"({"template": "templates/Lamp"})");
    Write("levels/0/Level0Settings.json", settings);
    Write("levels/3/level_3.json", R"({"template": "templates/Post"})");
    Write("levels/3/Level3Settings.json", settings);
    // A second scene of level 3, which gets by with the settings that are already there.
    Write("levels/3/level_3B.json", R"({"template": "templates/Post"})");
    Write("server/global/min_version.txt", "1.0");
    Write("server/version/sale.json", "{}");
    ASSERT_THAT(Build(), testing::IsEmpty());
    const auto main = folder / "out/main";
    const auto pack = folder / "server/1.2/windows/levelpack2";
    // The first pack is delivered with the game, the second is found only in the server folder,
    // under its version and platform.
    EXPECT_TRUE(std::filesystem::exists(folder / "out/windows/levelpack1"));
    EXPECT_FALSE(std::filesystem::exists(folder / "out/windows/levelpack2")) << "to be downloaded";
    // Files below server/global keep their place, while those below server/version move into the
    // folder of the current version, here 1.2.
    EXPECT_EQ(Files::Read(folder / "server/global/min_version.txt"), "1.0");
    EXPECT_TRUE(std::filesystem::exists(folder / "server/1.2/sale.json"));
    // The first line gives name, MD5 and size of the pack, parted by colons; the next one begins
    // the same for its settings.
    EXPECT_THAT(*Files::Read(pack.string() + "_checksum"),
                testing::StartsWith(
                    fmt::format("levelpack2:{}:{}\nlevelpack2_settings:", ToHex(Md5(*Files::Read(pack))),
                                std::filesystem::file_size(pack))));

    const auto written = std::filesystem::last_write_time(main);
    const std::string bytes = *Files::Read(main);
    // Without the cache everything is made anew, and the missing pack shows that the build has
    // work to do. The main bundle comes out with equal bytes and so must keep its time of writing.
    std::filesystem::remove_all(folder / "cache");
    std::filesystem::remove(pack);
    ASSERT_THAT(Build(), testing::IsEmpty());
    EXPECT_EQ(std::filesystem::last_write_time(main), written);
    // Now the file itself has to be written again, which compares its bytes rather than its time.
    std::filesystem::remove(main);
    Build();
    EXPECT_EQ(Files::Read(main), bytes);
    // Changes six digits of the colour and nothing else, so the new bundle can differ only because
    // the picture was noticed as changed.
    Write("art/Lights/Lamp.svg",
          std::string(square).replace(std::string(square).find("ff8000"), 6, "00ff80"));
    Build();
    EXPECT_NE(Files::Read(main), bytes);
}

}  // namespace ContentBuilderTest
