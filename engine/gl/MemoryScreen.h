#pragma once

#include <GLES3/gl3.h>

namespace engine {

// Takes the screen's place where that is none, or has hard edges. Scenes are drawn with smooth
// edges; the interface, whose pictures have soft ones, goes on top of the result at less cost.
class MemoryScreen {
 public:
    ~MemoryScreen() { Free(); }

    void SetSize(int width, int height);
    // Frame buffers to draw into, or to read from. The first use of Smooth after Plain begins in
    // black; the first use of Plain after Smooth takes its picture over.
    GLuint Smooth();
    GLuint Plain();
    // Copies the picture to the window.
    void Show();

 private:
    void Free();
    void Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format, int samples) const;
    void Copy(GLuint from, GLuint to) const;

    int _width = 0, _height = 0;
    GLuint _smooth = 0, _plain = 0;
    GLuint _buffers[3] = {0, 0, 0};  // smooth colours, their depth, plain colours
    bool _isSmoothNewer = false;
};

}  // namespace engine
