#include "tools/bake/Pages.h"

#include <algorithm>
#include <map>

#include "tools/drawing/Packing.h"

namespace {

constexpr int KUsualPage = 512, KStep = 16;
// Sprites lie on this grid, so that halved textures keep them apart and show each at half its
// place.
constexpr int KGrid = 4;

int OnGrid(int pixels) {
    return (pixels + KGrid - 1) / KGrid * KGrid;
}

int SideFor(const Area& area) {
    int side = KUsualPage;
    while (side < std::max(area.width, area.height)) side *= 2;
    return std::min(side, KLargestPage);
}

// Takes what fits on one page out of the list: on the smallest that holds all, else on a full one.
Page FillPage(std::vector<Area>& areas, int side) {
    int widest = 0;
    for (const Area& area : areas) widest = std::max(widest, area.width);
    Page page{side, PutOnPage(areas, side, side)};
    std::vector<Area> best = areas;
    if (std::ranges::all_of(best, &Area::isPlaced)) {
        for (int width = widest; width < side; width += KStep) {
            const int height = PutOnPage(areas, width, side);
            if (!std::ranges::all_of(areas, &Area::isPlaced)) continue;
            if (width * height >= page.width * page.height) continue;
            page = {width, height};
            best = areas;
        }
    }
    for (const Area& area : best)
        if (area.isPlaced) page.places.push_back({area.sprite, area.x, area.y});
    std::erase_if(best, [](const Area& area) { return area.isPlaced; });
    areas = std::move(best);
    return page;
}

}  // namespace

// The game loads whole pages: small pictures don't wait for many others, nor for large ones.
std::vector<Page> LayOut(const std::vector<Painted>& sprites) {
    std::map<int, std::vector<Area>> areasBySide;
    for (int i = 0; i < int(sprites.size()); ++i) {
        const Area area{i, OnGrid(sprites[i].picture.width), OnGrid(sprites[i].picture.height)};
        areasBySide[SideFor(area)].push_back(area);
    }
    std::vector<Page> pages;
    for (auto& [side, areas] : areasBySide)
        while (!areas.empty()) pages.push_back(FillPage(areas, side));
    return pages;
}
