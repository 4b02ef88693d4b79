#include "ui/widgets/ItemCommonObject.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"

namespace ui {

using namespace framework;

COMPONENT(ItemCommonObject) {}

void ItemCommonObject::SetData(const Msg::LootObject& obj, bool isShowNum) {
    std::string icon(XConsts::KObjectIconSpriteName[obj.objtype()]);
    auto& qualities = config::LuaFunc::instance().KObjectQuality;
    auto known = qualities.find(obj.objtype());
    int32_t quality = known == qualities.end() ? Msg::EQuality_White : known->second;
    if (obj.objtype() == Msg::EObject_UsableItem)
        if (auto item = config::CfgMgr::GetRecordById<Config::item_usable>(obj.param1())) {
            icon = item->icon();
            quality = item->quality();
        }
    const std::string count =
        isShowNum && obj.num() ? config::LanguageManager::instance().FormatNumber(obj.num()) : "";
    Fill(this)
        .Picture("", XConsts::KAtlasCommon, XConsts::KQualityBgSpriteName[quality])
        .Picture("Icon", XConsts::KAtlasCommon, icon)
        .Text("Count", count);
}

}  // namespace ui
