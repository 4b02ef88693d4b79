#include "engine/gl/FillTest.h"

#include <chrono>

#include "engine/draw/DrawList.h"
#include "engine/gl/Geometry.h"
#include "engine/gl/Program.h"
#include "engine/gl/TextureStore.h"

namespace engine {

double MeasureFilling(int times) {
    constexpr int KWidth = 1920, KHeight = 1080;
    TextureStore textures;
    auto target = Textures::Target("fill test", KWidth, KHeight);
    Program program(Program::Kind::Interface, "Plain");
    Geometry quad(sizeof(Vec2), {{0, 2, GL_FLOAT, 0}});
    const Vec2 corners[] = {{0, 0}, {0, 2}, {2, 0}};  // of a screen of 1 by 1: it covers all
    quad.Fill(corners, 3, nullptr, 0, GL_STATIC_DRAW);

    GLuint pass = 0;
    const PassValues values;
    glGenBuffers(1, &pass);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, pass);
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
    glBindFramebuffer(GL_FRAMEBUFFER, textures.FrameBuffer(target));
    glViewport(0, 0, KWidth, KHeight);
    glVertexAttrib4f(2, 1, 1, 1, 0.5f);

    glFinish();
    auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < times; ++i) {
        Material material;
        material.Set("_Alpha", static_cast<float>(i % 255) / 255);
        program.Use(&material);
        glDrawArrays(GL_TRIANGLES, 0, 3);
    }
    glFinish();
    std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - start;
    glDeleteBuffers(1, &pass);
    return passed.count();
}

}  // namespace engine
