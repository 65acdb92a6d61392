#include "engine/render/Image.h"

#include <png.h>

#include <memory>
#include <stdexcept>

#include "engine/base/Log.h"

namespace Engine {

namespace {

// Twice what pages of atlases have; a damaged header must not eat all memory.
constexpr png_uint_32 longestSide = 4096;

struct PngImage {
    png_image png{};
    PngImage() { png.version = PNG_IMAGE_VERSION; }
    PngImage(const PngImage&) = delete;
    PngImage& operator=(const PngImage&) = delete;
    ~PngImage() { png_image_free(&png); }
};

}  // namespace

std::optional<Vec2> FindPngSize(std::span<const std::byte> data) {
    PngImage reader;
    if (!png_image_begin_read_from_memory(&reader.png, data.data(), data.size())) return std::nullopt;
    return Vec2(reader.png.width, reader.png.height);
}

std::optional<Image> DecodePng(std::span<const std::byte> data, std::string_view name) {
    PngImage reader;
    png_image& png = reader.png;
    if (!png_image_begin_read_from_memory(&png, data.data(), data.size())) {
        Log::Error("Damaged picture {}: {}", name, png.message);
        return std::nullopt;
    }
    if (png.width > longestSide || png.height > longestSide) {
        Log::Error("Picture {} is too large: {} x {}", name, png.width, png.height);
        return std::nullopt;
    }
    png.format = PNG_FORMAT_RGBA;
    Image image(static_cast<int>(png.width), static_cast<int>(png.height));
    if (!png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) {
        Log::Error("Damaged picture {}: {}", name, png.message);
        return std::nullopt;
    }
    return image;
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

}  // namespace Engine
