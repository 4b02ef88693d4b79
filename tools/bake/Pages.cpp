#include "tools/bake/Pages.h"

#include <algorithm>
#include <map>

#include "tools/drawing/Packing.h"

namespace {

constexpr int KUsualPage = 512;

int SideFor(const Area& area) {
    int side = KUsualPage;
    while (side < std::max(area.width, area.height)) side *= 2;
    return std::min(side, KLargestPage);
}

// Takes what fits on one page out of the list.
Page FillPage(std::vector<Area>& areas, int side) {
    long all = 0;
    for (const Area& area : areas) all += long(area.width) * area.height;
    Page page;
    for (page.width = 64; long(page.width) * page.width < all && page.width < side;)
        page.width *= 2;
    page.height = PutOnPage(areas, page.width, side);
    while (page.width < side && !std::ranges::all_of(areas, &Area::isPlaced)) {
        page.width *= 2;
        page.height = PutOnPage(areas, page.width, side);
    }
    for (const Area& area : areas)
        if (area.isPlaced) page.places.push_back({area.sprite, area.x, area.y});
    std::erase_if(areas, [](const Area& area) { return area.isPlaced; });
    return page;
}

}  // namespace

// The game loads whole pages: small pictures don't wait for many others, nor for large ones.
std::vector<Page> LayOut(const std::vector<Painted>& sprites) {
    std::map<int, std::vector<Area>> areasBySide;
    for (int i = 0; i < int(sprites.size()); ++i) {
        const Area area{i, sprites[i].picture.width, sprites[i].picture.height};
        areasBySide[SideFor(area)].push_back(area);
    }
    std::vector<Page> pages;
    for (auto& [side, areas] : areasBySide)
        while (!areas.empty()) pages.push_back(FillPage(areas, side));
    return pages;
}
