#include "ui/widgets/HeroQuality.h"

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "framework/XConsts.h"

namespace ui {

using framework::XConsts;

namespace {

// By star.
constexpr framework::PictureTable KFramesOfFragments{
    {"小卡框_碎片品质灰", "小卡框_碎片品质绿", "小卡框_碎片品质蓝", "小卡框_碎片品质紫",
     "小卡框_碎片品质橙", "小卡框_碎片品质红", "小卡框_碎片品质金"}};

}  // namespace

HeroQuality::HeroQuality(const Config::heroes_Record& row) : ground("小卡框_品质普通背景") {
    constexpr int32_t KGolden = 11, KPurple = 3;  // stars
    auto& settings = config::GameConfigManager::instance();
    if (!settings.IsHeroBgQuality) {
        frame = XConsts::KVCampBgSpriteName[row.camp()];
        return;
    }
    if (row.star() < KPurple) {
        frame = XConsts::KHeroQualityBgSpriteName[row.star()];
        fragment = KFramesOfFragments[row.star()];
        return;
    }
    const bool isLegend = config::IsLegend(row.id());
    frame = isLegend ? "小卡框_品质橙" : "小卡框_品质紫";
    fragment = isLegend ? "小卡框_碎片品质橙" : "小卡框_碎片品质紫";
    if (!settings.IsChannelTarn() || !isLegend) return;
    frame = XConsts::GetQualityBgByStar(row.star());
    if (row.star() >= KGolden) ground = "小卡框_品质金背景";
}

std::string_view GroundOf(int32_t camp) {
    static constexpr framework::NameTable KGrounds{{"ground-none", "ground-water", "ground-fire",
                                                    "ground-wood", "ground-light", "ground-dark"}};
    return KGrounds[camp < KGrounds.Size() ? camp : 0];
}

}  // namespace ui
