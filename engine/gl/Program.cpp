#include "engine/gl/Program.h"

#include <limits>
#include <string>

#include "engine/core/Error.h"
#include "engine/gl/Shaders.h"

namespace engine {
namespace {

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
    throw Error("paint {}: {}", paint, line.substr(0, line.find('\n')));
}

}  // namespace

Program::Program(Kind kind, std::string_view paint) {
    GLuint corners = Compile(GL_VERTEX_SHADER, CornerSource(kind), paint);
    GLuint points = Compile(GL_FRAGMENT_SHADER, PointSource(kind, paint), paint);
    _handle = glCreateProgram();
    glAttachShader(_handle, corners);
    glAttachShader(_handle, points);
    glLinkProgram(_handle);
    glDeleteShader(corners);
    glDeleteShader(points);
    GLint isFine = 0;
    glGetProgramiv(_handle, GL_LINK_STATUS, &isFine);
    if (!isFine) throw Error("paint {} doesn't link", paint);
    glUniformBlockBinding(_handle, glGetUniformBlockIndex(_handle, "Pass"), 0);
    _meshToWorld = glGetUniformLocation(_handle, "meshToWorld");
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
        if (name[0] != '_') continue;
        _values.push_back({Material::Id(name), glGetUniformLocation(_handle, name), type,
                           Vec4(std::numeric_limits<float>::quiet_NaN())});
    }
}

void Program::Use(const Material* material) {
    static const Material plain;
    glUseProgram(_handle);
    for (auto& value : _values) {
        const Vec4& now = (material ? *material : plain).Get(value.id);
        if (now == value.last) continue;
        value.last = now;
        if (value.type == GL_FLOAT)
            glUniform1f(value.place, now.x);
        else
            glUniform4f(value.place, now.x, now.y, now.z, now.w);
    }
}

void Program::SetMeshToWorld(const Mat4& toWorld) {
    glUniformMatrix4fv(_meshToWorld, 1, GL_FALSE, &toWorld[0][0]);
}

}  // namespace engine
