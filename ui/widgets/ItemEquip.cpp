/*
 * Fills an equipment cell from a table row or, for a random piece, from a bare quality and star.
 * Both ways meet in Show, which writes the picture, ground, number and stars. Grey, red point and
 * selection are separate and outlast a new SetData.
 */
#include "ui/widgets/ItemEquip.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(ItemEquip) {}

void ItemEquip::SetData(int32_t equipID, int32_t num) {
    auto row = config::CfgMgr::GetRecordById<Config::equip>(equipID);
    // An unknown ID changes nothing: the earlier picture, EquipID and Num all stay.
    if (!row) return;
    _equipID = equipID;
    _num = num;
    Show(row->image_name(), row->quality(), row->star(), num);
}

void ItemEquip::SetRandomEquip(int32_t quality, int32_t star, int32_t num) {
    Show("randomEquip", quality, star, num);
}

// quality is used directly as an index into KQualityBgSpriteName, so it must have an entry there.
void ItemEquip::Show(std::string_view picture, int32_t quality, int32_t star, int32_t num) {
    Fill(this)
        .Picture("ImageIcon", XConsts::KAtlasEquip, picture)
        .Picture("ImageQualityBg", XConsts::KAtlasCommon, XConsts::KQualityBgSpriteName[quality])
        .Text("TextNum", num ? std::to_string(num) : "");
    Need<ItemStarH>("StarPos")->SetStar(star);
}

void ItemEquip::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

void ItemEquip::ShowRedPoint(bool isShow) {
    Fill(this).Shown("ImageRedPoint", isShow);
}

void ItemEquip::SetSelected(bool isSelect) {
    Fill(this).Shown("ImageSelected", isSelect);
}

}  // namespace ui
