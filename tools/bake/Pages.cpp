#include "tools/bake/Pages.h"

#include <algorithm>

#include "tools/drawing/Packing.h"

namespace {

// Takes what fits on one page out of the list.
Page FillPage(std::vector<Area>& areas) {
    long all = 0;
    for (const Area& area : areas) all += long(area.width) * area.height;
    Page page;
    page.width = 64;
    while (long(page.width) * page.width < all && page.width < KLargestPage) page.width *= 2;
    page.height = PutOnPage(areas, page.width, KLargestPage);
    while (page.width < KLargestPage && !std::ranges::all_of(areas, &Area::isPlaced)) {
        page.width *= 2;
        page.height = PutOnPage(areas, page.width, KLargestPage);
    }
    for (const Area& area : areas)
        if (area.isPlaced) page.places.push_back({area.sprite, area.x, area.y});
    std::erase_if(areas, [](const Area& area) { return area.isPlaced; });
    return page;
}

}  // namespace

std::vector<Page> LayOut(const std::vector<Painted>& sprites) {
    std::vector<Area> areas;
    for (const Painted& sprite : sprites)
        areas.push_back({int(areas.size()), sprite.picture.width, sprite.picture.height});
    std::vector<Page> pages;
    while (!areas.empty()) pages.push_back(FillPage(areas));
    return pages;
}
