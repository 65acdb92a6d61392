/*
 * Keeps a copy of the rearmost quads that do not change between frames, so that they can be copied
 * back instead of drawn. `Compare` comes first in a frame: it measures the unchanged part and
 * returns what the copy holds and what deserves a new one. The caller then shows the copy, draws
 * what is missing and calls `Keep` once those quads are in the target. `_kept` and `_size` carry
 * the state between these calls.
 */
#include "engine/render/Backdrop.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstring>

#include "engine/render/BatchRenderer.h"

namespace Engine {

namespace {

// Long enough for whatever moves to have moved.
constexpr int framesToWatch = 30;
// Landscapes lie at the back; comparing more than this would cost more than it saves.
constexpr int mostQuads = 2048;
// Copying the screen has to be cheaper than drawing what is on it.
constexpr float leastScreens = 1.5f;

// The view maps to a range 2 wide, hence the half: a scale of 0.2 on 1000 pixels makes 100 pixels
// a unit. Corners 1 and 3 are the neighbours of corner 0. Because of the cap, one huge quad alone
// cannot reach `leastScreens`.
float AreaOf(const BatchVertex* corners, Vec4 view, Vec2 screenSize) {
    const Vec2 scale = Vec2(view) * 0.5f * screenSize;
    const Vec2 a = (corners[1].position - corners[0].position) * scale;
    const Vec2 b = (corners[3].position - corners[0].position) * scale;
    return std::min(std::abs(a.x * b.y - a.y * b.x), screenSize.x * screenSize.y);
}

}  // namespace

Backdrop::Plan Backdrop::Compare(const BatchVertex* vertices, int quads,
                                 const std::vector<Stretch>& stretches, Vec2 screenSize) {
    quads = std::min(quads, mostQuads);
    if (screenSize != _size) Forget();
    _size = screenSize;
    const int same = CountSame(vertices, quads, stretches);
    _lastVertices.assign(vertices, vertices + quads * 4);
    _lastStretches = stretches;

    // A change among the kept quads spoils the whole copy, but its buffer stays for the next
    // `Keep`.
    if (same < _kept) _kept = 0;
    _steady = _frames == 0 ? same : std::min(_steady, same);
    if (++_frames < framesToWatch) return {_kept, 0};
    _frames = 0;
    if (_steady <= _kept) return {_kept, 0};
    float area = 0;
    std::size_t stretch = 0;
    for (int quad = 0; quad < _steady; ++quad) {
        while (stretch + 1 < stretches.size() && stretches[stretch + 1].firstQuad <= quad) ++stretch;
        area += AreaOf(vertices + quad * 4, stretches[stretch].view, screenSize);
    }
    const bool isWorthIt = area >= leastScreens * screenSize.x * screenSize.y;
    // With 25 kept and 40 steady, the old copy still serves this frame before one of 40 replaces
    // it.
    return {_kept, isWorthIt ? _steady : 0};
}

int Backdrop::CountSame(const BatchVertex* vertices, int quads, const std::vector<Stretch>& stretches) const {
    int same = std::min(quads, static_cast<int>(_lastVertices.size() / 4));
    // If the second stretch began at quad 10 and now begins at 12, the smaller number counts.
    const auto [now, before] =
        std::mismatch(stretches.begin(), stretches.end(), _lastStretches.begin(), _lastStretches.end());
    if (now != stretches.end()) same = std::min(same, now->firstQuad);
    if (before != _lastStretches.end()) same = std::min(same, before->firstQuad);
    for (int quad = 0; quad < same; ++quad) {
        if (std::memcmp(vertices + quad * 4, &_lastVertices[static_cast<std::size_t>(quad) * 4],
                        4 * sizeof(BatchVertex)) != 0)
            return quad;
    }
    return same;
}

void Backdrop::Keep(int quads) {
    GLint target = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
    // `Forget` frees the buffer when the size changes, so an existing one still fits.
    if (_buffer == 0) {
        glGenFramebuffers(1, &_buffer);
        glGenRenderbuffers(1, &_pixels);
        glBindRenderbuffer(GL_RENDERBUFFER, _pixels);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, static_cast<GLsizei>(_size.x),
                              static_cast<GLsizei>(_size.y));
        glBindFramebuffer(GL_FRAMEBUFFER, _buffer);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _pixels);
        glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(target));
    }
    Copy(static_cast<unsigned>(target), _buffer);
    _kept = quads;
}

void Backdrop::Show() const {
    GLint target = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
    Copy(_buffer, static_cast<unsigned>(target));
}

void Backdrop::Copy(unsigned from, unsigned to) const {
    GLint target = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
    const auto width = static_cast<GLint>(_size.x), height = static_cast<GLint>(_size.y);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    // This binds the draw target for reading too, whatever was bound there before.
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(target));
}

void Backdrop::Forget() {
    FreeGraphics();
    _kept = _frames = 0;
}

void Backdrop::ForgetGraphics() {
    // The names died with their context; deleting them now could hit new objects with the same
    // numbers.
    _buffer = _pixels = 0;
    _kept = _frames = 0;
}

void Backdrop::FreeGraphics() {
    glDeleteFramebuffers(1, &_buffer);
    glDeleteRenderbuffers(1, &_pixels);
    _buffer = _pixels = 0;
}

}  // namespace Engine
