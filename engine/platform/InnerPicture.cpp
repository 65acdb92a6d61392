/*
 * Holds the game's picture in a framebuffer of its own, followed by a chain of ever smaller
 * copies. Open builds the chain and directs drawing into the first layer; Show fills the chain,
 * stretches the smallest layer over the window and puts the picture on top. Without layers, Show
 * and Close do nothing.
 */
#include "engine/platform/InnerPicture.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

constexpr float blurredHeight = 16;

void Copy(unsigned from, Vec2 fromSize, unsigned to, const Rect& place) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(0, 0, static_cast<GLint>(fromSize.x), static_cast<GLint>(fromSize.y),
                      static_cast<GLint>(place.min.x), static_cast<GLint>(place.min.y),
                      static_cast<GLint>(place.max.x), static_cast<GLint>(place.max.y), GL_COLOR_BUFFER_BIT,
                      GL_LINEAR);
}

}  // namespace

void InnerPicture::Open(Vec2 size) {
    Close();
    // A picture 720 high gets layers of 720, 360, 180, 90, 45, 22 and 11 rows. One of 16 rows or
    // fewer is its own backdrop.
    while (_layers.empty() || _layers.back().size.y > blurredHeight) {
        Layer layer{size};
        glGenFramebuffers(1, &layer.buffer);
        glGenRenderbuffers(1, &layer.pixels);
        glBindRenderbuffer(GL_RENDERBUFFER, layer.pixels);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, static_cast<GLsizei>(size.x),
                              static_cast<GLsizei>(size.y));
        glBindFramebuffer(GL_FRAMEBUFFER, layer.buffer);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, layer.pixels);
        _layers.push_back(layer);
        // A narrow picture could otherwise reach a width of 0 before its height is small enough.
        size = glm::max(glm::floor(size / 2.0f), Vec2(1));
    }
    glBindFramebuffer(GL_FRAMEBUFFER, _layers.front().buffer);
}

void InnerPicture::Close() {
    if (_layers.empty()) return;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    for (const Layer& layer : _layers) {
        glDeleteFramebuffers(1, &layer.buffer);
        glDeleteRenderbuffers(1, &layer.pixels);
    }
    _layers.clear();
}

void InnerPicture::Show(Vec2 windowSize) const {
    if (_layers.empty()) return;
    for (std::size_t i = 1; i < _layers.size(); ++i) {
        const Layer& larger = _layers[i - 1];
        // Goes from large to small, as each copy is made from the one before. Halving step by step
        // lets the linear filter take in all pixels, which one big jump would skip.
        Copy(larger.buffer, larger.size, _layers[i].buffer, Rect::FromSize({0, 0}, _layers[i].size));
    }
    const Layer& picture = _layers.front();
    // Whole pixels keep the picture sharp: 1280 in a window 1920 wide starts at 320.
    const Vec2 corner = glm::floor((windowSize - picture.size) / 2.0f);
    Copy(_layers.back().buffer, _layers.back().size, 0, Rect::FromSize({0, 0}, windowSize));
    Copy(picture.buffer, picture.size, 0, Rect::FromSize(corner, picture.size));
    // The next frame has to be drawn into the picture again, not into the window.
    glBindFramebuffer(GL_FRAMEBUFFER, picture.buffer);
}

}  // namespace Engine
