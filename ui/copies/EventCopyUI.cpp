/*
 * Shows the event copies of the kind chosen in the tab bar, with the attempts left, and starts
 * them. Kind is read from the tab bar wherever it is needed, so choosing a tab merely rewinds the
 * list and redraws. ShowCopies fills _copies, in which FillRow and StartCopy look up the row
 * index. A copy above the passed rank is fought with a chosen team, while for one already passed
 * the loot is requested directly.
 */
#include "ui/copies/EventCopyUI.h"

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "engine/core/Lists.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Unlocks.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(EventCopyUI) {}

namespace {

// The order matters: the first name gets kind 1, and Kind counts the tab bar's choice the same
// way.
constexpr const char* KTabs[] = {"Money", "UpandAe", "Fragment", "Skill"};

}  // namespace

void EventCopyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &EventCopyUI::ChooseKind);
    Need<RecyclingList>("Copies")->filled.Add(this, &EventCopyUI::FillRow);
    OnRowClick("Copies", "BtnStartCopy", &EventCopyUI::StartCopy);
    OnClick("BtnAddTimes", &EventCopyUI::AddTimes);
    Draw(&EventCopyUI::ShowTimes);
    Draw(&EventCopyUI::ShowCopies);
    // Each lambda copies kind, so raising it afterwards doesn't change the dots already set.
    for (int32_t kind = 1; auto tab : KTabs) {
        Dot(std::string(tab) + "/RedDot",
            [kind] { return PlayerData::instance().copies->CheckEventCopy(kind); });
        ++kind;
    }
}

void EventCopyUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<RecyclingList>("Copies")->Rewind();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_EventCopy);
}

// ---- what there is

int32_t EventCopyUI::Kind() const {
    return Need<TabBar>("Counter")->Chosen() + 1;
}

// A kind without an entry yields the default message, so callers need no null check.
const Msg::EventCopyInfo& EventCopyUI::Info() const {
    const auto info = PlayerData::instance().copies->EventCopyMap.Find(Kind());
    return info ? **info : Msg::EventCopyInfo::default_instance();
}

// Bought attempts raise the limit: with 2 allowed, 1 bought and 2 used, 1 is left.
int32_t EventCopyUI::LeftTimes() const {
    return LuaFunc::instance().KEventCopyLimitTimes + Info().boughttimes() - Info().passtimes();
}

void EventCopyUI::ChooseKind(int) {
    Need<RecyclingList>("Copies")->Rewind();
    Redraw();
}

void EventCopyUI::ShowTimes() {
    Fill(this)
        .Text("TextLeftTimes", std::to_string(LeftTimes()))
        .Text("TextMaxTimes", "/" + std::to_string(LuaFunc::instance().KEventCopyLimitTimes +
                                                   Info().boughttimes()));
}

void EventCopyUI::ShowCopies() {
    _copies.clear();
    const auto table = config::CfgMgr::GetTable<Config::event_copy>();
    for (auto& copy : table->records())
        if (copy.type() == Kind()) _copies.emplace_back(table, &copy);
    Need<RecyclingList>("Copies")->SetCount(_copies.size());
}

void EventCopyUI::FillRow(Ref<Node> row, int index) {
    const auto& copy = *_copies[index];
    // The passed rank itself counts as passed: with 3 passed, rank 3 gives its loot and rank 4 is
    // a fight. StartCopy draws the same line.
    const bool isPassed = copy.rank() <= Info().passcopyrank();
    const bool isReached = PlayerData::instance().PlayerInfo->level() >= copy.req_level();
    const std::string level =
        std::string(GetString("UI_Level")) + " " + std::to_string(copy.req_level());
    // The button offers the loot if the level is reached and the rank passed; otherwise it names
    // the required level. It is usable while the level is reached and attempts remain.
    Fill(row)
        .Text("TextRank", std::to_string(copy.rank()))
        .Text("TextFight", Number(copy.reference_power()))
        .Text("BtnStartCopy/TextReqLevel", isReached && isPassed ? GetString("UI_Receive") : level)
        .Usable("BtnStartCopy", isReached && LeftTimes() > 0);
    row->Need<Image>("BtnStartCopy/Icon")
        ->SetSprite(isReached && isPassed ? "Icons/chest-small" : "Icons/swords-small");
    row->Need<AwardGrid>("AwardList")->SetData(config::AwardsOf(copy));
}

// ---- what the player does

Routine EventCopyUI::StartCopy(int index) {
    const auto& copy = *_copies[index];
    if (copy.rank() > Info().passcopyrank()) {
        Msg::StartEventCopyR wish;
        wish.set_eventcopyid(copy.id());
        FightWithChosenTeam<Msg::StartEventCopyA>(wish);
        co_return;
    }
    Msg::AwardDirectlyEventCopyR wish;
    wish.set_eventcopyid(copy.id());
    // copy comes from _copies, which a redraw may rebuild during the wait, so it must not be used
    // after this line.
    const auto end = co_await player::Answer<Msg::AwardDirectlyEventCopyA>(wish);
    if (end) TipsMgr::ShowObjectTips(end->lootobjlist());
}

// Each VIP level allows so many more a day; one that the list doesn't know, none.
Routine EventCopyUI::AddTimes() {
    const auto& script = LuaFunc::instance();
    const int32_t vip = PlayerData::instance().PlayerInfo->viplevel();
    const int32_t most = ShownAt(script.KVipEventCopyExtraTimes, vip);
    // Reaching the limit already refuses: with most at 2, a third purchase ends here before the
    // player is asked to confirm the price.
    if (Info().boughttimes() >= most)
        co_return TipsMgr::ShowTips(GetString("UI_CopyExtraTimeLimited", vip, most));
    const int32_t price = script.KVipBuyEventCopyExtraTimesVrmb;
    if (!co_await framework::Confirmed(GetString("UI_BuyExtraEventCopyTimes", price))) co_return;
    Msg::BuyEventCopyExtraTimesR wish;
    // The cast keeps the number, so the kinds counted from the tabs have to match the values of
    // TEventCopyType.
    wish.set_copytype(static_cast<Msg::TEventCopyType>(Kind()));
    player::Ask<Msg::BuyEventCopyExtraTimesA>(wish);
}

}  // namespace ui
