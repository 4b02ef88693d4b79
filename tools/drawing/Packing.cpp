#include "tools/drawing/Packing.h"

#include <algorithm>
#include <map>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>

int PutOnPage(std::vector<Area>& areas, int width, int height) {
    auto steps = [](int pixels) { return (pixels + KGrid - 1) / KGrid; };
    std::map<int, std::vector<stbrp_rect>> byOrder;
    for (int i = 0; i < int(areas.size()); ++i)
        byOrder[areas[i].order].push_back(
            {i, steps(areas[i].width), steps(areas[i].height), 0, 0, 0});
    stbrp_context context;
    std::vector<stbrp_node> nodes(steps(width));
    stbrp_init_target(&context, steps(width), steps(height), nodes.data(), int(nodes.size()));

    int taken = 0;
    for (auto& [order, rects] : byOrder) {
        stbrp_pack_rects(&context, rects.data(), int(rects.size()));
        for (auto& rect : rects) {
            auto& area = areas[rect.id];
            area.isPlaced = rect.was_packed;
            if (!rect.was_packed) continue;
            area.x = rect.x * KGrid;
            area.y = rect.y * KGrid;
            taken = std::max(taken, (rect.y + rect.h) * KGrid);
        }
    }
    return taken;
}
