/*
 * Measures text and makes pictures of glyphs with SDL_ttf, packing them into texture pages. Two
 * handles are open on the same bytes: one stays at a fixed size and answers for measures, the
 * other changes size, style and outline for the pictures. GetGlyph rounds the wanted size to a
 * kept one, looks in the cache and otherwise lets MakeGlyph render and Store place the picture.
 * The caches and pages change inside const methods without a lock, and nothing here removes an
 * entry.
 */
#include "engine/render/Font.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/base/Log.h"
#include "engine/fields/AssetType.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

// Large enough that whole pixels are exact measures.
constexpr int measuringSize = 128;
constexpr int pageSide = 1024;
constexpr int gap = 1;
// The sizes at which glyphs are kept, in steps that the eye does not see.
constexpr std::array pixelSizes{10, 12, 14, 16, 18, 20, 23, 26,  30,  34,  39,
                                44, 50, 57, 65, 74, 84, 96, 110, 125, 142, 160};

// The box for a missing character, in parts of the size.
constexpr float boxWidth = 0.5f;
constexpr float boxHeight = 0.7f;
constexpr float boxAdvance = 0.6f;

struct FontCloser {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};
using FontHandle = std::unique_ptr<TTF_Font, FontCloser>;

struct SurfaceCloser {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};

// SDL_RWFromConstMem does not copy, and SDL_ttf goes on reading from it while the font is open, so
// `data` has to outlive the handle. The 1 hands the stream to SDL_ttf, which closes it with the
// font.
FontHandle Open(const std::vector<std::byte>& data, int size) {
    FontHandle font(TTF_OpenFontRW(SDL_RWFromConstMem(data.data(), static_cast<int>(data.size())), 1, size));
    if (font) TTF_SetFontHinting(font.get(), TTF_HINTING_NONE);
    return font;
}

int ToStyle(FontFace face) {
    return (face.isBold ? TTF_STYLE_BOLD : TTF_STYLE_NORMAL) |
           (face.isItalic ? TTF_STYLE_ITALIC : TTF_STYLE_NORMAL);
}

// Character in bits 0 to 31, bold in 32, italic in 33, the size from 34 and the outline from 44.
// The size thus has ten bits, up to 1023, where the largest kept is 160; a wider one would run
// into the outline.
std::uint64_t MakeKey(char32_t character, FontFace face, int pixelSize = 0, int outline = 0) {
    return static_cast<std::uint64_t>(character) | std::uint64_t{face.isBold} << 32 |
           std::uint64_t{face.isItalic} << 33 | static_cast<std::uint64_t>(pixelSize) << 34 |
           static_cast<std::uint64_t>(outline) << 44;
}

// The first kept size that is at least 98% of the wanted one: 20.4 gives 20, 21 gives 23. Above
// the end of the list the largest serves, so 200 gives 160 and the picture is enlarged.
int NearestKeptSize(float pixelSize) {
    const auto found = std::lower_bound(pixelSizes.begin(), pixelSizes.end(), pixelSize * 0.98f);
    return found == pixelSizes.end() ? pixelSizes.back() : *found;
}

}  // namespace

// White, without empty edges; `corner` is the lower left one, seen from the pen, in pixels.
struct GlyphPicture {
    Image image;
    Vec2 corner{0, 0};

    Vec2 Center() const { return corner + Vec2(image.width, image.height) * 0.5f; }
};

namespace {

GlyphPicture Render(TTF_Font* font, char32_t character) {
    const std::unique_ptr<SDL_Surface, SurfaceCloser> surface(
        TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255}));
    GlyphPicture picture;
    if (!surface) return picture;
    const auto alphaAt = [&](int x, int y) {
        const auto* row = static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch;
        return static_cast<std::uint8_t>(reinterpret_cast<const std::uint32_t*>(row)[x] >>
                                         surface->format->Ashift);
    };
    // The edges start crossed over, so a surface without a visible pixel still has left >= right
    // after the loops and gives an empty picture.
    int left = surface->w, right = 0, top = surface->h, bottom = 0;
    for (int y = 0; y < surface->h; ++y) {
        for (int x = 0; x < surface->w; ++x) {
            if (alphaAt(x, y) == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (left >= right) return picture;
    picture.image = Image(right - left, bottom - top);
    for (int y = top; y < bottom; ++y) {
        for (int x = left; x < right; ++x) {
            std::uint8_t* pixel = picture.image.Pixel(x - left, y - top);
            pixel[0] = pixel[1] = pixel[2] = 255;
            pixel[3] = alphaAt(x, y);
        }
    }
    int minX = 0, maxX = 0, minY = 0, maxY = 0;
    TTF_GlyphMetrics32(font, character, &minX, &maxX, &minY, &maxY, nullptr);
    picture.corner = {minX, maxY - picture.image.height};
    return picture;
}

GlyphPicture RenderBox(int pixelSize, int outline) {
    const int width = std::max(3, static_cast<int>(boxWidth * pixelSize));
    const int height = std::max(4, static_cast<int>(boxHeight * pixelSize));
    const int line = std::max(1, pixelSize / 14);
    GlyphPicture picture{Image(width + 2 * outline, height + 2 * outline),
                         {(boxAdvance - boxWidth) / 2 * pixelSize - outline, -outline}};
    Image& image = picture.image;
    const int thickness = line + 2 * outline;
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            const int toEdge = std::min({x, y, image.width - 1 - x, image.height - 1 - y});
            std::fill_n(image.Pixel(x, y), 4, static_cast<std::uint8_t>(toEdge < thickness ? 255 : 0));
        }
    }
    return picture;
}

}  // namespace

// The destructor closes the fonts by hand, as members are destroyed only after its body, when
// TTF_Quit has already run.
struct Font::Handles {
    Handles() { TTF_Init(); }
    Handles(const Handles&) = delete;
    Handles& operator=(const Handles&) = delete;
    ~Handles() {
        measuring.reset();
        drawing.reset();
        TTF_Quit();
    }
    FontHandle measuring;
    FontHandle drawing;
};

// Glyphs stand in rows, as high as the highest of the row.
struct Font::Page {
    std::shared_ptr<Texture> texture;
    int x = 0;
    int y = 0;
    int rowHeight = 0;

    // Goes to the next row when the current one is full; the caller advances x after placing. At x
    // 1000 a width of 30 would reach 1030 of 1024, so a new row begins. False means that the page
    // has no height left.
    bool MakeRoom(int width, int height) {
        if (x + width > pageSide) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        rowHeight = std::max(rowHeight, height);
        return y + height <= pageSide;
    }
};

std::shared_ptr<Font> Font::FromData(std::string name, std::vector<std::byte> data) {
    std::shared_ptr<Font> font(new Font(std::move(name), std::move(data)));
    if (font->_handles->measuring && font->_handles->drawing) return font;
    Log::Error("Damaged font {}: {}", font->_name, TTF_GetError());
    return nullptr;
}

Font::Font(std::string name, std::vector<std::byte> data)
    : _name(std::move(name)), _data(std::move(data)), _handles(std::make_unique<Handles>()) {
    _handles->measuring = Open(_data, measuringSize);
    _handles->drawing = Open(_data, measuringSize);
    TTF_Font* font = _handles->measuring.get();
    if (!font) return;
    _ascent = static_cast<float>(TTF_FontAscent(font)) / measuringSize;
    _descent = -static_cast<float>(TTF_FontDescent(font)) / measuringSize;
    _lineHeight = static_cast<float>(TTF_FontLineSkip(font)) / measuringSize;
}

Font::~Font() = default;

float Font::GetAdvance(char32_t character, FontFace face) const {
    // A new entry begins with the advance of the box, which stays for a character the font lacks,
    // so the layout agrees with what RenderBox draws.
    const auto [entry, isNew] = _advances.try_emplace(MakeKey(character, face), boxAdvance);
    TTF_Font* font = _handles->measuring.get();
    if (isNew && TTF_GlyphIsProvided32(font, character)) {
        int advance = 0;
        if (TTF_GetFontStyle(font) != ToStyle(face)) TTF_SetFontStyle(font, ToStyle(face));
        TTF_GlyphMetrics32(font, character, nullptr, nullptr, nullptr, nullptr, &advance);
        entry->second = static_cast<float>(advance) / measuringSize;
    }
    return entry->second;
}

float Font::GetKerning(char32_t left, char32_t right) const {
    return static_cast<float>(TTF_GetFontKerningSizeGlyphs32(_handles->measuring.get(), left, right)) /
           measuringSize;
}

const Sprite& Font::GetGlyph(char32_t character, FontFace face, float pixelSize, float outline) const {
    const int keptSize = NearestKeptSize(pixelSize);
    const int outlinePixels =
        outline > 0 ? std::max(1, static_cast<int>(std::lround(outline * keptSize))) : 0;
    const std::uint64_t key = MakeKey(character, face, keptSize, outlinePixels);
    const auto found = _glyphs.find(key);
    if (found != _glyphs.end()) return found->second;
    // References into an unordered_map survive later insertions, so the returned one stays good
    // while the cache grows.
    return _glyphs.emplace(key, MakeGlyph(character, face, keptSize, outlinePixels)).first->second;
}

Sprite Font::MakeGlyph(char32_t character, FontFace face, int pixelSize, int outline) const {
    TTF_Font* font = _handles->drawing.get();
    if (!TTF_GlyphIsProvided32(font, character)) return Store(RenderBox(pixelSize, outline), pixelSize);
    // The handle keeps its settings from call to call, so size, style and outline are all set anew
    // before rendering.
    TTF_SetFontSize(font, pixelSize);
    TTF_SetFontStyle(font, ToStyle(face));
    TTF_SetFontOutline(font, 0);
    GlyphPicture picture = Render(font, character);
    if (outline > 0 && !picture.image.IsEmpty()) {
        // It grows to all sides alike.
        const Vec2 center = picture.Center();
        TTF_SetFontOutline(font, outline);
        picture = Render(font, character);
        // A plain glyph of 10 x 14 at (1, 0) has its centre at (6, 7). Outlined by 2 it is 14 x
        // 18, so its corner goes to (-1, -2).
        picture.corner += center - picture.Center();
    }
    return Store(picture, pixelSize);
}

Sprite Font::Store(const GlyphPicture& picture, int pixelSize) const {
    Sprite sprite;
    const Image& image = picture.image;
    // A space, or larger than any letter.
    if (image.IsEmpty() || image.width + gap > pageSide || image.height + gap > pageSide) return sprite;

    // Only the newest page is tried. The second MakeRoom, on the new page, sets the row height and
    // cannot fail, as the size was checked above.
    if (_pages.empty() || !_pages.back()->MakeRoom(image.width + gap, image.height + gap)) {
        _pages.push_back(std::make_unique<Page>());
        _pages.back()->texture = std::make_shared<Texture>(_name, Image(pageSide, pageSide));
        _pages.back()->MakeRoom(image.width + gap, image.height + gap);
    }
    Page& page = *_pages.back();
    page.texture->UpdateRegion(page.x, page.y, image);

    const Vec2 size(image.width, image.height);
    const Vec2 corner(page.x, page.y);
    sprite.texture = page.texture;
    // Rows of the image run downwards, so the sprite's lower edge takes the larger v.
    sprite.uv = Rect{{corner.x, corner.y + size.y}, {corner.x + size.x, corner.y}};
    sprite.uv.min /= pageSide;
    sprite.uv.max /= pageSide;
    sprite.size = size;
    sprite.content = {{0, 0}, size};
    sprite.pixelsPerUnit = static_cast<float>(pixelSize);
    // The pen's position in parts of the picture, outside 0..1 where it lies beyond an edge: a
    // corner of (1, -3) and a size of (10, 15) give (-0.1, 0.2).
    sprite.pivot = -picture.corner / size;
    page.x += image.width + gap;
    return sprite;
}

namespace {

// The font library works on the main thread alone.
AssetFinish ReadFont(AssetInput input) {
    // Nothing is opened yet; FromData runs when the returned step is called.
    return
        [input = std::move(input)](IAssetSource&, std::vector<std::string>&) -> std::shared_ptr<const void> {
            const auto* bytes = reinterpret_cast<const std::byte*>(input.bytes.data());
            return Font::FromData(input.name, {bytes, bytes + input.bytes.size()});
        };
}

}  // namespace

BRENNVALE_ASSET_IN_STEPS(Font, ReadFont);

}  // namespace Engine
