/*
 * Shows a five-day top-up run and claims its awards, one for each day and a final one kept under
 * day 0. The page serves two runs: the offer's id decides both which run and which award table are
 * read, so the two match. OnCreate registers three drawing functions, and OnOpened picks the day
 * they start with. A click on a day changes _day and redraws; a claim sends a day's number, where
 * 0 asks for the final award.
 */
#include "ui/activities/DailyRechargePage.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/DailyRecharge.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/offers/Banner.h"
#include "ui/offers/OfferBoard.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using namespace engine;
using config::Format;
using framework::GetString;
using player::PlayerData;

COMPONENT(DailyRechargePage) {}

namespace {

// The final award shares the award table and the status map with the days, under key 0. Real days
// therefore count from 1, and a loop over the statuses has to leave 0 out.
constexpr int32_t KFinalAward = 0, KDays = 5;

int32_t StatusOf(const Msg::DailyRechargeInfo& run, int32_t day) {
    return proto::ValueOf(run.rechargestatus(), day);
}

// "Top up on five days (2/5)", in red until it is reached.
std::string WithProgress(const std::string& text, float done, int32_t wanted) {
    // Once the goal is reached, wanted is printed twice and any surplus stays hidden: 2 of 5 reads
    // 2/5 with a red 2, while 7 of 5 reads 5/5.
    const bool isReached = done >= static_cast<float>(wanted);
    return Format(isReached ? "{0}（{2}/{2}）" : "{0}（<color=#A93230>{1}</color>/{2}）", text,
                  done, wanted);
}

}  // namespace

void DailyRechargePage::OnCreate() {
    OnRowClick("Days", "", [this](int index) {
        // Rows count from 0 and days from 1, so the third row, index 2, chooses day 3.
        _day = index + 1;
        Redraw();
    });
    OnClick("GoToGetBtn", &DailyRechargePage::GoTo);
    Need<ClaimButton>("Claim")->clicked.Add(this, [this] { Run(Claim(_day)); });
    Need<ClaimButton>("EndReceive")->clicked.Add(this, [this] {
        Run(Claim(KFinalAward));
        Host().Above<framework::BaseUIForm>()->CloseUIForm();
    });
    Draw(&DailyRechargePage::ShowDays);
    Draw(&DailyRechargePage::ShowDay);
    Draw(&DailyRechargePage::ShowFinal);
}

bool DailyRechargePage::IsOfRookies() const {
    return _offer.id == "DailyRechargeRookie";
}

// Gives an empty message instead of null when the player has no such run, so callers can read it
// unchecked: curday is 0, the total is 0 and the status map has no entries.
player::Kept<Msg::DailyRechargeInfo> DailyRechargePage::TheRun() const {
    const auto& runs = *PlayerData::instance().dailyRecharge;
    const auto run = IsOfRookies() ? runs.DailyRechargeRookie : runs.DailyRechargeActivity;
    return run ? run : std::make_shared<Msg::DailyRechargeInfo>();
}

const player::StaticData::RechargeAwards& DailyRechargePage::Awards() const {
    return IsOfRookies() ? player::StaticData::StaticDataRechargeRookie()
                         : player::StaticData::StaticDataRechargeActivity();
}

// Falls back to 0 when the table has no final record; ShowFinal returns before it asks in that
// case.
int32_t DailyRechargePage::WantedInAll() const {
    const auto last = Awards().find(KFinalAward);
    return last == Awards().end() ? 0 : last->second->req_rmb();
}

// Needs the total sum and the days as well: one day still marked NotSatisfied is enough to hold
// the award back. Key 0 is skipped because it holds the final award's own status, not that of a
// day.
bool DailyRechargePage::IsFinalEarned() const {
    const auto run = TheRun();
    return run->totalaccumulatedrmb() >= static_cast<float>(WantedInAll()) &&
           std::ranges::none_of(run->rechargestatus(), [](auto& day) {
               return day.key() != KFinalAward &&
                      day.value() == Msg::EDailyRechargeStatus_NotSatisfied;
           });
}

void DailyRechargePage::OnOpened() {
    // The empty run from TheRun has curday 0, which is the final award's key; the lower bound of 1
    // keeps the choice on a real day.
    _day = std::max(TheRun()->curday(), 1);
}

void DailyRechargePage::ShowDays() {
    const auto run = TheRun();
    const float today = PlayerData::instance().PlayerInfo->dailyaccumulatedrmb();
    // The banner's goal belongs to the run's current day, not to the chosen one. With 30 paid of
    // 50 it gets 30 and a rest of 20; with 60 paid the rest is 0, not -10.
    const auto award = Awards().find(std::max(run->curday(), 1));
    const float wanted = award == Awards().end() ? 0 : static_cast<float>(award->second->req_rmb());
    ShowBanner(*this, _offer,
               Format(GetString("UI_DailyRookietopUp"), today, std::max(wanted - today, 0.f)));
    framework::FillRows(Need<Node>("Days"), "UIForm/Offers/Day", std::array{1, 2, 3, 4, 5},
                        [&](const Ref<Node>& row, int32_t day) {
                            const int32_t status = StatusOf(*run, day);
                            framework::Fill(row)
                                .Text("Number", std::to_string(day))
                                .Shown("Chosen", day == _day)
                                .Shown("Lock", false)
                                .Shown("Taken", status == Msg::EDailyRechargeStatus_Received)
                                .Shown("RedDot", status == Msg::EDailyRechargeStatus_Satisfied);
                        });
}

// Reads the same _day that the "Claim" button sends, so a click on another row moves the awards,
// the button's state and the claim together.
void DailyRechargePage::ShowDay() {
    const int32_t status = StatusOf(*TheRun(), _day);
    if (const auto award = Awards().find(_day); award != Awards().end())
        Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*award->second));
    Need<ClaimButton>("Claim")->SetState(
        player::AwardStateOf(status == Msg::EDailyRechargeStatus_Received,
                             status == Msg::EDailyRechargeStatus_Satisfied));
}

void DailyRechargePage::ShowFinal() {
    const auto last = Awards().find(KFinalAward);
    if (last == Awards().end()) return;
    const auto run = TheRun();
    const bool isTaken = StatusOf(*run, KFinalAward) == Msg::EDailyRechargeStatus_Received;
    const float days = run->curday() >= KDays
                           ? KDays
                           : static_cast<float>(player::MessageExtend::GetCompletedDay(*run));
    // The last object on the award's list stands for the whole of it, so that list must hold at
    // least one: back() on an empty one is undefined.
    Need<ItemCommonObject>("Final")->SetData(config::AwardsOf(*last->second).back(), true);
    framework::Fill(this)
        .Text("Value", std::to_string(last->second->award_value()))
        .Text("FiveDays", WithProgress(GetString("UI_DailyRookieAwardContent1"), days, KDays))
        .Text("InAll", WithProgress(Format(GetString("UI_DailyRookieAwardContent2"), WantedInAll()),
                                    run->totalaccumulatedrmb(), WantedInAll()))
        .Shown("GoToGetBtn", !IsFinalEarned());
    Need<ClaimButton>("EndReceive")->SetState(player::AwardStateOf(isTaken, IsFinalEarned()));
}

void DailyRechargePage::GoTo() {
    Host().Above<OfferBoard>()->Choose(IsOfRookies() ? "LuxuryStarterPack" : "Packs");
}

// The day arrives by value, so choosing another row while the answer is awaited doesn't change
// this claim. Without an answer no gain is shown.
Routine DailyRechargePage::Claim(int32_t day) {
    Msg::GetDailyRechargeAwardR wish;
    wish.set_day(day);
    const auto end = co_await player::Answer<Msg::GetDailyRechargeAwardA>(wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
