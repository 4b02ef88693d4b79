/*
 * Lists the gifts of the award table in rows with a countdown to the next one, and asks the server
 * for a gift on a tap. ShowGifts draws both the rows and the clock, and HideWait takes the clock
 * away once it has run out. Take shows what the server gave and closes the form when no further
 * award follows.
 */
#include "ui/awards/RookieAwardUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_award.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "ui/welfare/ItemLoginAward.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(RookieAwardUI) {}

void RookieAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnReceive", &RookieAwardUI::Take);
    Need<Countdown>("TimeText")->ended.Add(this, &RookieAwardUI::HideWait);
    Draw(&RookieAwardUI::ShowGifts);
}

void RookieAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::Reports::Current().SendEvent("online_award", {"open_ui", 0});
}

void RookieAwardUI::ShowGifts() {
    framework::FillRows(
        Need<Node>("Gifts"), "UIForm/ItemLoginAward",
        CfgMgr::GetTable<Config::rookie_award>()->records(),
        [](const Ref<Node>& row, auto& gift) { row->Need<ItemLoginAward>("")->SetData(gift); });
    const int64_t end = PlayerData::instance().welfare->NextRookieAwardAt();
    // An end reached just now, with 0 left, still counts as waiting. One already past gives less
    // than 0, hides "Next" and leaves the countdown unset.
    const bool waits = PlayerData::instance().serverTime->LeftUntil(end) >= 0;
    Fill(this).Shown("Next", waits);
    if (waits) Need<Countdown>("TimeText")->SetEnd(end);
}

void RookieAwardUI::HideWait() {
    Fill(this).Shown("Next", false);
}

// Whether it is time the server decides.
Routine RookieAwardUI::Take() {
    const auto end = co_await player::Answer<Msg::GetRookieAwardA>(Msg::GetRookieAwardR(),
                                                                   player::Refusal::ToldByCaller);
    // ToldByCaller leaves it to this form to tell of a refusal, so this has to come before the
    // return below.
    if (end.Err()) TipsMgr::ShowErrTips(end.Err());
    if (!end) co_return;
    TipsMgr::ShowObjectTips(end->award());
    // Asked after the answer, so that it is the award after the one just taken.
    if (!PlayerData::instance().welfare->NextRookieAward()) CloseUIForm();
}

}  // namespace ui
