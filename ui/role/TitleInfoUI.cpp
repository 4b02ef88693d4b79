#include "ui/role/TitleInfoUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/title.pb.h"
#include "framework/Fill.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Titles.h"
#include "proto/Records.pb.h"
#include "ui/role/Rates.h"
#include "ui/widgets/ItemObjectPortrait.h"

namespace ui {

using framework::GetString;

COMPONENT(TitleInfoUI) {}

void TitleInfoUI::ShowObject(const Msg::LootObject& object) {
    SetData(object.param1());
}

void TitleInfoUI::SetData(int32_t titleID) {
    Need<ItemObjectPortrait>("Item")->SetData(Msg::EObject_Title, titleID);
    const auto record = config::CfgMgr::GetRecordById<Config::title>(titleID);
    if (!record) return;
    framework::Fill(this)
        .Text("Name", GetString(record->name()))
        .Text("TextDesc", GetString(record->desc()))
        .Text("Kind", GetString("UI_TimeLimit") + ": " +
                          (record->duration() ? std::to_string(record->duration() /
                                                               player::ServerTime::KSecondsOfDay) +
                                                    " " + GetString("UI_Day")
                                              : GetString("UI_Forever")));
    ShowRates(Need<engine::Node>("Rows"), player::Titles::RatesOf(*record));
}

}  // namespace ui
