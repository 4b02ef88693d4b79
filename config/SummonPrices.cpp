#include "config/SummonPrices.h"

#include "config/LuaFunc.h"

namespace config {

std::vector<SummonPrice> SummonPrices(bool isHalfPrice) {
    using namespace Msg;
    auto& script = LuaFunc::instance();
    const int32_t half = isHalfPrice ? 2 : 1;
    const int32_t gifts = script.KFriendSummonGift;
    const int32_t heroic = script.KHeroicSummoneVRmbTenTimes, wonder = script.KWonderSummonCostTen;
    return {
        {ESummonType_Basic, ESummonConsumeType_Scroll, EObject_BaseSummonScroll, 1, 10,
         ERR_SummonScrollNotEnough},
        {ESummonType_Heroic, ESummonConsumeType_Scroll, EObject_HeroicSummonScroll, 1, 10 / half,
         ERR_SummonScrollNotEnough,
         isHalfPrice ? ESummonConsumeType_NULL : ESummonConsumeType_ScrollVrmb},
        {ESummonType_Heroic, ESummonConsumeType_Vrmb, EObject_VRmb, script.KHeroicSummoneVRmbOnce,
         heroic / half, ERR_VRmbNotEnough},
        {ESummonType_Heroic, ESummonConsumeType_ScrollVrmb, EObject_VRmb, heroic, heroic,
         ERR_VRmbNotEnough},
        {ESummonType_Friend, ESummonConsumeType_FriendGift, EObject_FriendGift, gifts, gifts * 10,
         ERR_FriendGiftNotEnough},
        {ESummonType_Wonder, ESummonConsumeType_Wonder, EObject_WonderGem, 1, 10, ERR_ItemNotEnough,
         ESummonConsumeType_WonderVrmb},
        {ESummonType_Wonder, ESummonConsumeType_Vrmb, EObject_VRmb, script.KWonderSummonCostOne,
         wonder, ERR_VRmbNotEnough},
        {ESummonType_Wonder, ESummonConsumeType_WonderVrmb, EObject_VRmb, wonder, wonder,
         ERR_VRmbNotEnough},
        {ESummonType_NULL, ESummonConsumeType_NULL, EObject_MiracleGem, 1, 10,
         ERR_MiracleGemNotEnough},
    };
}

}  // namespace config
