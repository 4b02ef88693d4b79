/*
 * Builds the list of summon prices from the script's figures anew at each call, with the discount
 * worked in.
 */
#include "config/SummonPrices.h"

#include "config/LuaFunc.h"

namespace config {

std::vector<SummonPrice> SummonPrices(bool isHalfPrice) {
    using namespace Msg;
    auto& script = LuaFunc::instance();
    // Halving touches only ten heroic summons: 10 scrolls become 5, and the diamonds are divided
    // as integers, so an odd price rounds down. Single summons and other kinds keep their price.
    const int32_t half = isHalfPrice ? 2 : 1;
    const int32_t gifts = script.KFriendSummonGift;
    const int32_t heroic = script.KHeroicSummoneVRmbTenTimes, wonder = script.KWonderSummonCostTen;
    // The order within a kind decides which payment is tried first. At half price, scrolls can't
    // be topped up, as the topped-up row keeps the full price.
    return {
        {ESummonType_Basic, ESummonConsumeType_Scroll, EObject_BaseSummonScroll, 1, 10},
        {ESummonType_Heroic, ESummonConsumeType_Scroll, EObject_HeroicSummonScroll, 1, 10 / half,
         isHalfPrice ? ESummonConsumeType_NULL : ESummonConsumeType_ScrollVrmb},
        {ESummonType_Heroic, ESummonConsumeType_Vrmb, EObject_VRmb, script.KHeroicSummoneVRmbOnce,
         heroic / half},
        {ESummonType_Heroic, ESummonConsumeType_ScrollVrmb, EObject_VRmb, heroic, heroic},
        {ESummonType_Friend, ESummonConsumeType_FriendGift, EObject_FriendGift, gifts, gifts * 10},
        {ESummonType_Wonder, ESummonConsumeType_Wonder, EObject_WonderGem, 1, 10,
         ESummonConsumeType_WonderVrmb},
        {ESummonType_Wonder, ESummonConsumeType_Vrmb, EObject_VRmb, script.KWonderSummonCostOne,
         wonder},
        {ESummonType_Wonder, ESummonConsumeType_WonderVrmb, EObject_VRmb, wonder, wonder},
        {ESummonType_NULL, ESummonConsumeType_NULL, EObject_MiracleGem, 1, 10},
    };
}

}  // namespace config
