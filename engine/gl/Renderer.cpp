/*
 * Draws a frame: Begin clears the window, the cameras' paintings follow, and the interface goes on
 * top. Cameras with a target come before those of the screen, which are drawn band by band where
 * the window has no smooth edges. Each pass first sends its PassValues to uniform buffer 0, then
 * draws bundles or meshes with the program for their materials. Blending stays on throughout;
 * depth and scissor tests are switched on for a pass and off after it, because clearing obeys the
 * scissor.
 */
#include "engine/gl/Renderer.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

struct PixelRect {
    GLint x, y;
    GLsizei width, height;
};

PixelRect ToPixels(const Rect& rect) {
    // Rounds the edges and not the size, so that neighbours meet without gap or overlap: 0.4 to
    // 10.6 becomes 0 to 11, and what begins at 10.6 begins at 11. GL refuses sizes below 0.
    auto x = static_cast<GLint>(std::lround(rect.x)), y = static_cast<GLint>(std::lround(rect.y));
    return {x, y, std::max(static_cast<GLsizei>(std::lround(rect.Right())) - x, 0),
            std::max(static_cast<GLsizei>(std::lround(rect.Top())) - y, 0)};
}

Vec4 ToVector(const Color& color) {
    return {color.r, color.g, color.b, color.a};
}

bool HasSmoothEdges() {
    GLint samples = 0;
    // Asks about the frame buffer bound now, so the window's has to be bound when the renderer is
    // made.
    glGetIntegerv(GL_SAMPLES, &samples);
    return samples > 1;
}

std::vector<uint8_t> ReadRows(int width, int height) {
    std::vector<uint8_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

void Clear(const Color& color) {
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

// The lowest and the highest place on the screen, from -1 to 1.
Vec2 HeightsOf(const Bundles::Bundle& bundle, const Painting& painting) {
    // The wrong way round, so that the first corner replaces both.
    Vec2 heights(1, -1);
    for (uint32_t i = 0; i < bundle.indexCount; ++i) {
        const Vec4& place = painting.corners[painting.indices[bundle.firstIndex + i]].place;
        const bool isAhead = place.w > 0;  // else it may reach anywhere
        heights.x = std::min(heights.x, isAhead ? place.y / place.w : -1);
        heights.y = std::max(heights.y, isAhead ? place.y / place.w : 1);
    }
    return heights;
}

}  // namespace

Renderer::Renderer(bool isOnCard)
    : _interface(sizeof(Vertex2D), {{0, 2, GL_FLOAT, offsetof(Vertex2D, position)},
                                    {1, 2, GL_FLOAT, offsetof(Vertex2D, uv)},
                                    {2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex2D, color)}}),
      _flats(sizeof(Painting::Corner),
             {{0, 4, GL_FLOAT, offsetof(Painting::Corner, place)},
              {1, 2, GL_FLOAT, offsetof(Painting::Corner, uv)},
              {2, 4, GL_UNSIGNED_BYTE, offsetof(Painting::Corner, color)},
              {3, 4, GL_UNSIGNED_BYTE, offsetof(Painting::Corner, haze)}}),
      _ofInterface(isOnCard),
      _ofFlats(isOnCard) {
    if (!HasSmoothEdges()) _bands = std::make_unique<SmoothBands>(isOnCard);
    glGenBuffers(1, &_pass);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _pass);
    glEnable(GL_BLEND);
    // Colours come already multiplied by alpha, half-covering red as (0.5, 0, 0, 0.5), so the
    // source isn't multiplied again.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
}

Renderer::~Renderer() {
    glDeleteBuffers(1, &_pass);
}

bool Renderer::Prepare(const std::vector<Camera*>& cameras, const DrawList& list,
                       const DrawList& others) {
    // Points into the paintings and lists, which must not change until the textures are prepared.
    std::vector<const TextureRef*> shown;
    for (auto camera : cameras)
        for (auto& command : camera->Painted().flats) shown.push_back(&command.texture);
    for (auto& command : list.commands) shown.push_back(&command.texture);
    // Of the other list only textures that already have a handle are named.
    for (auto& command : others.commands)
        if (command.texture && command.texture->handle) shown.push_back(&command.texture);
    return _textures.Prepare(shown);
}

void Renderer::Begin() {
    _drawCalls = 0;
    // The next painting may lie at the same address with new contents, so the address alone proves
    // nothing across frames.
    _sentFlats = nullptr;
    _ofFlats.Clear();
    FreeUnused();
    _textures.Begin();
    if (_bands)
        _bands->BeginFrame(static_cast<int>(Screen::Size().x), static_cast<int>(Screen::Size().y));
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDisable(GL_SCISSOR_TEST);
    Clear({0, 0, 0, 1});
}

void Renderer::FreeUnused() {
    _textures.FreeUnused();
    _meshes.FreeUnused();
}

// ---- scenes

void Renderer::Draw(const std::vector<Camera*>& cameras, const Rect& opening) {
    _opening = opening;
    std::vector<std::pair<const Camera*, const Painting*>> ofScreen;
    for (Camera* camera : cameras) {
        const Painting& painting = camera->Painted();
        // Targets are finished before the first camera of the screen is drawn, which can then show
        // them in the same frame.
        if (!camera->Target()) {
            ofScreen.emplace_back(camera, &painting);
            continue;
        }
        glBindFramebuffer(GL_FRAMEBUFFER, _textures.FrameBuffer(camera->Target()));
        Draw(*camera, painting, {});
    }
    if (ofScreen.empty()) return;
    // All cameras go into a band before the next begins, since the bands share one buffer.
    auto draw = [&](Band rows) {
        for (auto [camera, painting] : ofScreen) Draw(*camera, *painting, rows);
    };
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // The default band starts at row 0 and is higher than any screen, so nothing is shifted or
    // left out.
    if (!_bands) return draw({});
    for (int band = 0; band < SmoothBands::KCount; ++band) {
        draw(_bands->Begin(band));
        _bands->End(band);
    }
}

void Renderer::Draw(const Camera& camera, const Painting& painting, Band band) {
    BeginPass(painting, camera, band.bottom);
    if (!painting.ground.empty()) {
        // All ground gets the same depth, and DrawFacets only lets nearer points pass. So what is
        // drawn first stays, whatever its real depth.
        glDepthRangef(0.5f, 0.5f);  // it hides nothing but ground below it
        DrawFacets(painting.ground);
        glDepthRangef(0, 1);
    }
    if (!painting.solids.empty()) {
        DrawFacets(painting.solids);
        // Flat pictures are hidden by solids in front of them but write no depth, so they blend
        // with each other in their own order.
        glEnable(GL_DEPTH_TEST);
        glDepthMask(GL_FALSE);
    }
    DrawFlats(painting, band);
    // Clearing depth obeys this mask too; left off, the next DrawFacets would keep old depths.
    glDepthMask(GL_TRUE);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_SCISSOR_TEST);
}

void Renderer::BeginPass(const Painting& painting, const Camera& camera, int bottom) {
    const View& view = painting.GetView();
    const Atmosphere& air = painting.GetAtmosphere();
    const TextureRef& target = camera.Target();
    // Other work may have bound textures since the last pass, so what was known is forgotten.
    _bound = {};
    Rect area = view.screen;
    // Rows of a target count from the top: in one 100 high, an area from 10 to 40 moves to 60. Its
    // contents are turned to match by upwards, set below.
    if (target) area.y = static_cast<float>(target->height) - area.Top();
    const PixelRect pixels = ToPixels(area);
    // The whole view is moved down by the band's start, so that the band's rows land at the bottom
    // of its buffer: with bottom 136, a view at 0 begins at -136.
    glViewport(pixels.x, pixels.y - bottom, pixels.width, pixels.height);
    if (!target) {
        // Taken before area.y moves, as the top depends on it. A view from 0 to 100 in an opening
        // from 20 to 80 keeps 60 rows. Only what is seen shrinks; the viewport, and so the scale,
        // stays.
        const float top = std::min(area.Top(), _opening.Top());
        area.y = std::max(area.y, _opening.y);
        area.height = std::max(top - area.y, 0.0f);
    }
    const PixelRect seen = ToPixels(area);
    glEnable(GL_SCISSOR_TEST);
    glScissor(seen.x, seen.y - bottom, seen.width, seen.height);
    // Comes after the scissor is set, so it fills this camera's part only.
    if (camera.Background()) Clear(*camera.Background());

    static const int darkness = Material::Id("_Darkness");
    PassValues values;
    values.toClip = view.toClip;
    // The dot product with (place, 1) is the same distance as View::DepthOf: looking along Z from
    // 5, a place at 12 gives 12 - 5 = 7.
    values.sight = Vec4(view.forward, -glm::dot(view.forward, view.position));
    values.ambient = ToVector(air.ambient);
    values.fog = ToVector(air.fog);
    values.fogRange = {air.fogStart, air.fogEnd};
    values.upwards = target ? -1.0f : 1.0f;
    values.bottom = static_cast<float>(bottom);
    values.darkness = Material().Get(darkness).x;
    SendPass(values);
}

void Renderer::SendPass(PassValues values) {
    // Starts again each hour, because a float gets coarser as it grows and movement would begin to
    // jerk.
    values.time = static_cast<float>(std::fmod(Clock::RealTime(), 3600));
    // Bound anew each time, since others, such as MeasureFilling, put their own buffer in this
    // place.
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _pass);
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

// The uppermost first, so that what it covers isn't filled.
void Renderer::DrawFacets(const std::vector<Painting::Solid>& solids) {
    // Forgets the depth of ground and of earlier cameras, so that only the solids of this call
    // hide each other.
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    // At equal depth the first one drawn stays. Together with the reversed order here and of the
    // corners in MeshStore::Of, the later facet still wins, as if painted in order.
    glDepthFunc(GL_LESS);
    for (auto solid = solids.rbegin(); solid != solids.rend(); ++solid) {
        _meshes.Of(solid->mesh).Bind();
        // Use comes first, as the matrix goes to the program in use.
        _ofOneTexture.Use(Program::Kind::Facet, {&solid->material, 1})
            .SetMeshToWorld(solid->toWorld);
        glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(solid->mesh->corners.size()));
        ++_drawCalls;
    }
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_DEPTH_TEST);
}

void Renderer::DrawFlats(const Painting& painting, Band band) {
    if (painting.flats.empty()) return;
    // A single camera sends its corners once for all bands. Several on the screen take turns in
    // the same buffers, so each is sent again when its turn comes.
    if (_sentFlats != &painting) {
        _ofFlats.Collect(painting.flats, painting.indices, painting.corners.size());
        _flats.Fill(painting.corners.data(), painting.corners.size(), painting.indices.data(),
                    painting.indices.size(), GL_STREAM_DRAW);
        _flats.Fill(_ofFlats.Choices(), GL_STREAM_DRAW);
        _heights.clear();
        if (_bands)
            for (auto& bundle : _ofFlats.All()) _heights.push_back(HeightsOf(bundle, painting));
    }
    _sentFlats = &painting;
    _flats.Bind();
    const Rect& area = painting.GetView().screen;
    auto heightOf = [&](int row) {
        return (static_cast<float>(row) - area.y) / area.height * 2 - 1;
    };
    // Rows of the screen become heights from -1 to 1 within the view: row 250 of a view 1000 high
    // from 0 is -0.5.
    const float lowest = heightOf(band.bottom), highest = heightOf(band.bottom + band.height);
    // Bundles that don't touch this band are left out; those that reach over its edge are drawn in
    // both.
    for (size_t i = 0; i < _ofFlats.All().size(); ++i)
        if (!_bands || (_heights[i].x <= highest && _heights[i].y >= lowest))
            DrawBundle(Program::Kind::Flat, _ofFlats.All()[i]);
}

// ---- the interface

void Renderer::Draw(const DrawList& list, bool hasChanged) {
    // Otherwise the bundles and buffers of the last call are drawn again, so the caller has to
    // report each change, the first list included.
    if (hasChanged) {
        _ofInterface.Collect(list.commands, list.indices, list.vertices.size());
        _interface.Fill(list.vertices.data(), list.vertices.size(), list.indices.data(),
                        list.indices.size(), GL_DYNAMIC_DRAW);
        _interface.Fill(_ofInterface.Choices(), GL_DYNAMIC_DRAW);
    }
    if (list.commands.empty()) return;
    _interface.Bind();
    BeginInterface();
    glEnable(GL_SCISSOR_TEST);
    for (auto& bundle : _ofInterface.All()) {
        PixelRect clip = ToPixels(bundle.clip);
        glScissor(clip.x, clip.y, clip.width, clip.height);
        DrawBundle(Program::Kind::Interface, bundle);
    }
    glDisable(GL_SCISSOR_TEST);
}

void Renderer::BeginInterface() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    _bound = {};
    const Vec2 size = Screen::Size();
    glViewport(0, 0, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
    PassValues values;
    values.screen = size;
    SendPass(values);
}

void Renderer::DrawStill() {
    BeginInterface();
    // An empty material chooses the "Bare" paint.
    const MaterialRef plain;
    _ofOneTexture.Use(Program::Kind::Interface, {&plain, 1});
    _still.Draw();
    ++_drawCalls;
}

void Renderer::DrawBundle(Program::Kind kind, const Bundles::Bundle& bundle) {
    // Bundles with a single texture have programs of their own, apart from those that choose among
    // several.
    auto& programs = bundle.textures.size() > 1 ? _ofSeveral : _ofOneTexture;
    programs.Use(kind, bundle.materials);
    for (size_t i = 0; i < bundle.textures.size(); ++i) {
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(i));
        const GLuint handle = _textures.Handle(bundle.textures[i]);
        // Remembered for each unit, so bundles in a row with the same texture don't bind it again.
        if (handle != _bound[i]) glBindTexture(GL_TEXTURE_2D, handle);
        _bound[i] = handle;
    }
    // With an index buffer bound the pointer is an offset in bytes: first index 30 starts at 120.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(bundle.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(bundle.firstIndex * sizeof(uint32_t)));
    ++_drawCalls;
}

std::vector<uint8_t> Renderer::ReadScreen() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    auto width = static_cast<int>(Screen::Size().x), height = static_cast<int>(Screen::Size().y);
    auto pixels = ReadRows(width, height);
    auto row = static_cast<std::ptrdiff_t>(width) * 4;
    // GL reads the lowest row first, and the result starts at the top. Of 5 rows, 0 and 4 and then
    // 1 and 3 change places; the middle one stays.
    for (int y = 0; y < height / 2; ++y)
        std::swap_ranges(pixels.begin() + y * row, pixels.begin() + (y + 1) * row,
                         pixels.begin() + (height - 1 - y) * row);
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;  // a screen isn't see-through
    return pixels;
}

std::vector<uint8_t> Renderer::Read(const TextureRef& target) {
    glBindFramebuffer(GL_FRAMEBUFFER, _textures.FrameBuffer(target));
    auto pixels = ReadRows(target->width, target->height);
    // Rows aren't turned here, since targets are drawn with the top first. Colours are divided by
    // alpha again: 64 at alpha 128 becomes 127. Light that was added can exceed its alpha, hence
    // the limit of 255; where alpha is 0 the colour stays as it is.
    for (size_t i = 0; i + 3 < pixels.size(); i += 4) {
        unsigned alpha = pixels[i + 3];
        for (size_t c = i; alpha && c < i + 3; ++c)
            pixels[c] = static_cast<uint8_t>(std::min(pixels[c] * 255u / alpha, 255u));
    }
    return pixels;
}

}  // namespace engine
