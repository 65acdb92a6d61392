/*
 * Decodes WebP and PNG data into RGBA pixels and encodes them again, with libwebp and libpng. The
 * format is found by trying WebP first and PNG after it, not from the name. DecodePicture reads
 * the size from the head, checks it against the limit and only then allocates the pixels. It
 * answers damaged input with nullopt and a log line, while the encoders throw.
 */
#include "engine/render/Image.h"

#include <png.h>
#include <webp/decode.h>
#include <webp/encode.h>

#include <memory>
#include <stdexcept>

#include "engine/base/Log.h"

namespace Engine {

namespace {

// Twice what pages of atlases have; a damaged header must not eat all memory.
constexpr float longestSide = 4096;

// Frees what libpng holds on each way out, early returns and throws included. Copying is off, as
// two owners would free the same state twice. libpng refuses a structure without the version.
struct PngImage {
    png_image png{};
    PngImage() { png.version = PNG_IMAGE_VERSION; }
    PngImage(const PngImage&) = delete;
    PngImage& operator=(const PngImage&) = delete;
    ~PngImage() { png_image_free(&png); }
};

const std::uint8_t* Bytes(std::span<const std::byte> data) {
    return reinterpret_cast<const std::uint8_t*>(data.data());
}

// The pixels have to be sized beforehand; WebPDecodeRGBAInto fails rather than write past the size
// it is given.
bool ReadWebp(std::span<const std::byte> data, Image& image) {
    return WebPDecodeRGBAInto(Bytes(data), data.size(), image.pixels.data(), image.pixels.size(),
                              image.width * 4) != nullptr;
}

bool ReadPng(std::span<const std::byte> data, Image& image) {
    PngImage reader;
    if (!png_image_begin_read_from_memory(&reader.png, data.data(), data.size())) return false;
    // Set after the head is read, as that fills in the file's own format; libpng then converts to
    // 4 bytes a pixel.
    reader.png.format = PNG_FORMAT_RGBA;
    return png_image_finish_read(&reader.png, nullptr, image.pixels.data(), 0, nullptr) != 0;
}

}  // namespace

std::optional<Vec2> FindPictureSize(std::span<const std::byte> data) {
    int width = 0, height = 0;
    if (WebPGetInfo(Bytes(data), data.size(), &width, &height)) return Vec2(width, height);
    PngImage reader;
    if (!png_image_begin_read_from_memory(&reader.png, data.data(), data.size())) return std::nullopt;
    return Vec2(reader.png.width, reader.png.height);
}

std::optional<Image> DecodePicture(std::span<const std::byte> data, std::string_view name) {
    const auto size = FindPictureSize(data);
    // With both sides at 4096, which still passes, the pixels take 64 MiB.
    if (size && (size->x > longestSide || size->y > longestSide)) {
        Log::Error("Picture {} is too large: {} x {}", name, size->x, size->y);
        return std::nullopt;
    }
    if (size) {
        Image image(static_cast<int>(size->x), static_cast<int>(size->y));
        if (ReadWebp(data, image) || ReadPng(data, image)) return image;
    }
    Log::Error("Damaged picture {}", name);
    return std::nullopt;
}

std::vector<std::byte> EncodePng(const Image& image) {
    PngImage writer;
    png_image& png = writer.png;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = PNG_FORMAT_RGBA;
    // As large as the picture, but only what is written takes memory.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    const auto data = std::make_unique_for_overwrite<std::byte[]>(size);
    if (!png_image_write_to_memory(&png, data.get(), &size, 0, image.pixels.data(), 0, nullptr)) {
        throw std::runtime_error(png.message);
    }
    return {data.get(), data.get() + size};
}

std::vector<std::byte> EncodeWebp(const Image& image) {
    std::uint8_t* bytes = nullptr;
    const std::size_t size =
        WebPEncodeLosslessRGBA(image.pixels.data(), image.width, image.height, image.width * 4, &bytes);
    // libwebp allocated the buffer, so WebPFree has to release it, also when the throw or the copy
    // below leaves early.
    const std::unique_ptr<std::uint8_t, void (*)(void*)> data(bytes, &WebPFree);
    if (size == 0) throw std::runtime_error("Cannot write a WebP picture.");
    const auto* first = reinterpret_cast<const std::byte*>(bytes);
    return {first, first + size};
}

}  // namespace Engine
