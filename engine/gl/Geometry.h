#pragma once

#include <GLES3/gl3.h>

#include <cstddef>
#include <initializer_list>
#include <vector>

#include "engine/draw/Bundles.h"

namespace engine {

// Corners on the graphics card, with the way in which programs read them.
class Geometry {
 public:
    struct Part {
        GLuint location;
        GLint numbers;
        GLenum type;  // GL_FLOAT, or GL_UNSIGNED_BYTE for colours
        size_t offset;
    };
    Geometry(size_t cornerSize, std::initializer_list<Part> parts);
    ~Geometry();
    Geometry(const Geometry&) = delete;

    void Fill(const void* corners, size_t cornerCount, const void* indices, size_t indexCount,
              GLenum usage);
    // Without them each corner takes the first texture and the first material.
    void Fill(const std::vector<Bundles::Choice>& choices, GLenum usage);
    void Bind() const { glBindVertexArray(_array); }

 private:
    size_t _cornerSize;
    GLuint _array = 0, _corners = 0, _indices = 0, _choices = 0;
};

}  // namespace engine
