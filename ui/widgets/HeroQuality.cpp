/*
 * Chooses the pictures of a hero's card from his camp, stars and legend status. Without
 * IsHeroBgQuality the camp alone picks the frame from one of two tables; with it the stars and the
 * legend status decide. Ground starts as the plain one and fragment as empty, and both stay so
 * unless a later branch sets them.
 */
#include "ui/widgets/HeroQuality.h"

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "framework/XConsts.h"

namespace ui {

using framework::XConsts;

namespace {

// By camp.
constexpr framework::PictureTable KFramesOfLegends{{"人物碎片底板_万能", "多彩头像背景-蓝",
                                                    "多彩头像背景-红", "多彩头像背景-绿",
                                                    "多彩头像背景-黄", "多彩头像背景-紫"}};
// By star.
constexpr framework::PictureTable KFramesOfFragments{
    {"小卡框_碎片品质灰", "小卡框_碎片品质绿", "小卡框_碎片品质蓝", "小卡框_碎片品质紫",
     "小卡框_碎片品质橙", "小卡框_碎片品质红", "小卡框_碎片品质金"}};

}  // namespace

HeroQuality::HeroQuality(const Config::heroes_Record& row) : ground("小卡框_品质普通背景") {
    constexpr int32_t KGolden = 11, KPurple = 3;  // stars
    const bool isLegend = config::IsLegend(row.id());
    auto& settings = config::GameConfigManager::instance();
    if (!settings.IsHeroBgQuality) {
        frame = (isLegend ? KFramesOfLegends : XConsts::KVCampBgSpriteName)[row.camp()];
        return;
    }
    // Stars 0 to 2 index the tables; from 3 on the colour depends on being a legend.
    if (row.star() < KPurple) {
        frame = XConsts::KHeroQualityBgSpriteName[row.star()];
        fragment = KFramesOfFragments[row.star()];
        return;
    }
    frame = isLegend ? "小卡框_品质橙" : "小卡框_品质紫";
    fragment = isLegend ? "小卡框_碎片品质橙" : "小卡框_碎片品质紫";
    if (!settings.IsChannelTarn() || !isLegend) return;
    // Only legends under IsChannelTarn() get here: at 10 stars the frame alone is replaced, at 11
    // the ground as well.
    frame = XConsts::GetQualityBgByStar(row.star());
    if (row.star() >= KGolden) ground = "小卡框_品质金背景";
}

std::string_view GroundOf(int32_t camp) {
    static constexpr framework::NameTable KGrounds{{"ground-none", "ground-water", "ground-fire",
                                                    "ground-wood", "ground-light", "ground-dark"}};
    // A camp of 6 lies past the six names and gets "ground-none".
    return KGrounds[camp < KGrounds.Size() ? camp : 0];
}

}  // namespace ui
