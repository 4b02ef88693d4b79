/*
 * Holds corner and index buffers together with a vertex array that remembers how they are read.
 * The constructor fixes the layout, Fill replaces the contents, and Bind is then all that a draw
 * call needs. The GL context has to be current for all of it, the destructor included.
 */
#include "engine/gl/Geometry.h"

#include <cstdint>

namespace engine {

Geometry::Geometry(size_t cornerSize, std::initializer_list<Part> parts) : _cornerSize(cornerSize) {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_corners);
    glGenBuffers(1, &_indices);
    // The array comes first, as it records the index buffer and, with each pointer call, the
    // corner buffer bound at that moment.
    glBindVertexArray(_array);
    glBindBuffer(GL_ARRAY_BUFFER, _corners);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    for (auto& part : parts) {
        glEnableVertexAttribArray(part.location);
        // Whatever isn't a float is scaled: a colour byte of 255 reaches the shader as 1.0.
        glVertexAttribPointer(part.location, part.numbers, part.type, part.type != GL_FLOAT,
                              static_cast<GLsizei>(cornerSize),
                              reinterpret_cast<const void*>(part.offset));
    }
}

Geometry::~Geometry() {
    glDeleteVertexArrays(1, &_array);
    glDeleteBuffers(1, &_corners);
    glDeleteBuffers(1, &_indices);
    // Still 0 if no choices were filled in, which GL ignores.
    glDeleteBuffers(1, &_choices);
}

void Geometry::Fill(const void* corners, size_t cornerCount, const void* indices, size_t indexCount,
                    GLenum usage) {
    // The index buffer is found through the array; unbound, the indices would land in another
    // geometry's buffer.
    Bind();
    glBindBuffer(GL_ARRAY_BUFFER, _corners);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(cornerCount * _cornerSize), corners,
                 usage);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indexCount * sizeof(uint32_t)),
                 indices, usage);
}

void Geometry::Fill(const std::vector<Bundles::Choice>& choices, GLenum usage) {
    constexpr GLuint KPlace = 4;
    constexpr GLsizei KSize = sizeof(Bundles::Choice);
    Bind();
    if (!_choices) glGenBuffers(1, &_choices);
    glBindBuffer(GL_ARRAY_BUFFER, _choices);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(choices.size() * KSize), choices.data(),
                 usage);
    glEnableVertexAttribArray(KPlace);
    // Not scaled, unlike colours: a byte of 3 arrives as 3.0, fit to choose by.
    glVertexAttribPointer(KPlace, 2, GL_UNSIGNED_BYTE, GL_FALSE, KSize, nullptr);
}

}  // namespace engine
