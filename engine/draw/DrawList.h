#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

class Material;

struct Vertex2D {
    Vec2 position;  // screen pixels, origin bottom left
    Vec2 uv;
    uint32_t color;  // 0xAABBGGRR, straight alpha
    bool operator==(const Vertex2D&) const = default;
};

// What the interface wants drawn, in order. No graphics card is needed to make it: tests read it.
class DrawList {
 public:
    struct Command {
        TextureRef texture;                  // none: plain white
        std::shared_ptr<Material> material;  // none: the plain one
        Rect clip;                           // screen pixels
        uint32_t firstIndex = 0, indexCount = 0;
        bool operator==(const Command&) const = default;
    };

    void Clear();

    std::vector<Vertex2D> vertices;
    std::vector<uint32_t> indices;
    std::vector<Command> commands;
    bool operator==(const DrawList&) const = default;
};

uint32_t PackColor(const Color& color);

}  // namespace engine
