#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace Engine {

// A picture in memory: 4 bytes a pixel (red, green, blue, straight alpha), the top row first.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    Image() = default;
    Image(int w, int h) : width(w), height(h), pixels(static_cast<std::size_t>(w) * h * 4) {}
    bool IsEmpty() const { return pixels.empty(); }
    const std::uint8_t* Pixel(int x, int y) const {
        return &pixels[(static_cast<std::size_t>(y) * width + x) * 4];
    }
    std::uint8_t* Pixel(int x, int y) { return &pixels[(static_cast<std::size_t>(y) * width + x) * 4]; }
};

// Of a PNG or WebP picture, from its head alone; none when that is damaged.
std::optional<Vec2> FindPictureSize(std::span<const std::byte> data);
// None when the data is damaged; the log line then names `name`.
std::optional<Image> DecodePicture(std::span<const std::byte> data, std::string_view name);
// For whoever looks at pictures outside of the game.
std::vector<std::byte> EncodePng(const Image& image);
// Smaller than PNG and unpacked faster, but takes longer to make. Keeps all but the colours of what is fully
// transparent.
std::vector<std::byte> EncodeWebp(const Image& image);

}  // namespace Engine
