/*
 * Draws a screen in horizontal bands through one small multisampled buffer and gathers the
 * finished rows in a picture of full size. SetSize comes first; then each band goes through
 * BeginBand, the drawing and EndBand, and Show copies the whole to the window. The buffers are
 * made anew when the size changes.
 */
#include "engine/gl/MemoryScreen.h"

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

void MemoryScreen::SetSize(int width, int height) {
    if (_width == width && _height == height) return;
    Free();
    _width = width;
    _height = height;
    // Rounded up so that the bands cover every row: 1080 rows give 68 each, 1088 in all.
    _bandHeight = (height + KBands - 1) / KBands;
    for (GLuint* frameBuffer : {&_smooth, &_band, &_picture}) glGenFramebuffers(1, frameBuffer);
    glGenRenderbuffers(4, _buffers);
    constexpr int KSamples = 4;
    Attach(_smooth, GL_COLOR_ATTACHMENT0, _buffers[0], GL_RGBA8, _bandHeight, KSamples);
    Attach(_smooth, GL_DEPTH_ATTACHMENT, _buffers[1], GL_DEPTH_COMPONENT24, _bandHeight, KSamples);
    // Without samples, since joining samples needs a plain buffer to write to.
    Attach(_band, GL_COLOR_ATTACHMENT0, _buffers[2], GL_RGBA8, _bandHeight, 0);
    Attach(_picture, GL_COLOR_ATTACHMENT0, _buffers[3], GL_RGBA8, _height, 0);
}

void MemoryScreen::Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format,
                          int height, int samples) const {
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, _width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

Band MemoryScreen::BeginBand(int band) {
    glBindFramebuffer(GL_FRAMEBUFFER, _smooth);
    glClearColor(0, 0, 0, 1);
    // Clearing obeys the scissor test, so that has to be off by now. Depth isn't touched;
    // Renderer::DrawFacets clears it before use.
    glClear(GL_COLOR_BUFFER_BIT);
    return {band * _bandHeight, _bandHeight};
}

// Samples can only be joined in their own place, so the band moves in a second step.
void MemoryScreen::EndBand(int band) {
    // The last band may be cut: with 1080 rows, band 15 starts at 1020 and copies 60. On very low
    // screens the upper bands are empty: 20 rows in bands of 2 leave nothing from band 10 on.
    const int bottom = band * _bandHeight, rows = std::min(_bandHeight, _height - bottom);
    if (rows <= 0) return;
    Copy(_smooth, 0, _band, 0, _width, rows);
    Copy(_band, 0, _picture, bottom, _width, rows);
}

void MemoryScreen::Show() const {
    // Frame buffer 0 is the window.
    Copy(_picture, 0, 0, 0, _width, _height);
}

void MemoryScreen::Free() {
    // Before the first SetSize these names are 0, which GL ignores.
    for (GLuint* frameBuffer : {&_smooth, &_band, &_picture}) glDeleteFramebuffers(1, frameBuffer);
    glDeleteRenderbuffers(4, _buffers);
}

}  // namespace engine
