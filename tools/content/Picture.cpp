/*
 * Draws an SVG text with librsvg and cairo into RGBA pixels that are not premultiplied, cuts off
 * the clear edges, and turns the result into bytes and back. FromSvg leaves the image as large as
 * the whole drawing; Trim relies on that size, shrinks the image and notes where the rest sat.
 * Objects of the C libraries are held by Owned, so they are freed when Fail throws as well.
 */
#include "tools/content/Picture.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>

#include "engine/base/ContentError.h"

namespace Content {

namespace {

constexpr int longestSide = 8192;

template <class T, void (*destroy)(T*)>
struct Destroy {
    void operator()(T* object) const { destroy(object); }
};
template <class T, void (*destroy)(T*)>
using Owned = std::unique_ptr<T, Destroy<T, destroy>>;

void Unref(RsvgHandle* handle) {
    g_object_unref(handle);
}

[[noreturn]] void Fail(const std::string& file, std::string_view problem) {
    throw Engine::ContentError(fmt::format("{}: {}", file, problem));
}

// Takes over `error`. Its message is copied into the exception before unwinding frees it.
void Check(const std::string& file, GError* error) {
    if (!error) return;
    const Owned<GError, &g_error_free> owned(error);
    Fail(file, error->message);
}

// From the premultiplied blue, green, red, alpha of the rasteriser.
void CopyRow(const unsigned char* from, std::uint8_t* to, int width) {
    for (int x = 0; x < width; ++x, from += 4, to += 4) {
        const int alpha = from[3];
        for (int part = 0; part < 3; ++part) {
            // Undoes the premultiplication with rounding: alpha 128 and a stored 64 give (64 * 255
            // + 64) / 128 = 128. Alpha 0 would divide by zero and has no colour to bring back.
            const int value = alpha ? (from[2 - part] * 255 + alpha / 2) / alpha : 0;
            to[part] = static_cast<std::uint8_t>(std::min(value, 255));
        }
        to[3] = from[3];
    }
}

}  // namespace

Picture Picture::FromSvg(const std::string& svg, const std::string& file, float scale) {
    GError* error = nullptr;
    const Owned<RsvgHandle, &Unref> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error));
    Check(file, error);
    double width = 0;
    double height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &width, &height)) {
        Fail(file, "needs a width and a height in pixels");
    }
    Picture picture;
    picture.width = static_cast<int>(std::lround(width * scale));
    picture.height = static_cast<int>(std::lround(height * scale));
    // Checked after rounding and before the surface is made: a width of 0.4 pixels has become 0
    // and fails.
    if (std::min(picture.width, picture.height) < 1 ||
        std::max(picture.width, picture.height) > longestSide) {
        Fail(file, fmt::format("cannot be drawn {} x {} pixels large", picture.width, picture.height));
    }

    const Owned<cairo_surface_t, &cairo_surface_destroy> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.width, picture.height));
    const Owned<cairo_t, &cairo_destroy> cairo(cairo_create(surface.get()));
    const RsvgRectangle area{0, 0, static_cast<double>(picture.width), static_cast<double>(picture.height)};
    rsvg_handle_render_document(handle.get(), cairo.get(), &area, &error);
    Check(file, error);
    // Cairo may hold back drawing until the flush, so the pixels are read after it.
    cairo_surface_flush(surface.get());

    picture.image = Engine::Image(picture.width, picture.height);
    const unsigned char* pixels = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < picture.height; ++y) {
        // Cairo may pad its rows, so they lie `stride` bytes apart, which can be more than width *
        // 4.
        CopyRow(pixels + std::ptrdiff_t{y} * stride, picture.image.Pixel(0, y), picture.width);
    }
    return picture;
}

void Picture::Trim() {
    int right = 0, bottom = 0;
    left = width, top = height;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (image.Pixel(x, y)[3] == 0) continue;
            // `right` and `bottom` lie one past the last visible pixel: visible columns 3 to 6
            // give left 3, right 7 and a trimmed width of 4. `width` and `height` keep the size of
            // the whole drawing.
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    }
    // An empty drawing keeps one clear pixel.
    if (right == 0) left = top = 0, right = bottom = 1;
    Engine::Image trimmed(right - left, bottom - top);
    for (int y = 0; y < trimmed.height; ++y) {
        std::copy_n(image.Pixel(left, top + y), trimmed.width * 4, trimmed.Pixel(0, y));
    }
    image = std::move(trimmed);
}

std::string Picture::Pack() const {
    // Stored as the machine's own ints, in the order in which Unpack takes them out again.
    const int head[]{width, height, left, top, image.width, image.height};
    std::string bytes(sizeof(head) + image.pixels.size(), '\0');
    std::memcpy(bytes.data(), head, sizeof(head));
    std::memcpy(bytes.data() + sizeof(head), image.pixels.data(), image.pixels.size());
    return bytes;
}

Picture Picture::Unpack(const std::string& bytes) {
    int head[6]{};
    // Short input leaves the missing numbers 0 and is not read past its end.
    std::memcpy(head, bytes.data(), std::min(sizeof(head), bytes.size()));
    Picture picture{Engine::Image(head[4], head[5]), head[0], head[1], head[2], head[3]};
    if (bytes.size() != sizeof(head) + picture.image.pixels.size())
        Fail("the cache", "is damaged, remove it");
    std::memcpy(picture.image.pixels.data(), bytes.data() + sizeof(head), picture.image.pixels.size());
    return picture;
}

}  // namespace Content
