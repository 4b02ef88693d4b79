/*
 * Describes one special portrait or frame: the object's type picks the heading and the config
 * table, its id the record with name and text.
 */
#include "ui/settings/PortraitInfoUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/frame.pb.h"
#include "config/tables/portrait.pb.h"
#include "framework/Fill.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemObjectPortrait.h"

namespace ui {

using framework::GetString;

COMPONENT(PortraitInfoUI) {}

void PortraitInfoUI::ShowObject(const Msg::LootObject& object) {
    SetData(object.objtype(), object.param1());
}

void PortraitInfoUI::SetData(Msg::TObjectType objectType, int32_t id) {
    Need<ItemObjectPortrait>("Item")->SetData(objectType, id);
    if (objectType == Msg::EObject_PortraitSpecial)
        Describe<Config::portrait>("UI_SpecialPortrait", id);
    else if (objectType == Msg::EObject_PortraitFrame)
        Describe<Config::frame>("UI_PortraitFrame", id);
}

// The template can be defined here, below its use, because SetData in this same file is what
// instantiates it.
template <class Table>
void PortraitInfoUI::Describe(std::string_view kind, int32_t id) {
    framework::Fill(this).Text("Kind", GetString(kind));
    // Without a record only the heading is set.
    if (const auto record = config::CfgMgr::GetRecordById<Table>(id))
        framework::Fill(this)
            .Text("Name", GetString(record->name()))
            .Text("TextDesc", GetString(record->desc()));
}

}  // namespace ui
