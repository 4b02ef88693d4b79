/*
 * Shows as many child images as there are stars to see, all with the picture of one kind.
 */
#include "ui/widgets/ItemStarH.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemStarH) {}

void ItemStarH::SetStar(int32_t star, bool isForHero) {
    constexpr int KStarsOfKind = 5, KHighFrom = 8;  // the second for all but heroes
    // A hero's 5 is kind 0 and his 6 is (6 - 1) / 5 = 1, with 6 - 5 = 1 star left to show. For
    // others 7 is kind 1 and 8 is kind 2.
    const int kind = star <= KStarsOfKind ? 0
                     : isForHero          ? std::min((star - 1) / KStarsOfKind, 2)
                     : star < KHighFrom   ? 1
                                          : 2;
    if (isForHero) star -= kind * KStarsOfKind;
    constexpr std::string_view KPictures[] = {"星星初级", "星星中级", "星星高级"};
    int place = 0;
    for (auto& image : Host().Children()) {
        Fill(image).Picture("", XConsts::KAtlasCommon, KPictures[kind]);
        image->SetActive(place++ < star);
    }
}

}  // namespace ui
