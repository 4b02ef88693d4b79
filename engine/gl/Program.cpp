/*
 * Builds a shader program for one paint and keeps its material values up to date with few GL
 * calls. The constructor compiles and links, ties the "Pass" block and the pictures to fixed
 * places and lists the uniforms that materials fill. Use then compares each of them with what was
 * sent last. GL keeps uniforms per program, so this memory holds as long as nothing else sets
 * them.
 */
#include "engine/gl/Program.h"

#include <algorithm>
#include <limits>
#include <numeric>
#include <string>

#include "engine/core/Error.h"
#include "engine/gl/Shaders.h"

namespace engine {
namespace {

// Equal to nothing, not even itself, so the first comparison in Use finds a change and sends the
// value.
constexpr float KUnknown = std::numeric_limits<float>::quiet_NaN();

GLuint Compile(GLenum stage, const std::string& source, std::string_view paint) {
    GLuint shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isFine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    if (isFine) return shader;
    char message[512] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    std::string line(message);
    // Only the first line of the compiler's message, or all of it if it has no line break.
    throw Error("paint {}: {}", paint, line.substr(0, line.find('\n')));
}

}  // namespace

Program::Program(Kind kind, std::string_view paint, size_t textures) {
    GLuint corners = Compile(GL_VERTEX_SHADER, CornerSource(kind), paint);
    GLuint points = Compile(GL_FRAGMENT_SHADER, PointSource(kind, paint, textures), paint);
    _handle = glCreateProgram();
    glAttachShader(_handle, corners);
    glAttachShader(_handle, points);
    glLinkProgram(_handle);
    // The linked program keeps what it needs; attached shaders go when it does.
    glDeleteShader(corners);
    glDeleteShader(points);
    GLint isFine = 0;
    glGetProgramiv(_handle, GL_LINK_STATUS, &isFine);
    if (!isFine) throw Error("paint {} doesn't link", paint);
    // Place 0 is where Renderer::SendPass binds its buffer.
    glUniformBlockBinding(_handle, glGetUniformBlockIndex(_handle, "Pass"), 0);
    _meshToWorld = glGetUniformLocation(_handle, "meshToWorld");
    glUseProgram(_handle);
    std::vector<GLint> units(textures);
    // Picture i reads texture unit i, as Renderer::DrawBundle binds them. The program has to be in
    // use for this to be set.
    std::iota(units.begin(), units.end(), 0);
    glUniform1iv(glGetUniformLocation(_handle, "pictures"), static_cast<GLsizei>(textures),
                 units.data());
    FindValues();
}

void Program::FindValues() {
    GLint count = 0;
    glGetProgramiv(_handle, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char name[64];
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(_handle, static_cast<GLuint>(i), sizeof name, nullptr, &size, &type,
                           name);
        // The others, such as meshToWorld, are set elsewhere.
        if (name[0] != '_') continue;
        const GLint place = glGetUniformLocation(_handle, name);
        // GL reports arrays with an index: "_Lamp[0]" has the id of "_Lamp", and size is its
        // number of elements.
        std::string_view id(name);
        _values.push_back({Material::Id(id.substr(0, id.find('['))), place, type,
                           std::vector<Vec4>(static_cast<size_t>(size), Vec4(KUnknown))});
    }
}

void Program::Use(std::span<const MaterialRef> materials) {
    static const Material plain;
    glUseProgram(_handle);
    for (auto& value : _values) {
        // A value that the paint has once looks at the first material only; elements beyond the
        // given materials keep what they had.
        const size_t count = std::min(materials.size(), value.last.size());
        bool hasChanged = false;
        for (size_t i = 0; i < count; ++i) {
            const Vec4& now = (materials[i] ? *materials[i] : plain).Get(value.id);
            hasChanged |= now != value.last[i];
            value.last[i] = now;
        }
        if (!hasChanged) continue;
        // So a paint's "_" uniforms have to be float or vec4: a float takes X, everything else is
        // sent as whole vectors.
        if (value.type == GL_FLOAT)
            glUniform1f(value.place, value.last[0].x);
        else
            glUniform4fv(value.place, static_cast<GLsizei>(count), &value.last[0].x);
    }
}

void Program::SetMeshToWorld(const Mat4& toWorld) {
    // Goes to the program in use, so Use has to come before.
    glUniformMatrix4fv(_meshToWorld, 1, GL_FALSE, &toWorld[0][0]);
}

}  // namespace engine
