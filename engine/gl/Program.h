#pragma once

#include <GLES3/gl3.h>

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Material.h"

namespace engine {

// What is the same for everything in one pass; the programs read it as the block "Pass".
struct PassValues {
    Mat4 toClip{1};
    Vec4 sight{0, 0, 1, 0};  // times a place in the world: its distance
    Vec4 ambient{1}, fog{0};
    Vec2 fogRange{0}, screen{1};
    float upwards = 1;  // -1 for textures, whose rows count from the top
    float darkness = 0;
    float bottom = 0;  // of the frame buffer, above that of the screen
    float time = 0;
};

// A shader program for one kind of geometry and one way of painting.
class Program {
 public:
    enum class Kind { Interface, Flat, Facet };

    // Chooses from so many textures. Throws Error.
    Program(Kind kind, std::string_view paint, size_t textures);
    ~Program() { glDeleteProgram(_handle); }
    Program(const Program&) = delete;

    // Values that paints have only once are those of the first.
    void Use(std::span<const MaterialRef> materials);
    void SetMeshToWorld(const Mat4& toWorld);

 private:
    struct Value {
        int id;
        GLint place;
        GLenum type;
        std::vector<Vec4> last;  // of each material
    };
    void FindValues();

    GLuint _handle = 0;
    GLint _meshToWorld = -1;
    std::vector<Value> _values;
};

}  // namespace engine
