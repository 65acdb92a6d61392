/*
 * Holds a picture's pixels, or a function that yields them, together with what the graphics copy
 * lacks. SetImage and SetSource displace each other's content and mark the whole as stale, so that
 * the next bind uploads it anew. UpdateRegion writes into the kept pixels and notes just the rows
 * it touched.
 */
#include "engine/render/Texture.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/render/TextureStore.h"

namespace Engine {

Texture::Texture(std::string name, TextureFilter filter) : _name(std::move(name)), _filter(filter) {}

Texture::Texture(std::string name, Image image, TextureFilter filter) : Texture(std::move(name), filter) {
    SetImage(std::move(image));
}

Texture::~Texture() = default;

void Texture::SetImage(Image image) {
    _image = std::move(image);
    _source = nullptr;
    _isStale = true;
    _arrival = nullptr;
}

void Texture::SetSource(Source source) {
    _image = {};
    _source = std::move(source);
    _isStale = true;
    _arrival = nullptr;
}

void Texture::UpdateRegion(int x, int y, const Image& image) {
    for (int row = 0; row < image.height; ++row) {
        std::copy_n(image.Pixel(0, row), image.width * 4, _image.Pixel(x, y + row));
    }
    // Equal ends mean no pending rows. Rows 10 to 14 and then 30 to 32 become 10 to 32, the
    // untouched ones between included.
    const bool isClean = _changedFrom == _changedTo;
    _changedFrom = isClean ? y : std::min(_changedFrom, y);
    _changedTo = isClean ? y + image.height : std::max(_changedTo, y + image.height);
}

Image Texture::PlaceholderImage() {
    constexpr int side = 8;
    Image image(side, side);
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            const bool isLight = (x / 2 + y / 2) % 2 == 0;
            const std::uint8_t color[4]{static_cast<std::uint8_t>(isLight ? 255 : 40), 0,
                                        static_cast<std::uint8_t>(isLight ? 255 : 40), 255};
            std::copy_n(color, 4, image.Pixel(x, y));
        }
    }
    return image;
}

}  // namespace Engine
