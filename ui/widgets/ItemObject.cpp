/*
 * Draws an icon on a quality ground, with a number. For most kinds both come from tables by object
 * type; usable items go to ShowUsableItem, which reads them from the row of _param. SetData
 * therefore stores its arguments before it branches. SetEmpty changes only the picture, so the
 * getters still give the last data.
 */
#include "ui/widgets/ItemObject.h"

#include "config/LuaFunc.h"
#include "config/ThingKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"

namespace ui {

using namespace framework;

COMPONENT(ItemObject) {}

constexpr int32_t KHoursOfLoot = 3;  // its kind among the usable items

void ItemObject::SetData(Msg::TObjectType objType, int32_t param, int64_t num) {
    _objType = objType;
    _param = param;
    _num = num;
    // The hours are hidden first for all; only ShowUsableItem can show them again.
    Fill(this).Text("TextNum", num ? Number(num) : "").Shown("NodeTime", false);
    if (objType == Msg::EObject_UsableItem) return ShowUsableItem();
    auto& qualities = config::LuaFunc::instance().KObjectQuality;
    auto known = qualities.find(objType);
    // A kind without an entry gets the white ground.
    SetQualtiy(known == qualities.end() ? Msg::EQuality_White : known->second);
    Fill(this).Picture("ImgIcon", XConsts::KAtlasCommon, config::ThingKind::Of(objType).picture);
}

void ItemObject::ShowUsableItem() {
    auto item = config::CfgMgr::GetRecordById<Config::item_usable>(_param);
    // An unknown item also loses the number that SetData has just written.
    if (!item) return SetEmpty();
    SetQualtiy(static_cast<Msg::TQualityType>(item->quality()));
    Fill(this).Picture("ImgIcon", XConsts::KAtlasCommon, item->icon());
    // num may be empty, so its size is checked before num(0) is read. A num(0) of 8 gives "8" and
    // the word for hours.
    if (item->item_type() == KHoursOfLoot && item->num_size() > 0)
        Fill(this)
            .Shown("NodeTime", true)
            .Text("TextTime", std::to_string(item->num(0)) + GetString("UI_Hour"));
}

void ItemObject::SetEmpty() {
    Fill(this)
        .Picture("ImgQualityBg", "Kit", "cell-none")
        .Picture("ImgIcon", "Kit", "nothing")
        .Text("TextNum", "")
        .Shown("NodeTime", false);
}

void ItemObject::SetQualtiy(Msg::TQualityType quality) {
    Fill(this).Picture("ImgQualityBg", XConsts::KAtlasCommon,
                       XConsts::KQualityBgSpriteName[quality]);
}

// Hides the text without clearing it, and a later SetData doesn't show it again.
void ItemObject::ShowNum(bool isShow) {
    Fill(this).Shown("TextNum", isShow);
}

}  // namespace ui
