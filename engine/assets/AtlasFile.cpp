/*
 * Turns an atlas entry of a bundle into sprites, in two steps. The constructor reads the JSON
 * record and the start of each page, which gives the page sizes and turns away damaged content.
 * `MoveTo` then makes one texture per page and hands over the sprites, which share these textures.
 * Pixels stay in the archive until a texture asks its source for them, so each source holds the
 * archive open.
 */
#include "engine/assets/AtlasFile.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <optional>
#include <span>

#include "engine/assets/Archive.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

constexpr TextureFilter filter = TextureFilter::Smooth;
// Of a picture: more than what comes before its pixels.
constexpr std::size_t headerBytes = 1024;

std::optional<TextureData> ReadPicture(const Archive& archive, const std::string& entry) {
    const std::string bytes = archive.Read(entry);
    auto image = DecodePicture(std::as_bytes(std::span(bytes)), archive.File().string() + ": " + entry);
    return image ? std::optional(TextureData::From(std::move(*image), filter)) : std::nullopt;
}

// Many pages are never looked at, so each is unpacked when it is first drawn.
Texture::Source PictureSource(std::shared_ptr<const Archive> archive, std::string entry) {
    // A damaged page is logged and brings no data, so a ContentError never reaches the code that
    // draws. The lambda owns the archive and the entry name, since it runs long after `MoveTo` has
    // returned.
    return [archive = std::move(archive), entry = std::move(entry)]() -> std::optional<TextureData> {
        try {
            return ReadPicture(*archive, entry);
        } catch (const ContentError& error) {
            Log::Error("{}", error.what());
            return std::nullopt;
        }
    };
}

// The four numbers are two corners, left-bottom and right-top, not a corner and a size.
Rect ToRect(const Vec4& edges) {
    return {{edges.x, edges.y}, {edges.z, edges.w}};
}

}  // namespace

LoadedAtlas::LoadedAtlas(std::shared_ptr<const Archive> archive, const std::string& entry)
    : _archive(std::move(archive)) {
    const std::string name = _archive->File().string() + ": " + entry;
    _file = ReadPlainRecord<AtlasFile>(ParseJson(_archive->Read(entry), name), name);
    for (auto& page : _file.pages) {
        // The start of the file is enough to learn the size without decoding. Sizes are pushed in
        // the order of the pages, so one index serves both lists.
        const std::string head = _archive->ReadStart(page, headerBytes);
        const auto size = FindPictureSize(std::as_bytes(std::span(head)));
        if (!size) throw ContentError(fmt::format("{}: page {} is damaged", name, page));
        _pageSizes.push_back(*size);
    }
    for (auto& sprite : _file.sprites) {
        // With two pages, 0 and 1 pass, while 2 and -1 throw. `MoveTo` indexes textures and sizes
        // by this number without another check.
        const bool hasPage = sprite.page >= 0 && static_cast<std::size_t>(sprite.page) < _pageSizes.size();
        if (!hasPage) throw ContentError(fmt::format("{}: sprite {} has no page", name, sprite.name));
    }
}

void LoadedAtlas::MoveTo(SpriteAtlas& atlas) {
    std::vector<std::shared_ptr<Texture>> textures;
    for (auto& page : _file.pages) {
        textures.push_back(std::make_shared<Texture>(page, filter));
        textures.back()->SetSource(PictureSource(_archive, page));
    }
    for (auto& entry : _file.sprites) {
        const auto page = static_cast<std::size_t>(entry.page);
        const Vec4& place = entry.place;
        Sprite sprite;
        // Moved out of the record, so `MoveTo` can be called only once.
        sprite.name = std::move(entry.name);
        sprite.texture = textures[page];
        // `place` counts down from the top of the page, so the first corner is left-bottom and the
        // second right-top. On a page of 200 by 100, a place of 20, 10, 50, 30 gives (20, 40) and
        // (70, 10) in pixels, which become (0.1, 0.4) and (0.35, 0.1).
        sprite.uv = {Vec2(place.x, place.y + place.w) / _pageSizes[page],
                     Vec2(place.x + place.z, place.y) / _pageSizes[page]};
        sprite.size = entry.size;
        sprite.content = ToRect(entry.content);
        sprite.pixelsPerUnit = _file.pixelsPerUnit;
        sprite.pivot = entry.pivot;
        sprite.border = {entry.border.x, entry.border.y, entry.border.z, entry.border.w};
        atlas.Add(std::move(sprite));
    }
}

}  // namespace Engine
