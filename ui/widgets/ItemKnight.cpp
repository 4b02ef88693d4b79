/*
 * Fills the card of a role unit from its row in the table heroes, with a fixed look if there is no
 * row. Whether the quality shows depends on IsChannelTarn: if not, every unit gets the same knight
 * frame and ground. SetData doesn't touch focus, red point, star visibility or grey, so these last
 * until they are set again.
 */
#include "ui/widgets/ItemKnight.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(ItemKnight) {}

void ItemKnight::SetData(int32_t id, int32_t hisLevel) {
    staticID = id;
    level = hisLevel;
    auto row = config::CfgMgr::GetRecordById<Config::heroes>(id);
    // Without a row the card has no stars and the portrait "主角_0".
    const int32_t star = row ? row->star() : 0;
    const bool showsQuality = config::GameConfigManager::instance().IsChannelTarn();
    // Where quality shows, 11 stars bring the golden ground, while 10 keep the knight's and differ
    // only by the frame.
    constexpr int32_t KGolden = 11;
    Fill(this)
        .Picture("ImgPortrait", XConsts::KAtlasHeroIcon, row ? row->image() : "主角_0")
        .Picture("ImgBg", XConsts::KAtlasCommon,
                 showsQuality && star >= KGolden ? "小卡框_品质金背景" : "小卡框_骑士背景")
        .Picture("ImgQuality", XConsts::KAtlasCommon,
                 showsQuality ? XConsts::GetQualityBgByStar(star) : "小卡框_骑士")
        .Text("TextLevel", hisLevel ? framework::GetString("UI_LevelShort", hisLevel) : "");
    Need<ItemStarH>("StarPos")->SetStar(star);
}

void ItemKnight::SetIsFocus(bool focus) {
    Fill(this).Shown("IsFocus", focus);
}

void ItemKnight::SetIsRP(bool shown) {
    Fill(this).Shown("rp", shown);
}

void ItemKnight::SetIsStar(bool shown) {
    Fill(this).Shown("StarPos", shown);
}

void ItemKnight::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

}  // namespace ui
