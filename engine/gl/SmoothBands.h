#pragma once

#include <GLES3/gl3.h>

namespace engine {

// Rows of the screen that are drawn at once; all, unless something says otherwise.
struct Band {
    int bottom = 0, height = 1 << 20;
};

// Draws scenes with smooth edges into a window that has hard ones. The interface, whose pictures
// have soft edges, goes on top of the result at less cost.
//
// Smooth edges take eight times the memory, 66 MB on a large phone. So scenes are drawn in bands,
// from the lowest to the uppermost, which share one buffer.
class SmoothBands {
 public:
    static constexpr int KCount = 16;

    explicit SmoothBands(bool isOnCard) : _isOnCard(isOnCard) {}
    ~SmoothBands();
    void BeginFrame(int width, int height);

    // Binds the buffer of a band, all black. What was drawn is put into the window at its end.
    Band Begin(int band);
    void End(int band);

 private:
    void Free();
    void KeepPass();
    void Attach(GLuint frameBuffer, GLenum place, GLuint buffer, GLenum format, int samples) const;

    const bool _isOnCard;
    int _width = 0, _height = 0, _bandHeight = 0;
    GLuint _smooth = 0, _joined = 0;
    GLuint _buffers[3] = {0, 0, 0};   // smooth colours, their depth, the joined colours
    GLsync _fences[KCount * 8] = {};  // of more passes than a frame has
    size_t _nextFence = 0;
};

}  // namespace engine
