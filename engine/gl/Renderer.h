#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/draw/Bundles.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/gl/MeshStore.h"
#include "engine/gl/Programs.h"
#include "engine/gl/SmoothBands.h"
#include "engine/gl/StillScene.h"
#include "engine/gl/TextureStore.h"

namespace engine {

// Draws with OpenGL ES 3 what cameras see and what the interface shows. The context must be
// current.
class Renderer {
 public:
    // Drawing several pictures at once is quick on a graphics card, and slow without one.
    explicit Renderer(bool isOnCard);
    ~Renderer();

    // False while pictures are missing that these show: the last frame then stays a little longer.
    // Others are on the screen, too: what is there of them isn't left.
    bool Prepare(const std::vector<Camera*>& cameras, const DrawList& list,
                 const DrawList& others = {});
    // A new frame: everything black.
    void Begin();
    // What they have painted, those that draw into textures first. Of the screen only the opening
    // is filled: the interface covers the rest.
    void Draw(const std::vector<Camera*>& cameras, const Rect& opening);
    // What cameras have drawn on the screen can stay there, until it is forgotten.
    StillScene& Still() { return _still; }
    void DrawStill();
    // A list that hasn't changed since the last call isn't sent again.
    void Draw(const DrawList& list, bool hasChanged);

    // What the screen shows so far, or a texture that cameras draw into: RGBA rows from the top.
    std::vector<uint8_t> ReadScreen();
    std::vector<uint8_t> Read(const TextureRef& target);

    // A line for each: its megabytes, its name, and how many frames ago it was seen.
    std::string HeldPictures() const { return _textures.Held(); }

    // Of the frame so far.
    int DrawCalls() const { return _drawCalls; }

    // In place of a frame: frees what nobody needs any more.
    void FreeUnused();

 private:
    void Draw(const Camera& camera, const Painting& painting, Band band);
    void BeginPass(const Painting& painting, const Camera& camera, int bottom);
    void SendPass(PassValues values);
    void DrawFacets(const std::vector<Painting::Solid>& solids);
    void DrawFlats(const Painting& painting, Band band);
    void DrawBundle(Program::Kind kind, const Bundles::Bundle& bundle);

    void BeginInterface();

    StillScene _still;
    std::unique_ptr<SmoothBands> _bands;  // none: the window smooths edges itself
    TextureStore _textures;
    MeshStore _meshes;
    Programs _ofOneTexture{1}, _ofSeveral{Bundles::KTextures};
    Geometry _interface, _flats;
    Bundles _ofInterface, _ofFlats;
    std::vector<Vec2> _heights;            // of the bundles of flats, only for bands
    const Painting* _sentFlats = nullptr;  // those of this frame that the card has
    Rect _opening;
    GLuint _pass = 0;
    std::array<GLuint, Bundles::KTextures> _bound{};
    int _drawCalls = 0;
};

}  // namespace engine
