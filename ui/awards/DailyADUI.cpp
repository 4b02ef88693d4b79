/*
 * Lists the gifts for the day's films and lets the player take the next one. ShowGifts sets the
 * number of rows, the list asks FillRow for their content, and the day's progress decides how each
 * looks. A click runs Take, which waits for the film, requests the gift and shows it. Beside this,
 * CountDown keeps writing the time left until the next day.
 */
#include "ui/awards/DailyADUI.h"

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "ui/basics/Advertisement.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(DailyADUI) {}

void DailyADUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("grid1")->filled.Add(this, &DailyADUI::FillRow);
    OnRowClick("grid1", "GetButton", &DailyADUI::Take);
    Draw(&DailyADUI::ShowGifts);
}

void DailyADUI::OnEnable() {
    RunWhileShown(CountDown());
}

void DailyADUI::ShowGifts() {
    Need<RecyclingList>("grid1")->SetCount(PlayerData::instance().welfare->DailyAdAward.size());
}

void DailyADUI::FillRow(Ref<Node> row, int index) {
    const auto& player = PlayerData::instance();
    // The progress serves as the index of the next gift. At 2, rows 0 and 1 show Image_Msp and no
    // button, row 2 is marked and its button works, and the rows after it have a button that
    // cannot be used.
    const int32_t next = player.welfare->DailyAdProgress;
    row->Need<ItemCommonObject>("FaremParent")->SetData(*player.welfare->DailyAdAward[index], true);
    Fill(row)
        .Shown("bg_switch", index == next)
        .Shown("Image_Msp", index < next)
        .Shown("GetButton", index >= next)
        .Usable("GetButton", index == next)
        .Shown("GetButton/Content/Icon", !player.purchases->IsIgnoreAd());
}

// Until the day's films begin anew. The last second stays.
Routine DailyADUI::CountDown() {
    constexpr int32_t KMinute = 60, KHour = 3600;
    while (true) {
        const auto& time = *PlayerData::instance().serverTime;
        const int32_t left = time.LeftUntil(time.NextDay());
        // With 3725 seconds left the text gives 1 hour, 2 minutes and 5 seconds.
        if (left >= 1)
            Fill(this).Text("Reset",
                            config::Format("{0}: {1} {2} {3} {4} {5} {6}",
                                           GetString("UI_HeroDecomposeResetButton"), left / KHour,
                                           GetString("UI_NewSummonHour"), left % KHour / KMinute,
                                           GetString("UI_NewSummonMinute"), left % KMinute,
                                           GetString("UI_NewSummonSecond")));
        // Looking several times a second keeps the shown second from lagging noticeably behind.
        co_await RealSeconds(0.2);
    }
}

Routine DailyADUI::Take(int index) {
    if (!co_await Advertisement::IsWatched(Advertisement::KDaily)) co_return;
    Msg::GetDailyAdAwardR wish;
    // The request counts gifts from 1 and the rows from 0: row 2 asks for 3.
    wish.set_progress(index + 1);
    const auto end = co_await player::Answer<Msg::GetDailyAdAwardA>(wish);
    // After a lost answer Forget is not called; the tip below needs end to be true as well.
    if (!end.IsLost()) Advertisement::Forget(Advertisement::KDaily);
    if (end) framework::TipsMgr::ShowObjectTips(end->award());
}

}  // namespace ui
