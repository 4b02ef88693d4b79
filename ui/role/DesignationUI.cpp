/*
 * Lists the player's titles that still hold, shows one in detail and lets him wear it. OnOpen
 * collects the ids into _titles, and Choose picks one, reports it as known and redraws both grid
 * and details. Rows are addressed by index while the choice is kept as an id, so _titles has to
 * match the grid when a row is tapped. When the countdown ends, RunOut builds the list anew and
 * either picks its first title or closes the form.
 */
#include "ui/role/DesignationUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/title.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Titles.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/role/Rates.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemObjectPortrait.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::PlayerData;

COMPONENT(DesignationUI) {}

namespace {

// All that haven't run out, also those that the table lacks.
std::vector<int32_t> TitlesToShow() {
    auto& player = PlayerData::instance();
    std::vector<int32_t> shown;
    for (auto& [id, title] : player.titles->TitleList()) {
        const int64_t end = player.titles->EndOf(id);
        // An end of 0 means that the title doesn't run out.
        if (!end || player.serverTime->LeftUntil(end) > 0) shown.push_back(id);
    }
    return shown;
}

}  // namespace

void DesignationUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Grid", "", &DesignationUI::Choose);
    OnClick("BtnSaveTitle", &DesignationUI::WearIt);
    Need<Countdown>("Times")->ended.Add(this, &DesignationUI::RunOut);
    Draw(&DesignationUI::Show);
}

void DesignationUI::OnOpen() {
    BaseUIForm::OnOpen();
    auto& player = PlayerData::instance();
    const auto& role = *player.RoleHero;
    UIModelManager::ShowHero(role.Record()->prefab(), Need<Node>("RoleRawImage"), role.Star());
    _titles = TitlesToShow();
    // The form opens with the title that is worn, or with the first one if the worn title isn't in
    // the list. With an empty list nothing is chosen.
    const auto worn = std::ranges::find(_titles, player.PlayerInfo->showtitle());
    if (!_titles.empty()) Choose(worn == _titles.end() ? 0 : int(worn - _titles.begin()));
}

void DesignationUI::Choose(int index) {
    _chosen = _titles[static_cast<size_t>(index)];
    // This comes before the redraw, because Show reads isnew for the marks in the grid.
    PlayerData::instance().titles->KnowNewTitle(_chosen);
    Redraw();
}

// It can't be worn any more. One frame later the others are left, if there are any.
Routine DesignationUI::RunOut() {
    // With 0 chosen, WearIt does nothing during the wait.
    _chosen = 0;
    co_await NextFrame();
    // The form may have been closed during that frame.
    if (!IsStillOpen()) co_return;
    _titles = TitlesToShow();
    if (PlayerData::instance().titles->GetValidTitleNum() > 0)
        Choose(0);
    else
        CloseUIForm();
}

void DesignationUI::Show() {
    framework::FillRows(Need<Node>("Grid"), "UIForm/ItemObjectPortrait", _titles,
                        [this](const Ref<Node>& row, int32_t id) {
                            const auto title = PlayerData::instance().titles->TitleList().Get(id);
                            auto sign = row->Need<ItemObjectPortrait>("");
                            sign->SetData(Msg::EObject_Title, id);
                            sign->SetTitleState(id == _chosen);
                            sign->SetTitleRp(title && title->isnew());
                        });
    ShowChosen();
}

void DesignationUI::ShowChosen() {
    auto& player = PlayerData::instance();
    const auto record = config::CfgMgr::GetRecordById<Config::title>(_chosen);
    // A title that the table lacks keeps its sign in the grid, but its details are hidden and the
    // rest is skipped.
    Fill(this)
        .Shown("About", bool(record))
        .Shown("Desig", bool(record))
        .Usable("BtnSaveTitle", _chosen != player.PlayerInfo->showtitle());
    if (!record) return;
    const int64_t end = player.titles->EndOf(_chosen);
    Fill(this)
        .Text("DesignText", GetString(record->name()))
        .Picture("Desig", XConsts::KAtlasPortrait, record->image())
        .Text("TimeTitle", GetString("UI_LeftTime") + ":")
        .Shown("Times", end != 0)
        .Shown("TextForever", end == 0);
    // Just a title with an end gets a countdown, and the end of that countdown leads to RunOut.
    if (end) Need<Countdown>("Times")->SetEnd(end);
    ShowRates(Need<Node>("Property"), player::Titles::RatesOf(*record));
}

void DesignationUI::WearIt() {
    // The button compares ids only, and 0 differs from the id of a worn title, so a tap can come
    // with nothing chosen.
    if (!_chosen) return;
    PlayerData::instance().titles->WearTitle(_chosen);
    CloseUIForm();
}

}  // namespace ui
