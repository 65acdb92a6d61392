#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/render/Image.h"
#include "engine/render/RectanglePacker.h"

namespace Publishing {

struct PackedSpriteDescription {
    Engine::Image Texture;
    std::string Name;
};

struct PackedSprite {
    int PageIndex = 0;
    // Among the sprites that were handed over.
    int SpriteIndex = 0;
    Engine::PackedRectangle SourceRect;
    std::string Name;
};

struct PackResult {
    std::vector<Engine::Image> Pages;
    std::vector<PackedSprite> Sprites;
};

// Puts pictures side by side on square pages.
class CustomTexturePacker final {
public:
    struct Page {
        // By index; in the order of the sprites, without those that found no place.
        std::vector<std::pair<int, Engine::PackedRectangle>> sprites;
        // 0..1 of the page that is used.
        double occupancy = 0;
    };

    // Each page gets the size, `maxSize` or a half, a quarter and so on of it, that it fills best. Throws
    // std::invalid_argument for a sprite that is empty or larger than that.
    static PackResult PackAtlas(const std::vector<PackedSpriteDescription>& sprites, int maxSize,
                                int padding);
    // The padding is left out where a sprite is as long as the page.
    static Page PackPage(const std::vector<const PackedSpriteDescription*>& sprites, int size, int padding);
};

}  // namespace Publishing
