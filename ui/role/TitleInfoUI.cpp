/*
 * Tells about one title: its name, its description, how long it lasts and the rates it gives.
 * SetData, or ShowObject for a title among loot, stores the id and redraws; Show then looks the
 * record up and passes it to ShowRatesOfAll for the rows.
 */
#include "ui/role/TitleInfoUI.h"

#include <fmt/format.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/title.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Titles.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemObjectPortrait.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::XConsts;

COMPONENT(TitleInfoUI) {}

namespace {

// A duration of 0 means for good. Others are seconds cut down to whole days, so two and a half
// days read as 2.
std::string LastingOf(const Config::title_Record& title) {
    const int32_t days = title.duration() / player::ServerTime::KSecondsOfDay;
    return title.duration() ? std::to_string(days) + " " + GetString("UI_Day")
                            : GetString("UI_Forever");
}

}  // namespace

void TitleInfoUI::ShowObject(const Msg::LootObject& object) {
    SetData(object.param1());
}

void TitleInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&TitleInfoUI::Show);
}

void TitleInfoUI::SetData(int32_t titleID) {
    _titleID = titleID;
    Redraw();
}

// One that the table lacks has nothing to tell.
void TitleInfoUI::Show() {
    const auto found = config::CfgMgr::GetRecordById<Config::title>(_titleID);
    // The default record has empty texts, so the lines below need no check before they read it.
    const auto& title = found ? *found : Config::title::Record::default_instance();
    Need<ItemObjectPortrait>("Item")->SetData(Msg::EObject_Title, _titleID);
    Fill(this)
        .Text("Name", GetString(title.name()))
        .Text("TextDesc", GetString(title.desc()))
        .Shown("TextTitlePro", bool(found))
        .Text("Kind", found ? GetString("UI_TimeLimit") + ": " + LastingOf(title) : "");
    ShowRatesOfAll(title);
}

// They are for all heroes, which each row says.
void TitleInfoUI::ShowRatesOfAll(const Config::title_Record& title) {
    framework::FillRows(
        Need<Node>("Rates"), "UIForm/Heroes/Figure", player::Titles::RatesOf(title),
        [](const Ref<Node>& row, const auto& rate) {
            // Two text keys, one for the whole and one for the property, which are joined into one
            // name.
            const std::string whose[] = {"UI_Whole",
                                         std::string(XConsts::KPropertyName[rate.first])};
            // Rates are fractions: 0.05 becomes +5.00%.
            Fill(row)
                .Text("Name", config::LanguageManager::instance().GetStringConcatenateByKey(whose))
                .Text("Num", fmt::format("+{:.2f}%", rate.second * 100));
        });
}

}  // namespace ui
