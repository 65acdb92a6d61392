/*
 * Spreads sprites over square pages, largest area first. PackAtlas makes one page after another:
 * FindBestPage tries PackPage at falling sizes and keeps the fullest, then the sprites on it are
 * copied into the page's image and leave the list. What did not fit waits for a later page. Check
 * has to run first, since the loops rely on sprites that are neither empty nor larger than a page.
 */
#include "tools/publish/CustomTexturePacker.h"

#include <algorithm>
#include <cstdint>
#include <stdexcept>

namespace Publishing {
namespace {

std::int64_t AreaOf(const Engine::Image& image) {
    return std::int64_t{image.width} * image.height;
}

int LongestSideOf(const Engine::Image& image) {
    return std::max(image.width, image.height);
}

void Copy(const Engine::Image& image, const Engine::PackedRectangle& place, Engine::Image& page) {
    for (int y = 0; y < image.height; ++y) {
        std::copy_n(image.Pixel(0, y), static_cast<std::size_t>(image.width) * 4,
                    page.Pixel(place.x, place.y + y));
    }
}

struct Candidate {
    CustomTexturePacker::Page page;
    int size = 0;
};

Candidate FindBestPage(const std::vector<const PackedSpriteDescription*>& sprites, int maxSize, int padding) {
    Candidate best;
    // With a maximum of 1024 and a first sprite 300 long, this tries 1024 and 512 and stops at
    // 256. The first sprite has the largest area but perhaps not the longest side, so a longer,
    // thinner one may have to wait.
    for (int size = maxSize; size >= LongestSideOf(sprites.front()->Texture); size /= 2) {
        auto page = CustomTexturePacker::PackPage(sprites, size, padding);
        // On a tie the earlier, larger page stays.
        if (best.size == 0 || page.occupancy > best.page.occupancy) best = {std::move(page), size};
    }
    return best;
}

void Check(const std::vector<PackedSpriteDescription>& sprites, int maxSize) {
    for (const auto& sprite : sprites) {
        if (LongestSideOf(sprite.Texture) > maxSize) {
            throw std::invalid_argument("Trying to pack big sprite into small atlas.");
        }
        // A 0 x 0 sprite at the front would keep the loop in FindBestPage running at size 0.
        if (AreaOf(sprite.Texture) == 0) {
            throw std::invalid_argument("The sprite " + sprite.Name + " is empty.");
        }
    }
}

}  // namespace

CustomTexturePacker::Page CustomTexturePacker::PackPage(
    const std::vector<const PackedSpriteDescription*>& sprites, int size, int padding) {
    Engine::RectanglePacker packer(size, size);
    Page page;
    std::int64_t used = 0;
    for (std::size_t i = 0; i < sprites.size(); ++i) {
        const auto& image = sprites[i]->Texture;
        // Padding is dropped on an axis where it would reach the full page: at size 256 with
        // padding 2, a width of 251 keeps it and 252 does not. This lets a sprite as large as the
        // page still be placed.
        const int paddingX = image.width + 2 * padding < size ? padding : 0;
        const int paddingY = image.height + 2 * padding < size ? padding : 0;
        const auto place = packer.Insert(image.width + 2 * paddingX, image.height + 2 * paddingY);
        if (!place) continue;
        used += std::int64_t{place->width} * place->height;
        const Engine::PackedRectangle inner{place->x + paddingX, place->y + paddingY, image.width,
                                            image.height};
        page.sprites.emplace_back(static_cast<int>(i), inner);
    }
    page.occupancy = static_cast<double>(used) / (static_cast<double>(size) * size);
    return page;
}

PackResult CustomTexturePacker::PackAtlas(const std::vector<PackedSpriteDescription>& sprites, int maxSize,
                                          int padding) {
    Check(sprites, maxSize);
    std::vector<const PackedSpriteDescription*> remaining;
    for (const auto& sprite : sprites) remaining.push_back(&sprite);
    std::stable_sort(remaining.begin(), remaining.end(),
                     [](auto* a, auto* b) { return AreaOf(a->Texture) > AreaOf(b->Texture); });

    PackResult result;
    while (!remaining.empty()) {
        const auto best = FindBestPage(remaining, maxSize, padding);
        Engine::Image page(best.size, best.size);
        // Backwards, since PackPage lists rising indexes into `remaining` and an erase shifts
        // those behind it.
        for (auto packed = best.page.sprites.rbegin(); packed != best.page.sprites.rend(); ++packed) {
            const auto& [index, place] = *packed;
            const auto* sprite = remaining[static_cast<std::size_t>(index)];
            Copy(sprite->Texture, place, page);
            // The page is added after this loop, so the present size of Pages is its index. The
            // pointer difference is the index in the input, because `remaining` points into
            // `sprites`.
            result.Sprites.push_back({static_cast<int>(result.Pages.size()),
                                      static_cast<int>(sprite - sprites.data()), place, sprite->Name});
            remaining.erase(remaining.begin() + index);
        }
        result.Pages.push_back(std::move(page));
    }
    return result;
}

}  // namespace Publishing
