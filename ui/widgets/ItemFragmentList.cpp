/*
 * Shows an ItemFragment with a bar of owned against needed pieces. The price depends on the stars
 * that the inner item ends up with, and the red point lights when the pieces suffice.
 */
#include "ui/widgets/ItemFragmentList.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(ItemFragmentList) {}

void ItemFragmentList::SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num) {
    _num = num;
    // Must come before Needed(), which reads the item's star. The 0 hides the item's own number.
    Item().SetData(fragmentType, param, star, 0);
    const int32_t needed = Needed();
    // 30 of 60 gives 0.5; without a price the bar is full.
    const float progress = needed ? static_cast<float>(num) / static_cast<float>(needed) : 1;
    Fill(this)
        .Bar("ProgressBar", progress)
        .Text("ProgressText", std::to_string(num) + "/" + std::to_string(needed))
        .Picture("ImgSlider", XConsts::KAtlasCommon,
                 progress >= 1 ? "碎片已满进度条" : "碎片未满进度条")
        .Shown("RedPoint", IsCanSummon());
}

int32_t ItemFragmentList::Needed() const {
    auto& needed = config::LuaFunc::instance().KFragmentNumRequired;
    auto found = needed.find(Star());
    return found == needed.end() ? 0 : found->second;
}

bool ItemFragmentList::IsCanSummon() const {
    return _num >= Needed();
}

}  // namespace ui
