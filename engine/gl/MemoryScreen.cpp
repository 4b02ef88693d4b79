#include "engine/gl/MemoryScreen.h"

namespace engine {

void MemoryScreen::SetSize(int width, int height) {
    if (_width == width && _height == height) return;
    Free();
    _width = width;
    _height = height;
    _isSmoothNewer = false;
    glGenFramebuffers(1, &_smooth);
    glGenFramebuffers(1, &_plain);
    glGenRenderbuffers(3, _buffers);
    constexpr int KSamples = 4;
    Attach(_smooth, GL_COLOR_ATTACHMENT0, _buffers[0], GL_RGBA8, KSamples);
    Attach(_smooth, GL_DEPTH_ATTACHMENT, _buffers[1], GL_DEPTH_COMPONENT24, KSamples);
    Attach(_plain, GL_COLOR_ATTACHMENT0, _buffers[2], GL_RGBA8, 0);
}

void MemoryScreen::Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format,
                          int samples) const {
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, _width, _height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

GLuint MemoryScreen::Smooth() {
    if (!_isSmoothNewer) {
        glBindFramebuffer(GL_FRAMEBUFFER, _smooth);
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    _isSmoothNewer = true;
    return _smooth;
}

GLuint MemoryScreen::Plain() {
    if (_isSmoothNewer) Copy(_smooth, _plain);
    _isSmoothNewer = false;
    return _plain;
}

void MemoryScreen::Show() {
    Copy(Plain(), 0);
}

void MemoryScreen::Copy(GLuint from, GLuint to) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

void MemoryScreen::Free() {
    glDeleteFramebuffers(1, &_smooth);
    glDeleteFramebuffers(1, &_plain);
    glDeleteRenderbuffers(3, _buffers);
}

}  // namespace engine
