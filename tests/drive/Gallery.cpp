/*
 * Builds pages of labelled tiles from what bundles hold, and shows one page at a time on a canvas
 * in the running application. The constructor reads the bundles into Content; AddPictures,
 * AddControls and AddSkeletons turn that into tiles, each a JSON description of an object, and
 * AddPages arranges them and appends to _pages. Show makes real objects from a page and Hide
 * destroys them. Skeletons are fetched through the application's Assets already while the gallery
 * is built, so they have to be available there by then.
 */
#include "tests/drive/Gallery.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <optional>
#include <set>

#include "engine/animation/SkeletonPose.h"
#include "engine/app/Application.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/assets/AtlasFile.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"
#include "engine/scene/Object.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"

namespace Drive {

using namespace Engine;
using Json = Gallery::Json;

namespace {

constexpr Vec2 pageSize{1080, 1920};
constexpr float margin = 20, titleHeight = 70, nameHeight = 26, gap = 14;
// An estimate for the names below tiles, which reserves their room without measuring any text.
constexpr float letterWidth = 11;
// A tile this large still fits on a page of its own with title and name: 1080 - 40 = 1040 wide and
// 1920 - 70 - 26 - 28 = 1796 high.
const Vec2 largestTile{pageSize.x - 2 * margin, pageSize.y - titleHeight - nameHeight - 2 * gap};
const Vec2 largestView{largestTile.x, 560};

Json Rectangle(Vec2 position, Vec2 size) {
    return {{"type", "RectTransform"}, {"position", {position.x, position.y}}, {"size", {size.x, size.y}}};
}

Json Text(const std::string& text, Vec2 position, Vec2 size, int letters) {
    return {{"name", "Text"},
            {"components",
             {Rectangle(position, size),
              {{"type", "Label"},
               {"font", "fonts/Main"},
               {"text", text},
               {"plain", true},
               {"size", letters},
               {"autoSize", true},
               {"minSize", 8},
               {"horizontal", "Center"},
               {"vertical", "Middle"}}}}};
}

// The picture has to stay the second component: AddControls reaches it by index 1 to set its fill.
Json Image(const std::string& sprite, Vec2 size, const char* mode = "Simple") {
    return {
        {"name", "Image"},
        {"components", {Rectangle({0, 0}, size), {{"type", "UiImage"}, {"sprite", sprite}, {"mode", mode}}}}};
}

// Never enlarged.
Vec2 FitInto(Vec2 size, Vec2 room) {
    // The smallest factor wins and applies to both sides, which keeps the proportions: 2000 x 500
    // in a room of 1040 x 560 shrinks by 0.52 to 1040 x 260.
    return size * std::min({1.0f, room.x / size.x, room.y / size.y});
}

// Where it gets to in the course of an animation.
Rect FindReach(const std::shared_ptr<const SkeletonData>& skeleton, const std::string& skin,
               const SkeletonData::Animation& animation) {
    constexpr int moments = 20;
    SkeletonPose pose(skeleton);
    pose.SetSkin(skin);
    std::optional<Rect> reach;
    // Takes 21 poses, with both the first and the last moment of the animation among them.
    for (int i = 0; i <= moments; ++i) {
        pose.Apply(animation, animation.duration * static_cast<float>(i) / moments);
        pose.PlaceBones();
        const Rect bounds = pose.Bounds();
        // A pose that shows nothing has empty bounds; joining them in could stretch the reach to a
        // place where nothing is drawn.
        if (bounds.Size() != Vec2(0)) reach = reach ? reach->Union(bounds) : bounds;
    }
    // When no pose shows anything, a square of 40 stands in, so that AddSkeletons still has a
    // width to divide by.
    return reach.value_or(Rect{{-20, -20}, {20, 20}});
}

// What all bundles below a folder hold, by name.
struct Content {
    std::map<std::string, AtlasFile> atlases;
    std::vector<std::string> skeletons;

    explicit Content(const std::vector<std::filesystem::path>& folders) {
        for (auto& folder : folders) {
            for (auto& file : Gallery::BundlesBelow(folder)) Read(Archive(file));
        }
    }

    void Read(const Archive& archive) {
        auto place = archive.File().string();
        for (auto& asset : BundleManifest::Parse(archive.Read(BundleManifest::entryName), place).assets) {
            // Of a skeleton only the name is kept, as AddSkeletons loads it through Assets. An
            // atlas is parsed right here.
            if (asset.type == "SkeletonData") skeletons.push_back(asset.name);
            if (asset.type != "SpriteAtlas") continue;
            auto json = ParseJson(archive.Read(asset.file), asset.file);
            auto atlas = ReadPlainRecord<AtlasFile>(json, asset.file);
            // Puts the tiles in alphabetical order, and so names with the same beginning side by
            // side.
            std::sort(atlas.sprites.begin(), atlas.sprites.end(),
                      [](auto& a, auto& b) { return a.name < b.name; });
            // The key is what follows the last slash, or the whole name without one, since npos +
            // 1 is 0. Of two atlases with the same key, the one read later stays.
            atlases[asset.name.substr(asset.name.rfind('/') + 1)] = std::move(atlas);
        }
    }
};

}  // namespace

std::vector<std::filesystem::path> Gallery::BundlesBelow(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    // The iterator promises no order. Atlases get one from their map; skeletons stay in the order
    // in which they are found.
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        // Beside them, a pack server has patches and checksums.
        const bool isBundle = !file.path().has_extension() && !file.path().string().ends_with("_checksum");
        if (file.is_regular_file() && isBundle) files.push_back(file.path());
    }
    return files;
}

Gallery::Gallery(Application& application, const std::vector<std::filesystem::path>& folders)
    : _application(application) {
    const Content content(folders);
    // The order of these calls is the order of the pages: all pictures, then all controls, then
    // the skeletons.
    for (auto& [name, atlas] : content.atlases) AddPictures(name, atlas);
    for (auto& [name, atlas] : content.atlases) AddControls(name, atlas);
    AddSkeletons(content.skeletons);
}

void Gallery::AddPictures(const std::string& atlas, const AtlasFile& file) {
    std::vector<Tile> tiles;
    for (auto& sprite : file.sprites) {
        const Vec2 size = FitInto(sprite.size, largestTile);
        tiles.push_back({sprite.name, size, Image(atlas + "/" + sprite.name, size)});
    }
    AddPages(atlas, tiles);
}

// Names tell what belongs together, such as Button and ButtonPressed, CheckboxOn and CheckboxOff.
void Gallery::AddControls(const std::string& atlas, const AtlasFile& file) {
    // Collected before the tiles are made, because a sprite's companions may come after it in the
    // list.
    std::set<std::string> names;
    for (auto& sprite : file.sprites) names.insert(sprite.name);
    auto path = [&](const std::string& name) { return atlas + "/" + name; };

    std::vector<Tile> tiles;
    for (auto& sprite : file.sprites) {
        const std::string& name = sprite.name;
        // One border different from zero is enough for a picture to be stretched by its middle.
        const bool isSliced = sprite.border != Vec4(0);
        const bool isBar = name.starts_with("Bar") && !name.starts_with("BarBack");
        // The first case that fits decides: a sprite with a pressed companion is a button,
        // whatever else its name says. One that fits none gets no tile here and appears among the
        // pictures only.
        if (names.contains(name + "Pressed")) {
            const Vec2 size = isSliced ? Vec2(300, 120) : sprite.size;
            // "ButtonDisabled" serves all colours of buttons.
            const std::string disabled =
                name.substr(0, name.find_first_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 1)) + "Disabled";
            // The name of the tile carries the state. Show looks for the ending "pressed" and
            // holds those buttons down.
            for (const char* state : {"", " pressed", " disabled"}) {
                auto button = Image(path(name), size, isSliced ? "Sliced" : "Simple");
                button["name"] = "Button";
                button["components"].push_back({{"type", "Button"},
                                                {"interactable", std::string_view(state) != " disabled"},
                                                {"pressedSprite", path(name + "Pressed")}});
                // The name was cut before its second capital: "ButtonGreen" and "ButtonBlue" both
                // lead to "ButtonDisabled". Without a second capital the whole name is kept.
                if (isSliced && names.contains(disabled)) {
                    button["components"].back()["disabledSprite"] = path(disabled);
                }
                if (isSliced) button["children"] = {Text("Los geht's", {0, 6}, size * 0.7f, 44)};
                tiles.push_back({name + state, size, std::move(button)});
            }
        } else if (isBar) {
            const float height = sprite.size.y;
            // Nearly empty, over half and full, which gives names such as "Bar 10%" and "Bar 60%".
            for (const float amount : {0.1f, 0.6f, 1.0f}) {
                auto bar = Image(path(name), {300, height}, "Filled");
                bar["components"][1]["fillAmount"] = amount;
                tiles.push_back(
                    {fmt::format("{} {:.0f}%", name, amount * 100), {300, height}, std::move(bar)});
            }
        } else if (isSliced && !name.ends_with("Pressed")) {
            // Two sizes show how the picture stretches. Pressed pictures are left out, as they
            // appear with their button.
            for (const Vec2 size : {Vec2(220, 170), Vec2(480, 260)}) {
                // The borders left and right, and above and below, keep their size, so the tile
                // may not be smaller than their sums. With borders of 20 left and right only, on a
                // picture 40 high, the tiles become 220 x 40 and 480 x 40.
                const Vec2 fixed{sprite.border.x + sprite.border.z, sprite.border.y + sprite.border.w};
                // A border on two sides only: the height is that of the picture.
                const Vec2 whole{std::max(size.x, fixed.x),
                                 fixed.y == 0 ? sprite.size.y : std::max(size.y, fixed.y)};
                tiles.push_back({name, whole, Image(path(name), whole, "Sliced")});
            }
        } else if (name.ends_with("On") && names.contains(name.substr(0, name.size() - 2) + "Off")) {
            // "CheckboxOn" without its last two letters gives "Checkbox", which names the tiles
            // and leads to "CheckboxOff".
            const std::string kind = name.substr(0, name.size() - 2);
            for (const bool isOn : {false, true}) {
                auto on = Image(path(name), sprite.size), off = Image(path(kind + "Off"), sprite.size);
                // The toggle refers to its marks by these names; Image calls every object "Image".
                on["name"] = "On";
                off["name"] = "Off";
                Json toggle{{"name", "Toggle"},
                            {"components",
                             {Rectangle({0, 0}, sprite.size),
                              {{"type", "Toggle"}, {"on", isOn}, {"onMark", "On"}, {"offMark", "Off"}}}},
                            {"children", {off, on}}};
                tiles.push_back({kind + (isOn ? " on" : " off"), sprite.size, std::move(toggle)});
            }
        }
    }
    AddPages(atlas + " controls", tiles);
}

void Gallery::AddSkeletons(const std::vector<std::string>& names) {
    auto& assets = _application.Services().Resolve<Assets>();
    std::vector<Tile> scenery;
    for (auto& path : names) {
        const auto skeleton = assets.Find<SkeletonData>(path);
        // Stops the whole gallery, so that a broken skeleton is noticed instead of just lacking a
        // tile.
        if (!skeleton) throw std::runtime_error("The skeleton " + path + " cannot be loaded.");
        const std::string name = path.substr(path.rfind('/') + 1);
        // With several animations it gets pages of its own, a tile for each skin and animation.
        // With a single one it joins the others on the "life" pages, and its own list stays empty.
        const bool isCharacter = skeleton->Animations().size() > 1;
        std::vector<Tile> tiles;
        for (auto& skin : skeleton->Skins()) {
            for (auto& animation : skeleton->Animations()) {
                const Rect reach = FindReach(skeleton, skin.name, animation);
                const Vec2 size = FitInto(reach.Size(), largestView);
                // Both sides shrink alike, so the width alone gives the scale: a reach of 2080 x
                // 800 becomes 1040 x 400, at 0.5.
                const float scale = size.x / reach.Size().x;
                // Moved against the scaled centre of its reach, so that the reach and not the
                // skeleton's origin lies in the middle of the tile. A centre at (0, 400) with
                // scale 0.5 gives (0, -200).
                Json figure{{"name", "Figure"},
                            {"scale", {scale, scale}},
                            {"components",
                             {Rectangle(-reach.Center() * scale, {10, 10}),
                              {{"type", "SkeletonGraphic"},
                               {"skeleton", path},
                               {"skin", skin.name},
                               {"animation", animation.name}}}}};
                const std::string what = isCharacter ? skin.name + " " + animation.name : name;
                (isCharacter ? tiles : scenery).push_back({what, size, std::move(figure)});
            }
        }
        AddPages(name, tiles);
    }
    AddPages("life", scenery);
}

// In rows from the upper left, as words on paper.
void Gallery::AddPages(const std::string& title, const std::vector<Tile>& tiles) {
    // These count from the upper left corner downwards, while positions on the page count from its
    // middle upwards; the conversion follows for each tile.
    float x = margin, top = 0, rowHeight = 0;
    int number = 0;
    // The first page has the plain title, later ones a number from 2 on. The title's text is the
    // page's first object.
    auto beginPage = [&] {
        const std::string whole = ++number > 1 ? fmt::format("{} {}", title, number) : title;
        _pages.push_back({whole, {Text(whole, {0, pageSize.y / 2 - titleHeight / 2}, {pageSize.x, 50}, 40)}});
        x = margin;
        top = titleHeight;
        rowHeight = 0;
    };
    for (auto& tile : tiles) {
        // A long name widens its tile: 30 letters reserve 330, even below a picture of 100.
        const float width = std::max(tile.size.x, static_cast<float>(tile.name.size()) * letterWidth);
        const float height = tile.size.y + nameHeight;
        // The 1 allows for rounding: a tile scaled to the full 1040 ends right at the margin and
        // must not be pushed into another row.
        if (x + width > pageSize.x - margin + 1) {
            x = margin;
            top += rowHeight + gap;
            rowHeight = 0;
        }
        // Comes after the change of row, which moves top. The first page begins only with the
        // first tile, so an empty list adds none.
        if (number == 0 || top + height > pageSize.y - gap) beginPage();
        // A first tile of 100 x 100 with a short name, at x = 20 and top = 70, gets its middle at
        // (20 + 50 - 540, 960 - 70 - 50) = (-470, 840).
        const Vec2 middle{x + width / 2 - pageSize.x / 2, pageSize.y / 2 - top - tile.size.y / 2};
        Json place{
            {"name", tile.name}, {"components", {Rectangle(middle, tile.size)}}, {"children", {tile.object}}};
        _pages.back().objects.push_back(std::move(place));
        // From the middle of the tile, half its height and half that of the name lead to the
        // middle of the text.
        const Vec2 below = middle - Vec2(0, (tile.size.y + nameHeight) / 2);
        _pages.back().objects.push_back(Text(tile.name, below, {width, nameHeight}, 20));
        x += width + gap;
        // The highest tile of a row decides where the next row begins.
        rowHeight = std::max(rowHeight, height);
    }
}

std::vector<std::string> Gallery::Titles() const {
    std::vector<std::string> titles;
    for (auto& page : _pages) titles.push_back(page.title);
    return titles;
}

void Gallery::Show(std::size_t page) {
    const Json paper{{"name", "Paper"},
                     {"components",
                      {{{"type", "RectTransform"}, {"anchor", "Fill"}, {"size", {0, 0}}},
                       {{"type", "UiImage"}, {"color", "#8C9A78"}}}}};
    // A copy, so a page can be shown again. An unknown number throws here, before Hide, and leaves
    // the page on show as it is.
    Json objects = _pages.at(page).objects;
    objects.insert(objects.begin(), paper);
    const Json canvas{
        {"name", "Gallery"},
        {"components", {{{"type", "RectTransform"}}, {{"type", "Canvas"}, {"sortOrder", 1000}}}},
        {"children", std::move(objects)}};
    Hide();
    auto& world = _application.Services().Resolve<World>();
    // Held weakly, since the object belongs to the world.
    _shown = Weak(world.Instantiate(*ObjectTemplate::Parse(canvas.dump(), "gallery"),
                                    {.scene = &world.LastingScene()}));
    for (auto& tile : _shown->Children()) {
        // Pressed without a release, so that the button stays in that state. Titles, names and
        // plain pictures contain no button and are passed over.
        auto* button = tile->FindInChildren<Button>(true);
        if (button && tile->Name().ends_with("pressed")) button->OnPointerDown({});
    }
}

void Gallery::Hide() {
    // May be called with nothing on show, as Show does the first time.
    if (_shown) _shown->Destroy();
    _shown = nullptr;
}

}  // namespace Drive
