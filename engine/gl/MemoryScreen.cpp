#include "engine/gl/MemoryScreen.h"

namespace engine {

GLuint MemoryScreen::FrameBuffer(int width, int height) {
    if (_width == width && _height == height) return _drawn;
    Free();
    _width = width;
    _height = height;
    glGenFramebuffers(1, &_drawn);
    glGenFramebuffers(1, &_read);
    glGenRenderbuffers(3, _buffers);
    constexpr int KSamples = 4;
    Attach(_drawn, GL_COLOR_ATTACHMENT0, _buffers[0], GL_RGBA8, KSamples, width, height);
    Attach(_drawn, GL_DEPTH_ATTACHMENT, _buffers[1], GL_DEPTH_COMPONENT24, KSamples, width, height);
    Attach(_read, GL_COLOR_ATTACHMENT0, _buffers[2], GL_RGBA8, 0, width, height);
    return _drawn;
}

void MemoryScreen::Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format,
                          int samples, int width, int height) {
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

void MemoryScreen::BindForReading() const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _drawn);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _read);
    glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _read);
}

void MemoryScreen::Show() const {
    BindForReading();
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

void MemoryScreen::Free() {
    glDeleteFramebuffers(1, &_drawn);
    glDeleteFramebuffers(1, &_read);
    glDeleteRenderbuffers(3, _buffers);
}

}  // namespace engine
