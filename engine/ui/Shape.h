#pragma once

#include <vector>

#include "engine/draw/DrawList.h"

namespace engine {

// Triangles in the units of a node, as a graphic fills them in.
class Shape {
 public:
    // Neighbours with one texture and material.
    struct Part {
        TextureRef texture;
        uint32_t firstIndex = 0, indexCount = 0;
        std::shared_ptr<Material> material = nullptr;  // none: the graphic's
    };

    void Clear();
    // uv counts from the top of the picture.
    void Quad(const TextureRef& texture, const Rect& area, const Rect& uv, uint32_t color);
    void Triangles(const TextureRef& texture, const std::vector<Vertex2D>& corners,
                   const std::vector<uint32_t>& order);

    Rect Bounds() const;  // of all triangles

    // Letters are sharp only on whole pixels: the shape is moved there unless it is turned.
    bool isSharp = false;

    std::vector<Vertex2D> vertices;
    std::vector<uint32_t> indices;
    std::vector<Part> parts;

 private:
    Part& PartFor(const TextureRef& texture);
};

}  // namespace engine
