/*
 * Turns the SVG files below a folder into WebP pages and a table of where each sprite lies on
 * them. The drawings are collected, completed by repainted variants, sorted into groups,
 * rasterised in parallel, placed group by group and copied onto their pages. The steps fill in one
 * shared vector of drawings, which must not grow once SortIntoGroups has taken pointers into it.
 * Rasterised pictures and encoded pages are kept in the cache under a text of what they were made
 * from.
 */
#include "tools/content/AtlasBuilder.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/ContentError.h"
#include "engine/fields/FieldReader.h"
#include "engine/render/RectanglePacker.h"
#include "tools/content/Parallel.h"
#include "tools/content/Picture.h"

namespace Content {

namespace {

using Engine::Image;

// Around each picture: its own edge repeated, so that smoothing mixes in nothing else, also in the smaller
// copies.
constexpr int margin = 4;
// Has to be 64 doubled some times, because PlaceOnOnePage doubles its way up to it and must end at
// the very size that FillPage uses.
constexpr int largestPage = 2048;
// A change of how pictures are drawn has to change this.
constexpr std::string_view drawingVersion = "picture 1";

struct SpriteSettings {
    Engine::Vec4 border{0, 0, 0, 0};
    Engine::Vec2 pivot{0.5f, 0.5f};
    void Fields(Engine::FieldVisitor& visit) { visit("border", border)("pivot", pivot); }
    bool HasBorder() const { return border != Engine::Vec4(0, 0, 0, 0); }
};

struct AtlasSettings {
    std::map<std::string, SpriteSettings, std::less<>> sprites;
    void Fields(Engine::FieldVisitor& visit) { visit("sprites", sprites); }
};

// FindDrawings or AddVariants sets the name, text and settings, FindGroups the group, Draw the
// source and the picture, Place the place, and BuildAtlas at last the page.
struct Drawing {
    std::string name;
    std::string file;
    std::string svg;
    SpriteSettings settings;
    // Those of one group share pages.
    std::string group;
    // Of everything that the pixels depend on.
    std::string source;
    Picture picture;
    int page = 0;
    // The picture alone; the margin lies outside of it.
    Engine::PackedRectangle place;
};

// Finds a word anywhere in the name, also within a longer one, and in exactly this spelling.
bool HasWord(const Drawing& drawing, const std::vector<std::string>& words) {
    return std::ranges::any_of(words, [&](auto& word) { return drawing.name.find(word) != word.npos; });
}

// `FernSnow` goes with the snow; `Fern`, unless it is seen with others, with all that has variants as well;
// and `Smoke`, which has none, with what is seen everywhere.
void FindGroups(std::vector<Drawing>& drawings, const PictureVariants& variants,
                const std::vector<std::vector<std::string>>& seenTogether) {
    // Takes two passes, since a plain picture may come before its variants in the list: the first
    // collects the names that have variants, the second looks the plain ones up.
    std::set<std::string, std::less<>> varied;
    for (auto& drawing : drawings) {
        for (auto& [variant, colors] : variants) {
            if (!drawing.name.ends_with(variant)) continue;
            drawing.group = variant;
            varied.insert(drawing.name.substr(0, drawing.name.size() - variant.size()));
        }
    }
    for (auto& drawing : drawings) {
        if (!drawing.group.empty()) continue;
        // The first list with a matching word decides, and its first word becomes the name of the
        // group.
        const auto words = std::ranges::find_if(seenTogether, [&](auto& w) { return HasWord(drawing, w); });
        if (words != seenTogether.end()) {
            drawing.group = words->front();
        } else if (varied.contains(drawing.name)) {
            drawing.group = "first";
        }
    }
}

std::vector<Drawing> FindDrawings(const SourceTree& sources, const std::string& folder) {
    const std::string settingsFile = folder + "/atlas.json";
    AtlasSettings settings;
    if (sources.Has(settingsFile)) {
        settings = Engine::ReadPlainRecord<AtlasSettings>(sources.ReadJson(settingsFile), settingsFile);
    }
    std::vector<Drawing> drawings;
    for (auto& file : sources.FilesBelow(folder, ".svg")) {
        // Cuts off the folder, the slash and the four characters of ".svg": in "ui/icons/Fern.svg"
        // below "ui", 17 - 2 - 5 = 10 characters from the third on, "icons/Fern".
        const std::string name = file.substr(folder.size() + 1, file.size() - folder.size() - 5);
        // Taken out of the map, so that what remains after the loop are settings without a
        // picture.
        const auto found = settings.sprites.extract(name);
        drawings.push_back(
            {name, file, sources.Read(file), found ? found.mapped() : SpriteSettings{}, {}, {}, {}, 0, {}});
    }
    for (auto& [name, sprite] : settings.sprites) {
        throw Engine::ContentError(fmt::format("{}: there is no picture \"{}\"", settingsFile, name));
    }
    return drawings;
}

void AddVariants(std::vector<Drawing>& drawings, const Repainter& repainter,
                 const PictureVariants& variants) {
    std::set<std::string, std::less<>> drawn;
    for (auto& drawing : drawings) drawn.insert(drawing.name);
    // Counted before the loop adds to the vector, so that no variants are made of painted
    // variants. Adding may also move the elements, hence the index instead of a reference.
    const auto count = drawings.size();
    for (std::size_t i = 0; i < count; ++i) {
        for (auto& [variant, colors] : variants) {
            // The copy keeps the border and pivot of the plain picture. A painted variant cannot
            // have its own in atlas.json, as FindDrawings refuses names without a file.
            Drawing painted = drawings[i];
            painted.name += variant;
            painted.svg = repainter.Paint(painted.svg, variant);
            // Nothing was repainted, or there is a file with this name, which then wins.
            if (painted.svg == drawings[i].svg || drawn.contains(painted.name)) continue;
            drawings.push_back(std::move(painted));
        }
    }
}

void Draw(Drawing& drawing, float scale, const BuildCache& cache) {
    // A picture with a border stays whole, because Describe passes the border on without any
    // correction for cut edges.
    const bool isTrimmed = !drawing.settings.HasBorder();
    // The key for the cache. The name of the file is left out, so equal drawings share one entry;
    // whatever else comes to change the pixels has to be added here.
    drawing.source = fmt::format("{} {} {} {}", drawingVersion, scale, isTrimmed, drawing.svg);
    drawing.picture = Picture::Unpack(cache.Get(drawing.source, [&] {
        Picture picture = Picture::FromSvg(drawing.svg, drawing.file, scale);
        if (isTrimmed) picture.Trim();
        return picture.Pack();
    }));
}

bool Place(Drawing& drawing, Engine::RectanglePacker& packer) {
    const Image& image = drawing.picture.image;
    // A picture of 100 x 50 asks for 108 x 58; if that lands at 0, 0, the picture itself lies at
    // 4, 4.
    const auto place = packer.Insert(image.width + 2 * margin, image.height + 2 * margin);
    if (place) drawing.place = {place->x + margin, place->y + margin, image.width, image.height};
    return place.has_value();
}

// Whether all of them find a place; each keeps its own.
bool Place(const std::vector<Drawing*>& drawings, int width, int height) {
    // Stops at the first drawing that does not fit. The places set until then are left over from a
    // failed attempt and count for nothing until a later one overwrites them.
    Engine::RectanglePacker packer(width, height);
    return std::ranges::all_of(drawings, [&](auto* drawing) { return Place(*drawing, packer); });
}

// No more than what is used goes into the bundle and the graphics memory.
std::pair<int, int> UsedSize(const std::vector<Drawing*>& drawings) {
    std::pair<int, int> size;
    for (auto* drawing : drawings) {
        // The place already lies behind the left margin, so just the right one is added; the
        // height works alike.
        size.first = std::max(size.first, drawing->place.x + drawing->place.width + margin);
        size.second = std::max(size.second, drawing->place.y + drawing->place.height + margin);
    }
    return size;
}

// On the smallest page that holds them all; false if none does.
bool PlaceOnOnePage(const std::vector<Drawing*>& drawings) {
    // Tries 64 x 32, 64 x 40 and so on to 64 x 64, then 128 x 64, up to the full square of the
    // largest page. The area grows with each step, so the first hit is the smallest of these
    // sizes.
    for (int width = 64; width <= largestPage; width *= 2) {
        for (int height = width / 2; height <= width; height += width / 8) {
            if (Place(drawings, width, height)) return true;
        }
    }
    return false;
}

// By name of the group; the largest pictures first, as they pack best.
std::map<std::string, std::vector<Drawing*>> SortIntoGroups(std::vector<Drawing>& drawings) {
    const auto longestSide = [](const Drawing& drawing) {
        return std::max(drawing.picture.image.width, drawing.picture.image.height);
    };
    std::map<std::string, std::vector<Drawing*>> groups;
    for (auto& drawing : drawings) {
        // At most 2040 pixels fit beside two margins. Without this check FillPages could wait
        // forever for a picture that no page takes.
        if (longestSide(drawing) + 2 * margin > largestPage) {
            throw Engine::ContentError(drawing.file + ": is larger than a page");
        }
        groups[drawing.group].push_back(&drawing);
    }
    for (auto& [name, group] : groups) {
        // Stable, so that pictures of equal size keep their order and the pages, whose places are
        // part of their cache key, come out the same again.
        std::ranges::stable_sort(group, std::greater(), [&](auto* drawing) { return longestSide(*drawing); });
    }
    return groups;
}

// Takes as many of `waiting` as a full page holds.
std::vector<Drawing*> FillPage(std::vector<Drawing*>& waiting) {
    Engine::RectanglePacker packer(largestPage, largestPage);
    std::vector<Drawing*> taken;
    // A drawing that does not fit waits for the next page, while smaller ones after it may still
    // fill the gaps.
    std::erase_if(waiting, [&](Drawing* drawing) {
        if (!Place(*drawing, packer)) return false;
        taken.push_back(drawing);
        return true;
    });
    return taken;
}

// Adds pages to `pages` until all drawings have a place.
void FillPages(std::vector<Drawing*> waiting, std::vector<std::vector<Drawing*>>& pages) {
    while (!PlaceOnOnePage(waiting)) pages.push_back(FillPage(waiting));
    // Never an empty page for a group with drawings: the last size tried by PlaceOnOnePage is the
    // one FillPage uses, so when the first fails, the second leaves something over.
    pages.push_back(std::move(waiting));
}

void CopyWithMargin(const Image& from, const Engine::PackedRectangle& place, Image& page) {
    for (int y = -margin; y < from.height + margin; ++y) {
        for (int x = -margin; x < from.width + margin; ++x) {
            // Clamping repeats the edge: for a picture 10 wide, x runs from -4 to 13, where -4
            // reads column 0 and 13 reads column 9. The picture needs at least one pixel.
            const auto* pixel =
                from.Pixel(std::clamp(x, 0, from.width - 1), std::clamp(y, 0, from.height - 1));
            std::copy_n(pixel, 4, page.Pixel(place.x + x, place.y + y));
        }
    }
}

std::string DrawPage(const std::vector<Drawing*>& drawings, const BuildCache& cache) {
    const auto size = UsedSize(drawings);
    // Places and sources decide what the page looks like, so renaming a sprite alone does not draw
    // it again. The first word keeps these keys apart from those of Draw in the same cache.
    std::string source = fmt::format("webp {} {}", size.first, size.second);
    for (auto* drawing : drawings) {
        source += fmt::format(" {} {} {}", drawing->place.x, drawing->place.y, drawing->source);
    }
    return cache.Get(source, [&] {
        Image page(size.first, size.second);
        for (auto* drawing : drawings) CopyWithMargin(drawing->picture.image, drawing->place, page);
        const auto webp = Engine::EncodeWebp(page);
        return std::string(reinterpret_cast<const char*>(webp.data()), webp.size());
    });
}

Engine::AtlasFile::Sprite Describe(const Drawing& drawing, float scale) {
    const Picture& picture = drawing.picture;
    // Rows are counted from the top, the content from the bottom. Of a picture 100 high with 10
    // cut off above and 60 left, 30 lie below; at scale 2 the content reaches from 15 to 45.
    const float bottom = static_cast<float>(picture.height - picture.top - picture.image.height);
    const float left = static_cast<float>(picture.left);
    Engine::AtlasFile::Sprite sprite;
    sprite.name = drawing.name;
    sprite.page = drawing.page;
    sprite.place = {drawing.place.x, drawing.place.y, drawing.place.width, drawing.place.height};
    sprite.size = Engine::Vec2(picture.width, picture.height) / scale;
    sprite.content = Engine::Vec4(left, bottom, left + static_cast<float>(picture.image.width),
                                  bottom + static_cast<float>(picture.image.height)) /
                     scale;
    sprite.pivot = drawing.settings.pivot;
    sprite.border = drawing.settings.border;
    return sprite;
}

}  // namespace

BuiltAtlas BuildAtlas(const SourceTree& sources, const std::string& folder,
                      const ContentPlan::Atlas& settings, const PictureVariants& variants,
                      const BuildCache& cache) {
    const float scale = settings.scale;
    std::vector<Drawing> drawings = FindDrawings(sources, folder);
    // Before FindGroups, so that painted variants count as variants too, and before drawing, as it
    // adds to the vector.
    AddVariants(drawings, Repainter(sources, settings.repainted, variants), variants);
    FindGroups(drawings, variants, settings.seenTogether);
    ForEachParallel(drawings.size(), [&](std::size_t i) { Draw(drawings[i], scale, cache); });

    BuiltAtlas atlas;
    // The last part of the path; without a slash, rfind gives npos, which plus one is 0, and the
    // whole name is taken.
    atlas.tag = folder.substr(folder.rfind('/') + 1);
    std::vector<std::vector<Drawing*>> contents;
    // Groups come in order of their names, so the one without a name, seen everywhere, gets the
    // first pages.
    for (auto& [name, group] : SortIntoGroups(drawings)) FillPages(std::move(group), contents);
    for (std::size_t page = 0; page < contents.size(); ++page) {
        for (auto* drawing : contents[page]) drawing->page = static_cast<int>(page);
    }
    // Sized beforehand, so that each task writes to its own element and the vector does not move
    // meanwhile.
    atlas.pages.resize(contents.size());
    ForEachParallel(contents.size(), [&](std::size_t i) {
        atlas.pages[i] = {fmt::format("art/{}-{}.webp", atlas.tag, i), DrawPage(contents[i], cache)};
    });
    for (auto& page : atlas.pages) atlas.file.pages.push_back(page.file);
    for (auto& drawing : drawings) atlas.file.sprites.push_back(Describe(drawing, scale));
    return atlas;
}

}  // namespace Content
