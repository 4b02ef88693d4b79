/*
 * Switches child nodes by their order, the first being tier 1: shown up to maxTier, lit up to
 * curTier.
 */
#include "ui/widgets/ItemTier.h"

namespace ui {

COMPONENT(ItemTier) {}

void ItemTier::SetTier(int32_t maxTier, int32_t curTier) {
    int32_t tier = 0;
    for (auto& stud : Host().Children()) {
        ++tier;
        stud->SetActive(tier <= maxTier);
        stud->Need<engine::Node>("Light")->SetActive(tier <= curTier);
    }
}

engine::Ref<engine::Node> ItemTier::Light(int32_t tier) const {
    const auto studs = static_cast<int32_t>(Host().ChildCount());
    // Null for a tier that has no stud.
    return tier >= 1 && tier <= studs ? Host().Child(tier - 1)->Find("Light") : nullptr;
}

}  // namespace ui
