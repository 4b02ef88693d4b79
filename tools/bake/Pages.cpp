#include "tools/bake/Pages.h"

#include <algorithm>
#include <cstring>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace {

constexpr int KGrid = 4;  // pictures start on it, so that halved textures keep them apart

int toGrid(int size) {
    return (size + KGrid - 1) / KGrid;
}

bool pack(std::vector<stbrp_rect>& rects, int width) {
    stbrp_context context;
    std::vector<stbrp_node> nodes(toGrid(width));
    stbrp_init_target(&context, toGrid(width), toGrid(KLargestPage), nodes.data(),
                      int(nodes.size()));
    return stbrp_pack_rects(&context, rects.data(), int(rects.size()));
}

// Takes what fits on one page out of the list.
Page fillPage(std::vector<stbrp_rect>& rects) {
    long area = 0;
    for (const auto& rect : rects) area += long(rect.w) * rect.h * KGrid * KGrid;
    Page page;
    for (page.width = 64; long(page.width) * page.width < area && page.width < KLargestPage;)
        page.width *= 2;
    while (!pack(rects, page.width) && page.width < KLargestPage) page.width *= 2;

    for (const auto& rect : rects) {
        if (!rect.was_packed) continue;
        page.places.push_back({rect.id, rect.x * KGrid, rect.y * KGrid});
        page.height = std::max(page.height, (rect.y + rect.h) * KGrid);
    }
    std::erase_if(rects, [](const auto& rect) { return rect.was_packed; });
    return page;
}

}  // namespace

std::vector<Page> layOut(const std::vector<Painted>& sprites) {
    std::vector<stbrp_rect> rects;
    for (const Painted& sprite : sprites)
        rects.push_back({int(rects.size()), toGrid(sprite.picture.width),
                         toGrid(sprite.picture.height), 0, 0, 0});
    std::vector<Page> pages;
    while (!rects.empty()) pages.push_back(fillPage(rects));
    return pages;
}
