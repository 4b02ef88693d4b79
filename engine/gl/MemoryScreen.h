#pragma once

#include <GLES3/gl3.h>

namespace engine {

// Rows of the screen that are drawn at once; all, unless something says otherwise.
struct Band {
    int bottom = 0, height = 1 << 20;
};

// Takes the screen's place where that is none, or has hard edges. Scenes are drawn with smooth
// edges; the interface, whose pictures have soft ones, goes on top of the result at less cost.
//
// Smooth edges take eight times the memory, 66 MB on a large phone. So scenes are drawn in bands,
// from the lowest to the uppermost, which share one buffer.
class MemoryScreen {
 public:
    static constexpr int KBands = 16;

    ~MemoryScreen() { Free(); }
    void SetSize(int width, int height);

    // Binds the buffer of a band, all black. What was drawn is put into the picture at its end.
    Band BeginBand(int band);
    void EndBand(int band);

    // The frame buffer of the whole picture.
    GLuint Picture() const { return _picture; }
    // Copies it to the window.
    void Show() const;

 private:
    void Free();
    void Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format, int height,
                int samples) const;

    int _width = 0, _height = 0, _bandHeight = 0;
    GLuint _smooth = 0, _band = 0, _picture = 0;
    GLuint _buffers[4] = {0, 0, 0, 0};  // smooth colours, their depth, the band's, the picture's
};

}  // namespace engine
