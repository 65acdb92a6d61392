#pragma once

#include <string>

#include "engine/render/Image.h"

namespace Content {

// A drawing as pixels, without its empty edges.
struct Picture {
    Engine::Image image;
    // The whole drawing and the place of `image` in it, in pixels of `image`, from the top left.
    int width = 0;
    int height = 0;
    int left = 0;
    int top = 0;

    // `scale` is pixels per unit of the drawing. Throws ContentError that begins with `file`.
    static Picture FromSvg(const std::string& svg, const std::string& file, float scale);
    void Trim();

    // As bytes for the cache.
    std::string Pack() const;
    static Picture Unpack(const std::string& bytes);
};

}  // namespace Content
