/*
 * Shows as many of the last children as there are stars: of five, 2 shows places 3 and 4.
 */
#include "spare/ItemStarV.h"

namespace spare {

COMPONENT(ItemStarV) {}

void ItemStarV::SetStar(int32_t star) {
    auto stars = Host().Children();
    const auto count = static_cast<int32_t>(stars.size());
    // More stars than children change nothing.
    if (star > count) return;
    for (int32_t i = 0; i < count; ++i) stars[i]->SetActive(i >= count - star);  // the lowest first
}

}  // namespace spare
