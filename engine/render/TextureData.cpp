/*
 * Prepares pixels for the graphics memory. From weighs the colours by alpha first, then has HalfOf
 * build each smaller level from the one before. In this order a transparent pixel adds no colour
 * to the averages.
 */
#include "engine/render/TextureData.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

Image HalfOf(const Image& image) {
    Image half(std::max(1, image.width / 2), std::max(1, image.height / 2));
    // A picture one pixel wide has no right neighbour, so its pixel counts twice; the row limits
    // below do likewise for height. An odd last column is left out: width 5 gives 2.
    const int right = image.width > 1 ? 4 : 0;
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t* upper = image.Pixel(0, std::min(2 * y, image.height - 1));
        const std::uint8_t* lower = image.Pixel(0, std::min(2 * y + 1, image.height - 1));
        std::uint8_t* to = half.Pixel(0, y);
        for (int x = 0; x < half.width; ++x, upper += 8, lower += 8, to += 4) {
            for (int part = 0; part < 4; ++part) {
                const int sum = upper[part] + upper[part + right] + lower[part] + lower[part + right];
                to[part] = static_cast<std::uint8_t>((sum + 2) / 4);
            }
        }
    }
    return half;
}

}  // namespace

void Premultiply(Image& image) {
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
        const unsigned alpha = image.pixels[i + 3];
        for (std::size_t part = i; part < i + 3; ++part) {
            // Rounds to the nearest: 3 at alpha 128 gives 511 / 255, so 2.
            image.pixels[part] = static_cast<std::uint8_t>((image.pixels[part] * alpha + 127) / 255);
        }
    }
}

TextureData TextureData::From(Image image, TextureFilter filter) {
    TextureData data;
    Premultiply(image);
    data.levels.push_back(std::move(image));
    while (filter == TextureFilter::Smooth &&
           (data.levels.back().width > 1 || data.levels.back().height > 1)) {
        data.levels.push_back(HalfOf(data.levels.back()));
    }
    return data;
}

}  // namespace Engine
