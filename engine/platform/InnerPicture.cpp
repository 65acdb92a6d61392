#include "engine/platform/InnerPicture.h"

#include <GLES3/gl3.h>

namespace Engine {

void InnerPicture::Open(Vec2 size) {
    Close();
    _size = size;
    glGenFramebuffers(1, &_buffer);
    glGenRenderbuffers(1, &_pixels);
    glBindRenderbuffer(GL_RENDERBUFFER, _pixels);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, static_cast<GLsizei>(size.x),
                          static_cast<GLsizei>(size.y));
    glBindFramebuffer(GL_FRAMEBUFFER, _buffer);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _pixels);
}

void InnerPicture::Close() {
    if (_buffer == 0) return;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &_buffer);
    glDeleteRenderbuffers(1, &_pixels);
    ForgetGraphics();
}

void InnerPicture::Show(Vec2 corner) const {
    if (_buffer == 0) return;
    const auto width = static_cast<GLint>(_size.x), height = static_cast<GLint>(_size.y);
    const auto left = static_cast<GLint>(corner.x), bottom = static_cast<GLint>(corner.y);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBlitFramebuffer(0, 0, width, height, left, bottom, left + width, bottom + height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _buffer);
}

}  // namespace Engine
