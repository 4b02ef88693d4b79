#pragma once

#include <GLES3/gl3.h>

#include <cstdint>
#include <vector>

namespace engine {

// Takes the screen's place where that is none, or has hard edges.
class MemoryScreen {
 public:
    ~MemoryScreen() { Free(); }

    // The frame buffer to draw into, of this size.
    GLuint FrameBuffer(int width, int height);
    // Copies the finished picture to the window.
    void Show() const;
    // Makes the frame buffer current from which the finished picture can be read.
    void BindForReading() const;

 private:
    void Free();
    static void Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format, int samples,
                       int width, int height);

    int _width = 0, _height = 0;
    GLuint _drawn = 0, _read = 0;
    GLuint _buffers[3] = {0, 0, 0};  // colours and depth, and the colours to read
};

}  // namespace engine
