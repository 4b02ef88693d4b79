/*
 * Picks a pack's background from its place in the list of packs, which must run from the cheapest
 * to the dearest.
 */
#include "ui/offers/PackGround.h"

#include <algorithm>

namespace ui {

std::string_view PackGround(const std::vector<std::string>& packs, const std::string& pack) {
    static constexpr std::string_view KGrounds[] = {
        "宠物礼包_等级底板_蓝色", "宠物礼包_等级底板_紫色", "宠物礼包_等级底板_黄色"};
    // With five packs, places 0 and 1 get the first two pictures and places 2 to 4 the last. A
    // pack that isn't in the list gets the place after its end.
    const auto place = std::ranges::find(packs, pack) - packs.begin();
    return KGrounds[std::min<size_t>(place, std::size(KGrounds) - 1)];
}

}  // namespace ui
