/*
 * Turns sprites, images, fills and rectangles into coloured quads for a `BatchRenderer`. A draw
 * call works out its style as a `Paint`, finds the rectangle and its share of the texture, and
 * goes through `AddRect` or `AddRadial` to `AddQuad`, which cuts the quad to the current mask.
 * Spotlights take a path of their own. All calls share `State`: `Begin` resets its masks and view,
 * `SetView` changes the view, and `End` gathers the statistics.
 */
#include "engine/render/SpriteBatcher.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <vector>

#include "engine/render/BatchRenderer.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

std::uint32_t ToByte(float value) {
    // Adding a half rounds to the nearest step: 0.5 becomes 128.
    return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255.0f + 0.5f);
}

std::uint32_t Pack(float a, float b, float c, float d) {
    // The first value lands in the lowest byte, the last in the highest.
    return ToByte(a) | ToByte(b) << 8 | ToByte(c) << 16 | ToByte(d) << 24;
}

// A light that only adds covers nothing.
std::uint32_t PackColor(Color c, BlendMode blend) {
    // Colour is multiplied by alpha here, once: red 1 and green 0.5 at alpha 0.5 are stored as 0.5
    // and 0.25.
    return Pack(c.r * c.a, c.g * c.a, c.b * c.a, blend == BlendMode::Additive ? 0 : c.a);
}

// A style, worked out for the vertices.
struct Paint {
    BlendMode blend = BlendMode::Normal;
    std::uint32_t packedColor = 0xffffffff;
    std::uint32_t effects = 0;
    // Where the highlight's bands are.
    float bandOffset = 0;
    // How far a unit of height leans to the right.
    float lean = 0;
    // Of a thing of many pictures: lower left corner over size, and size. The bands then cross all of it.
    bool hasBounds = false;
    Vec4 bounds{0, 0, 1, 1};

    float BandAt(Vec2 position, Vec2 part) const {
        // With the corner at (10, 0) and a size of (20, 10), `bounds` is (0.5, 0, 20, 10), and the
        // position (20, 5) becomes the part (0.5, 0.5). The position must be in the same space as
        // the bounds.
        if (hasBounds) part = position / Vec2(bounds.z, bounds.w) - Vec2(bounds.x, bounds.y);
        return bandOffset + part.x + part.y;
    }
};

// Light that adds needs no call of its own, as it is all in the colour.
BatchKey MakeKey(Texture* texture, const Paint& paint) {
    // Additive and normal things thus share a key when their texture is the same.
    return {texture, paint.blend == BlendMode::Multiply ? BlendMode::Multiply : BlendMode::Normal};
}

// A renderer's own parameters first, then the material's.
class PropertyReader final {
public:
    explicit PropertyReader(const DrawStyle& style)
        : _own(style.properties), _shared(style.material ? &style.material->properties : nullptr) {}

    // Decided for each property by itself: a renderer that sets only one still gets the rest from
    // the material. Null when neither has it.
    const MaterialProperties* Find(MaterialProperty property) const {
        if (_own && _own->Has(property)) return _own;
        return _shared && _shared->Has(property) ? _shared : nullptr;
    }
    // A missing number reads as 0, which leaves its effect off.
    float Float(MaterialProperty property) const {
        const MaterialProperties* block = Find(property);
        return block ? block->GetFloat(property) : 0;
    }
    Vec4 Vector(MaterialProperty property, Vec4 otherwise) const {
        const MaterialProperties* block = Find(property);
        return block ? block->GetVector(property) : otherwise;
    }

private:
    const MaterialProperties* _own;
    const MaterialProperties* _shared;
};

Paint WorkOut(const DrawStyle& style) {
    using enum MaterialProperty;
    const PropertyReader read(style);
    const Vec4 tint = read.Vector(MaterialProperty::Color, {1, 1, 1, 1});
    const bool isHazy = read.Float(EnableFogColor) > 0;

    Paint paint;
    paint.blend = style.material ? style.material->blend : BlendMode::Normal;
    // In haze the tint's alpha says how thick it is.
    const Engine::Color color = style.color * Engine::Color{tint.x, tint.y, tint.z, isHazy ? 1 : tint.w};
    paint.packedColor = PackColor(color, paint.blend);
    // One byte each for highlight, flash and haze; the fourth is unused.
    paint.effects = Pack(read.Float(HighlightVisibility), read.Float(Flash), isHazy ? tint.w : 0, 0);
    // Tested after rounding to bytes, so an effect too faint for one step counts as none and the
    // bands are not worked out.
    if (paint.effects) {
        paint.bandOffset = read.Float(HighlightU) + read.Float(HighlightV);
        paint.bounds = read.Vector(SpriteBounds, {});
        // Without the property the bounds are all zero; the test also keeps `BandAt` from dividing
        // by zero.
        paint.hasBounds = paint.bounds.z > 0 && paint.bounds.w > 0;
    }
    // `Skew` is in degrees: 45 makes the top lean by as much as the height.
    paint.lean = std::tan(read.Float(Skew) * std::numbers::pi_v<float> / 180);
    return paint;
}

// The vertex at the share `t` of the way from `a` to `b`, with `t` in 0..1. Packed colours are
// mixed byte by byte, as mixing them as whole numbers would carry from one channel into the next.
BatchVertex Mix(const BatchVertex& a, const BatchVertex& b, float t) {
    const auto mixBytes = [t](std::uint32_t x, std::uint32_t y) {
        std::uint32_t mixed = 0;
        for (int shift = 0; shift < 32; shift += 8) {
            const float from = static_cast<float>(x >> shift & 255);
            const float to = static_cast<float>(y >> shift & 255);
            mixed |= static_cast<std::uint32_t>(from + (to - from) * t + 0.5f) << shift;
        }
        return mixed;
    };
    return {glm::mix(a.position, b.position, t), glm::mix(a.uv, b.uv, t), mixBytes(a.color, b.color),
            mixBytes(a.effects, b.effects), glm::mix(a.band, b.band, t)};
}

// A convex shape, cut off at the edges of a mask.
class Polygon final {
public:
    // Takes exactly four corners, in order around the shape.
    explicit Polygon(const BatchVertex* corners) { std::copy_n(corners, 4, _corners.begin()); }

    void CutTo(const Rect& mask) {
        CutAt(0, mask.min.x, 1);
        CutAt(0, mask.max.x, -1);
        CutAt(1, mask.min.y, 1);
        CutAt(1, mask.max.y, -1);
    }
    int Count() const { return _count; }
    const BatchVertex& operator[](int i) const { return _corners[static_cast<std::size_t>(i)]; }

private:
    // Walks round the shape and keeps what lies on the inner side of one line. `axis` is 0 for x
    // and 1 for y; `side` is 1 to keep the greater coordinates and -1 to keep the smaller.
    void CutAt(int axis, float edge, float side) {
        decltype(_corners) kept;
        std::size_t count = 0;
        for (int i = 0; i < _count; ++i) {
            const BatchVertex& here = (*this)[i];
            const BatchVertex& next = (*this)[(i + 1) % _count];
            const float inHere = (here.position[axis] - edge) * side;
            const float inNext = (next.position[axis] - edge) * side;
            if (inHere >= 0 && count < kept.size()) kept[count++] = here;
            // A new corner arises only where an edge truly crosses the line; a corner lying on it
            // was kept above and is not doubled. From x 2 to x 6 with the right edge at 5, the
            // distances are 3 and -1, so `t` is 3/4 and the new corner sits at 5.
            if (inHere * inNext < 0 && count < kept.size())
                kept[count++] = Mix(here, next, inHere / (inHere - inNext));
        }
        _corners = kept;
        _count = static_cast<int>(count);
    }

    // Each of the four cuts adds one corner at most.
    std::array<BatchVertex, 8> _corners;
    int _count = 4;
};

// The rectangle that a sprite's kept pixels take up when the whole picture covers `rect`.
Rect ContentRect(const Sprite& sprite, const Rect& rect) {
    // The lower limit avoids dividing by zero for a sprite without a size.
    const Vec2 scale = rect.Size() / glm::max(sprite.size, Vec2(1e-6f));
    return {rect.min + sprite.content.min * scale, rect.min + sprite.content.max * scale};
}

// Also works when `min` is greater than `max`, as in a sprite's uv, where v runs downwards.
Vec2 Interpolate(const Rect& rect, Vec2 part) {
    return rect.min + rect.Size() * part;
}

}  // namespace

// What lasts from one draw call to the next. The masks are in the same space as the placed
// vertices.
struct SpriteBatcher::State {
    BatchRenderer renderer;
    Rect visible;
    Vec2 targetSize{1, 1};
    float pixelsPerUnit = 1;
    std::vector<Rect> masks;
    // The last style without a material, as most sprites have the one before's.
    Color lastColor;
    // Must stay the packed form of `lastColor`, since `ToPaint` compares only the latter.
    std::uint32_t lastPackedColor = 0xffffffff;
    BatchStatistics statistics;

    Paint ToPaint(const DrawStyle& style) {
        // Only a style with neither material nor own parameters may use the remembered colour, as
        // the others can change the tint, blend or effects.
        if (style.material || style.properties) return WorkOut(style);
        if (!(style.color == lastColor)) {
            lastColor = style.color;
            lastPackedColor = PackColor(style.color, BlendMode::Normal);
        }
        Paint paint;
        paint.packedColor = lastPackedColor;
        return paint;
    }

    void AddRect(Texture* texture, const Rect& rect, const Rect& uv, const Rect& part,
                 const Affine& placement, const Paint& paint);
    void AddQuad(const BatchKey& key, const BatchVertex (&corners)[4]);
    void AddCut(const BatchKey& key, const BatchVertex (&corners)[4]);
    void AddSpotlight(const Rect& rect, const Affine& placement, const DrawStyle& style);
    void AddRadial(const Sprite& sprite, const Rect& rect, const ImageFill& fill, const Affine& placement,
                   const Paint& paint);
};

// `part` is what `rect` covers of the whole sprite, 0..1.
void SpriteBatcher::State::AddRect(Texture* texture, const Rect& rect, const Rect& uv, const Rect& part,
                                   const Affine& placement, const Paint& paint) {
    const Vec2 size = rect.Size();
    // Leaning the y axis shifts each point to the right in proportion to its height, measured from
    // the placement's origin and not from the rectangle's lower edge.
    const Vec2 yAxis = placement.yAxis + placement.xAxis * paint.lean;
    const Vec2 origin = placement.origin + placement.xAxis * rect.min.x + yAxis * rect.min.y;
    const Vec2 right = placement.xAxis * size.x;
    const Vec2 up = yAxis * size.y;
    const auto corner = [&](Vec2 position, Vec2 place, Vec2 cornerPart) {
        // The band is worked out only if an effect will use it.
        return BatchVertex{position, place, paint.packedColor, paint.effects,
                           paint.effects ? paint.BandAt(position, cornerPart) : 0};
    };
    // Runs round from the lower left corner; `Polygon` and the renderer's quads rely on neighbours
    // following each other.
    const BatchVertex corners[4]{corner(origin, uv.min, part.min),
                                 corner(origin + right, {uv.max.x, uv.min.y}, {part.max.x, part.min.y}),
                                 corner(origin + right + up, uv.max, part.max),
                                 corner(origin + up, {uv.min.x, uv.max.y}, {part.min.x, part.max.y})};
    AddQuad(MakeKey(texture, paint), corners);
}

void SpriteBatcher::State::AddQuad(const BatchKey& key, const BatchVertex (&corners)[4]) {
    if (!masks.empty()) return AddCut(key, corners);
    // The effects are the same at all four corners, so the first one speaks for the quad.
    std::copy_n(corners, 4, renderer.AddQuad(key, corners[0].effects != 0));
}

void SpriteBatcher::State::AddCut(const BatchKey& key, const BatchVertex (&corners)[4]) {
    // The top mask alone is enough, as `PushMask` has already cut it to those below.
    const Rect& mask = masks.back();
    const bool isInside =
        std::all_of(corners, corners + 4, [&](const BatchVertex& c) { return mask.Contains(c.position); });
    // Nothing to cut: the corners go out as they are, without the work of clipping.
    if (isInside) {
        std::copy_n(corners, 4, renderer.AddQuad(key, corners[0].effects != 0));
        return;
    }
    Polygon polygon(corners);
    polygon.CutTo(mask);
    // Fans out from corner 0, two triangles to a quad. Five corners give 0-1-2-3 and 0-3-4-4,
    // where the repeated corner makes the second triangle empty. Fewer than three corners, as when
    // all lies outside the mask, draw nothing.
    for (int i = 1; i + 1 < polygon.Count(); i += 2) {
        BatchVertex* quad = renderer.AddQuad(key, corners[0].effects != 0);
        quad[0] = polygon[0];
        quad[1] = polygon[i];
        quad[2] = polygon[i + 1];
        quad[3] = polygon[std::min(i + 2, polygon.Count() - 1)];
    }
}

void SpriteBatcher::State::AddSpotlight(const Rect& rect, const Affine& placement, const DrawStyle& style) {
    using enum MaterialProperty;
    const PropertyReader read(style);
    const std::uint32_t color =
        PackColor(style.color.WithAlpha(style.color.a * read.Float(Alpha)), BlendMode::Normal);
    const BatchVertex corners[4]{{placement.Point(rect.min), {}, color, 0, 0},
                                 {placement.Point({rect.max.x, rect.min.y}), {}, color, 0, 0},
                                 {placement.Point(rect.max), {}, color, 0, 0},
                                 {placement.Point({rect.min.x, rect.max.y}), {}, color, 0, 0}};
    // Goes directly to the renderer, with the hole and its width and height beside the corners, so
    // the masks and `Paint` play no part.
    renderer.AddSpotlight({read.Vector(Hole1, {}), {read.Float(Width), read.Float(Height)}}, corners);
}

void SpriteBatcher::State::AddRadial(const Sprite& sprite, const Rect& rect, const ImageFill& fill,
                                     const Affine& placement, const Paint& paint) {
    constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
    // A point on the edge of the square -0.5..0.5, `turn` of the way round from the top.
    const auto edgePoint = [&](float turn) {
        // A turn of 0 points up and grows clockwise, with sine as x; `reversed` mirrors x and so
        // runs the other way.
        const Vec2 direction{std::sin(turn * fullTurn) * (fill.reversed ? -1.0f : 1.0f),
                             std::cos(turn * fullTurn)};
        // Stretches the direction until its longer side is 0.5, which puts it on the square's
        // edge: a turn of 0.125 gives the corner (1, 1), and 0.25 gives (1, 0.5).
        return Vec2(0.5f) + direction * (0.5f / std::max(std::abs(direction.x), std::abs(direction.y)));
    };
    const auto vertexAt = [&](Vec2 part) {
        // One `part` serves both position and uv, so the picture is uncovered and not distorted.
        const Vec2 position = placement.Point(Interpolate(rect, part));
        return BatchVertex{position, Interpolate(sprite.uv, part), paint.packedColor, paint.effects,
                           paint.BandAt(position, part)};
    };
    // One piece up to each corner of the picture, so that the edge stays straight.
    constexpr std::array<float, 6> stops{0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
    // An amount of 0.5 gives three pieces: to 0.125, to 0.375, and a last one shortened to 0.5.
    for (std::size_t i = 0; i + 1 < stops.size() && stops[i] < fill.amount; ++i) {
        const BatchVertex end = vertexAt(edgePoint(std::min(stops[i + 1], fill.amount)));
        // Each piece is a triangle from the centre; the end is given twice to fill the quad.
        AddQuad(MakeKey(sprite.texture.get(), paint),
                {vertexAt({0.5f, 0.5f}), vertexAt(edgePoint(stops[i])), end, end});
    }
}

SpriteBatcher::SpriteBatcher() : _state(std::make_unique<State>()) {}

SpriteBatcher::~SpriteBatcher() = default;

void SpriteBatcher::Begin(Vec2 targetSize, Color clearColor) {
    // A mask left open in the last frame must not cut this one.
    _state->masks.clear();
    _state->visible = {{0, 0}, targetSize};
    _state->targetSize = targetSize;
    // Until `SetView` is called, one unit is one pixel of the target.
    _state->pixelsPerUnit = 1;
    _state->renderer.Begin(targetSize, clearColor);
}

void SpriteBatcher::End() {
    _state->renderer.End();
    // Read after the renderer's `End`, so `GetStatistics` tells of the last finished frame while a
    // new one is drawn.
    _state->statistics = {_state->renderer.DrawCalls(), _state->renderer.Vertices()};
}

void SpriteBatcher::SetView(const Rect& visible, const Rect& viewport) {
    _state->visible = visible;
    // A viewport of full height on a target 1920 high that shows 19.2 units gives 100 pixels a
    // unit.
    _state->pixelsPerUnit = viewport.Size().y * _state->targetSize.y / std::max(visible.Size().y, 1e-6f);
    _state->renderer.SetView(visible, viewport);
}

float SpriteBatcher::GetPixelsPerUnit() const {
    return _state->pixelsPerUnit;
}

const Rect& SpriteBatcher::GetVisible() const {
    return _state->visible;
}

void SpriteBatcher::DrawSprite(const Sprite& sprite, const Affine& placement, const DrawStyle& style) {
    // A sprite whose atlas has not arrived has no texture and draws nothing.
    if (!sprite.texture) return;
    const float unitsPerPixel = 1 / sprite.pixelsPerUnit;
    const Vec2 offset = sprite.pivot * sprite.size;
    // Pixels are counted from the pivot, then turned into units. For a 200x100 picture with a
    // centred pivot and 100 pixels a unit, kept pixels that start at (20, 10) begin at (-0.8,
    // -0.4).
    const Rect rect{(sprite.content.min - offset) * unitsPerPixel,
                    (sprite.content.max - offset) * unitsPerPixel};
    _state->AddRect(sprite.texture.get(), rect, sprite.uv, {{0, 0}, {1, 1}}, placement,
                    _state->ToPaint(style));
}

void SpriteBatcher::DrawImage(const Sprite& sprite, const Rect& rect, const Affine& placement,
                              const DrawStyle& style) {
    if (!sprite.texture) return;
    // `rect` is meant for the whole picture; trimmed edges stay empty, so trimming does not shift
    // or enlarge it.
    _state->AddRect(sprite.texture.get(), ContentRect(sprite, rect), sprite.uv, {{0, 0}, {1, 1}}, placement,
                    _state->ToPaint(style));
}

void SpriteBatcher::DrawSliced(const Sprite& sprite, const Rect& rect, float borderScale,
                               const Affine& placement, const DrawStyle& style) {
    if (!sprite.texture) return;
    const SpriteBorder& border = sprite.border;
    const Vec2 lower{border.left, border.bottom};
    const Vec2 upper{border.right, border.top};
    // A frame wider than the rectangle shrinks with it.
    const Vec2 needed = (lower + upper) * borderScale;
    // Each axis by itself: borders of 30 and 30 in a width of 40 shrink to two thirds, 20 each,
    // and leave no middle.
    const Vec2 shrink = glm::min(Vec2(1), rect.Size() / glm::max(needed, Vec2(1e-6f)));
    const Vec2 scale = shrink * borderScale;
    // The four grid lines of each axis; between them lie the three columns and rows.
    const std::array<Vec2, 4> stops{rect.min, rect.min + lower * scale, rect.max - upper * scale, rect.max};
    const Vec2 pictureSize = glm::max(sprite.size, Vec2(1));
    // Little room for the middle shows little of it: squeezed, it would take colours from the frame.
    const Vec2 middle = pictureSize - lower - upper;
    // How many of the picture's pixels fit into the middle at the frame's scale.
    const Vec2 shown = (stops[2] - stops[1]) / glm::max(scale, Vec2(1e-6f));
    // 1 or 0 for each axis: without a border on an axis there is no frame to match, and the
    // picture is squeezed there instead of cut.
    const Vec2 isFramed = glm::greaterThan(lower + upper, Vec2(0));
    // Cut equally on both sides: a middle of 100 pixels with room for 40 loses 30 at each end.
    // With more room than pixels nothing is cut and the middle stretches.
    const Vec2 cut = glm::max(middle - shown, Vec2(0)) * 0.5f * isFramed;
    const std::array<Vec2, 3> starts{Vec2(0), (lower + cut) / pictureSize, Vec2(1) - upper / pictureSize};
    const std::array<Vec2, 3> ends{lower / pictureSize, Vec2(1) - (upper + cut) / pictureSize, Vec2(1)};

    const Paint paint = _state->ToPaint(style);
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            const Rect cell{{stops[column].x, stops[row].y}, {stops[column + 1].x, stops[row + 1].y}};
            // Missing borders and a middle without room leave cells of no size.
            if (cell.Size().x <= 0 || cell.Size().y <= 0) continue;
            const Rect part{{starts[column].x, starts[row].y}, {ends[column].x, ends[row].y}};
            const Rect uv{Interpolate(sprite.uv, part.min), Interpolate(sprite.uv, part.max)};
            _state->AddRect(sprite.texture.get(), cell, uv, part, placement, paint);
        }
    }
}

void SpriteBatcher::DrawFilled(const Sprite& sprite, const Rect& rect, const ImageFill& fill,
                               const Affine& placement, const DrawStyle& style) {
    // Written so that "nan" is refused as well as zero and less.
    if (!sprite.texture || !(fill.amount > 0)) return;
    // The amount is measured along the kept pixels, so transparent edges do not delay the fill.
    const Rect whole = ContentRect(sprite, rect);
    const Paint paint = _state->ToPaint(style);
    const float amount = std::min(fill.amount, 1.0f);
    if (fill.method == FillMethod::Radial) {
        _state->AddRadial(sprite, whole, {fill.method, amount, fill.reversed}, placement, paint);
        return;
    }
    // Any method other than radial and horizontal fills along y.
    const int axis = fill.method == FillMethod::Horizontal ? 0 : 1;
    Rect part{{0, 0}, {1, 1}};
    (fill.reversed ? part.min[axis] : part.max[axis]) = fill.reversed ? 1 - amount : amount;
    // Place and uv are cut by the same `part`, so the picture is uncovered rather than squeezed.
    // Reversed with an amount of 0.25, `part` runs from 0.75 to 1 and shows the far quarter.
    _state->AddRect(sprite.texture.get(), {Interpolate(whole, part.min), Interpolate(whole, part.max)},
                    {Interpolate(sprite.uv, part.min), Interpolate(sprite.uv, part.max)}, part, placement,
                    paint);
}

void SpriteBatcher::DrawRect(const Rect& rect, const Affine& placement, const DrawStyle& style) {
    if (style.material && style.material->shader == Shader::Spotlight) {
        _state->AddSpotlight(rect, placement, style);
        return;
    }
    // No texture: the key holds null, and the colour alone fills the rectangle.
    _state->AddRect(nullptr, rect, {{0, 0}, {1, 1}}, {{0, 0}, {1, 1}}, placement, _state->ToPaint(style));
}

void SpriteBatcher::PushMask(const Rect& rect) {
    auto& masks = _state->masks;
    // Stored already cut to the mask below, so a nested mask can never show more than the one
    // around it.
    masks.push_back(masks.empty() ? rect : rect.Intersection(masks.back()));
}

void SpriteBatcher::PopMask() {
    // Needs a mask that is still open, as taking from an empty vector is undefined; each `PopMask`
    // belongs to one `PushMask`.
    _state->masks.pop_back();
}

void SpriteBatcher::RestoreGraphics() {
    _state->renderer.RestoreGraphics();
}

void SpriteBatcher::LimitUploads(std::size_t bytesAFrame, BackgroundWork& background) {
    _state->renderer.LimitUploads(bytesAFrame, background);
}

void SpriteBatcher::LimitMemory(std::size_t bytes) {
    _state->renderer.LimitMemory(bytes);
}

void SpriteBatcher::FitDetail(Vec2 madeFor) {
    _state->renderer.FitDetail(madeFor);
}

const BatchStatistics& SpriteBatcher::GetStatistics() const {
    return _state->statistics;
}

}  // namespace Engine
