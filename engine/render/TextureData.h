#pragma once

#include <vector>

#include "engine/render/Image.h"

namespace Engine {

enum class TextureFilter {
    // Smooth at every size; for pictures that are drawn smaller than they are.
    Smooth,
    // Smooth, without smaller copies; for pictures drawn at their own size or larger.
    Linear,
    // Hard pixels.
    Nearest,
};

// A picture as the graphics memory takes it. Making one is work for another thread.
struct TextureData {
    // Colours weighed by their alpha, since only so neighbouring pixels mix rightly. The picture itself comes
    // first; for `Smooth`, each next one is half as large, down to a single pixel.
    std::vector<Image> levels;

    static TextureData From(Image image, TextureFilter filter);
};

// Weighs the colours by their alpha.
void Premultiply(Image& image);

}  // namespace Engine
