#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// Flat-coloured facets: three corners each.
class Mesh {
 public:
    struct Corner {
        Vec3 place;
        uint32_t color;  // 0xAABBGGRR
    };
    std::vector<Corner> corners;

    mutable uint32_t handle = 0;  // the drawing side's own
};
using MeshRef = std::shared_ptr<const Mesh>;

class Meshes {
 public:
    // The file "PATH.mesh" among the assets, shared while anybody holds it. It has lines like
    // these:
    //     color grass #519673 #42806A #30685E    light, base and shade, or one colour
    //     point -4 0 2.5
    //     facet grass 1 2 3 4                    points from the first on, in order around the edge
    // A facet takes the tone in which it faces the light, from the upper left; "grass.light" picks
    // one. Colours of the same name in "COLORS.colors", which has only color lines, go before the
    // file's. A missing or broken file is one line in the log; what could be read is shown.
    static MeshRef Get(std::string_view path, std::string_view colors = "");
};

}  // namespace engine
