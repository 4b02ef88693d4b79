#include "engine/gl/SmoothBands.h"

#include <algorithm>

namespace engine {
namespace {

// Rows of one frame buffer to rows of another.
void Copy(GLuint from, int fromRow, GLuint to, int toRow, int width, int rows) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(0, fromRow, width, fromRow + rows, 0, toRow, width, toRow + rows,
                      GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace

SmoothBands::~SmoothBands() {
    Free();
    for (GLsync fence : _fences) glDeleteSync(fence);
}

void SmoothBands::BeginFrame(int width, int height) {
    KeepPass();
    if (_width == width && _height == height) return;
    Free();
    _width = width;
    _height = height;
    _bandHeight = (height + KCount - 1) / KCount;
    for (GLuint* frameBuffer : {&_smooth, &_joined}) glGenFramebuffers(1, frameBuffer);
    glGenRenderbuffers(3, _buffers);
    constexpr int KSamples = 4;
    Attach(_smooth, GL_COLOR_ATTACHMENT0, _buffers[0], GL_RGBA8, KSamples);
    Attach(_smooth, GL_DEPTH_ATTACHMENT, _buffers[1], GL_DEPTH_COMPONENT16, KSamples);
    Attach(_joined, GL_COLOR_ATTACHMENT0, _buffers[2], GL_RGBA8, 0);
}

void SmoothBands::Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format,
                         int samples) const {
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, _width, _bandHeight);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

Band SmoothBands::Begin(int band) {
    KeepPass();
    glBindFramebuffer(GL_FRAMEBUFFER, _smooth);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    return {band * _bandHeight, _bandHeight};
}

// Samples can only be joined in their own place, so the band moves in a second step.
void SmoothBands::End(int band) {
    const int bottom = band * _bandHeight, rows = std::min(_bandHeight, _height - bottom);
    if (rows <= 0) return;
    KeepPass();
    Copy(_smooth, 0, _joined, 0, _width, rows);
    KeepPass();
    Copy(_joined, 0, 0, bottom, _width, rows);
    KeepPass();
}

// The software driver frees its record of a pass that is drawn, while the thread that was last may
// still write there. As long as a fence stands behind the pass, the record stays.
void SmoothBands::KeepPass() {
    if (_isOnCard) return;
    GLsync& oldest = _fences[_nextFence++ % std::size(_fences)];
    glDeleteSync(oldest);
    oldest = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
}

void SmoothBands::Free() {
    for (GLuint* frameBuffer : {&_smooth, &_joined}) glDeleteFramebuffers(1, frameBuffer);
    glDeleteRenderbuffers(3, _buffers);
}

}  // namespace engine
