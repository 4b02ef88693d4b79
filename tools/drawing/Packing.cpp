#include "tools/drawing/Packing.h"

#include <algorithm>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>

int PutOnPage(std::vector<Area>& areas, int width, int height) {
    auto steps = [](int pixels) { return (pixels + KGrid - 1) / KGrid; };
    std::vector<stbrp_rect> rects;
    for (auto& area : areas)
        rects.push_back({int(rects.size()), steps(area.width), steps(area.height), 0, 0, 0});
    stbrp_context context;
    std::vector<stbrp_node> nodes(steps(width));
    stbrp_init_target(&context, steps(width), steps(height), nodes.data(), int(nodes.size()));
    stbrp_pack_rects(&context, rects.data(), int(rects.size()));

    int taken = 0;
    for (auto& rect : rects) {
        auto& area = areas[rect.id];
        area.isPlaced = rect.was_packed;
        if (!rect.was_packed) continue;
        area.x = rect.x * KGrid;
        area.y = rect.y * KGrid;
        taken = std::max(taken, (rect.y + rect.h) * KGrid);
    }
    return taken;
}
