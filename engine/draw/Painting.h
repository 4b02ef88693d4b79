#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/draw/Atmosphere.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Material.h"
#include "engine/draw/View.h"

namespace engine {

class Mesh;

// What one camera sees of a scene, from back to front: made without any graphics card.
//     painting.Stand(Host().Position(), Ahead());     then
//     painting.Quad(texture, material, corners, uv, color);
class Painting {
 public:
    struct Corner {
        Vec4 place;  // in the view's clip space
        Vec2 uv;
        uint32_t color;  // 0xAABBGGRR, multiplies the texture
        uint32_t haze;   // laid over it; alpha says how much
        bool operator==(const Corner&) const = default;
    };
    using Command = DrawList::Command;  // without a clip
    struct Solid {
        std::shared_ptr<const Mesh> mesh;
        MaterialRef material;
        Mat4 toWorld;
        float ahead;
        bool operator==(const Solid&) const = default;
    };

    void Begin(const View& view, const Atmosphere& atmosphere);
    // What follows stands there, sorted as if it were so many units nearer to the camera.
    void Stand(const Vec3& place, float ahead = 0);
    // A figure that stands there, too, and is known again in the next painting.
    void StandFigure(const void* who, const Vec3& place, float ahead);
    // Lower left, upper left, upper right, lower right, in the world; uv with y from the top.
    void Quad(const TextureRef& texture, const MaterialRef& material, const Vec3 corners[4],
              const Rect& uv, uint32_t color);
    void Quad(const TextureRef& texture, const MaterialRef& material, const Vec3 corners[4],
              const Rect& uv, const uint32_t colors[4]);
    // Facets that hide each other. Ground lies below everything, lower parts first.
    void Facets(std::shared_ptr<const Mesh> mesh, const MaterialRef& material, const Mat4& toWorld,
                bool isGround, float ahead);
    // Figures that are about as far away stay in the order that they had there: they would flicker,
    // as each breath brings another one to the front.
    void KeepOrderOf(const Painting& last);
    void Finish();  // sorts, and joins neighbours that are drawn alike

    // Whether both show the same; what their materials and textures hold may differ.
    bool ShowsTheSameAs(const Painting& other) const;

    const View& GetView() const { return _view; }
    const Atmosphere& GetAtmosphere() const { return _atmosphere; }

    // In the order of drawing.
    std::vector<Solid> ground, solids;
    std::vector<Command> flats;
    std::vector<Corner> corners;
    std::vector<uint32_t> indices;

 private:
    struct Item {
        float depth;
        uint32_t firstCommand, commandCount;
    };
    struct Standing {
        const void* who;
        uint32_t item;
    };
    Command& CommandFor(const TextureRef& texture, const MaterialRef& material);

    View _view;
    Atmosphere _atmosphere;
    uint32_t _haze = 0;
    std::vector<Item> _items;
    std::vector<Standing> _figures;  // from back to front, once their order is kept
    std::vector<Command> _unsorted;
    std::vector<uint32_t> _unsortedIndices;
};

}  // namespace engine
