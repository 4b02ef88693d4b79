/*
 * Times how fast the device fills a large target with one covering triangle, again and again, and
 * extrapolates once the time limit is passed. It doesn't switch blending on itself, so that has to
 * be on already for the fills to blend.
 */
#include "engine/gl/FillTest.h"

#include <algorithm>
#include <chrono>

#include "engine/draw/DrawList.h"
#include "engine/gl/Geometry.h"
#include "engine/gl/Program.h"
#include "engine/gl/TextureStore.h"

namespace engine {
namespace {

template <class Draw>
double Milliseconds(const Draw& draw) {
    auto start = std::chrono::steady_clock::now();
    draw();
    // GL calls only queue work; without waiting here the clock would measure the queueing.
    glFinish();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start)
        .count();
}

}  // namespace

double MeasureFilling(int times, double enough) {
    constexpr int KWidth = 1920, KHeight = 1080;
    TextureStore textures;
    auto target = Textures::Target("fill test", KWidth, KHeight);
    Program program(Program::Kind::Interface, "Plain", 1);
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
    // The geometry has no colours, so this constant stands in for attribute 2 at each corner.
    glVertexAttrib4f(2, 1, 1, 1, 0.5f);

    const MaterialRef material = Material::New("Plain");
    auto fill = [&](int i) {
        material->Set("_Alpha", static_cast<float>(i % 255) / 255);
        program.Use({&material, 1});
        glDrawArrays(GL_TRIANGLES, 0, 3);
    };
    // Work queued before this would otherwise count towards the first portion.
    glFinish();
    // Portions that double: a strong device seldom waits for the end of one.
    double passed = 0, ofOne = 0;
    int done = 0;
    while (done < times && passed <= enough) {
        // For 10 times the portions are 1, 2, 4 and the remaining 3.
        const int portion = std::min(done + 1, times - done);
        const double took = Milliseconds([&] {
            for (int i = 0; i < portion; ++i) fill(done + i);
        });
        passed += took;
        ofOne = took / portion;
        done += portion;
    }
    glDeleteBuffers(1, &pass);
    // The last portion sets the rate for the rest: 15 of 100 done in 30 ms, the last at 2 ms each,
    // gives 30 + 2 * 85 = 200.
    return passed + ofOne * (times - done);
}

}  // namespace engine
