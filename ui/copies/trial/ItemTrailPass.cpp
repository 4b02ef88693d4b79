/*
 * Draws one row of the trial's pass and lets the player claim its awards. Show reads the medals,
 * the purchase and the row's claim state afresh each time; that state is config::Free, config::All
 * or neither. SetData and the two notifications given to Draw lead to it. A tap on BtnGet passes
 * the checks in Claim, then Take asks the server and shows what came.
 */
#include "ui/copies/trial/ItemTrailPass.h"

#include "config/AwardsOf.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/quest_award.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "ui/widgets/ItemCommonObjectLock.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;

COMPONENT(ItemTrailPass) {}

namespace {

const Msg::LoopQuest2InfoAll& ThePass() {
    return *player::PlayerData::instance().quests->LootQuests2;
}

bool IsBought() {
    return player::PlayerData::instance().quests->HasTrailPass();
}

int32_t ClaimedOf(int32_t row) {
    return proto::ValueOf(ThePass().loopquest2moneyget(), row);
}

}  // namespace

void ItemTrailPass::OnCreate() {
    OnClick("BtnGet", &ItemTrailPass::Claim);
    Draw(&ItemTrailPass::Show,
         {NotificationMsg::RefreshWelfareTabRp, NotificationMsg::RefreshIsTrailPass});
}

void ItemTrailPass::SetData(const config::RecordRef<Config::quest_award_Record>& row) {
    if (!row) return;
    _row = row;
    Redraw();
}

void ItemTrailPass::Show() {
    if (!_row) return;
    const int32_t claimed = ClaimedOf(_row->id());
    const bool isReached = ThePass().loopquest2money() >= _row->require_score();
    Need<Image>("Medal")->SetGrey(!isReached);
    Need<Button>("BtnGet")->SetGrey(false);  // the sprite that it gets now is its usual one
    Need<Image>("BtnGet")->SetSprite(IsBought() || claimed == config::Free ? "Kit/small-brass"
                                                                           : "Kit/small-leaf");
    Need<Button>("BtnGet")->SetGrey(!isReached);
    Fill(this)
        .Text("Medals/Text", std::to_string(_row->require_score()))
        .Shown("BtnGet", claimed != config::All)
        .Shown("Complete", claimed == config::All);
    int index = 0;
    framework::FillRows(
        Need<Node>("Awards"), "UIForm/ItemCommonObjectLock", config::AwardsOf(*_row),
        [&](const Ref<Node>& cell, const auto& award) {
            // The first award is the free one; the others stay locked without the pass. At
            // config::Free only the first cell is masked, at config::All every cell.
            const bool isFree = index++ == 0;
            auto item = cell->Need<ItemCommonObjectLock>("");
            item->SetData(award);
            item->SetLock(!isFree && !IsBought());
            item->SetMask(claimed == config::All || (isFree && claimed == config::Free));
        });
    ShowBars();
}

// Each half of the way to a neighbour belongs to one row.
void ItemTrailPass::ShowBars() {
    // Neighbours are found by id, so the rows of one pass need consecutive ids. A row of another
    // type counts as none, which hides the bar.
    const auto neighbour = [&](int32_t id) {
        const auto row = CfgMgr::GetRecordById<Config::quest_award>(id);
        return row && row->type() == _row->type() ? row : nullptr;
    };
    const auto show = [&](std::string_view bar, const auto& other, int32_t from, int32_t half) {
        Fill(this).Shown(bar, bool(other));
        // The max below keeps the division from zero when two rows ask for the same score or
        // differ by one.
        const auto earned = static_cast<float>(ThePass().loopquest2money() - from);
        if (other)
            Need<Image>(std::string(bar) + "/Fill")
                ->SetFilled(std::clamp(earned / static_cast<float>(std::max(half, 1)), 0.f, 1.f));
    };
    const int32_t here = _row->require_score();
    const auto before = neighbour(_row->id() - 1), next = neighbour(_row->id() + 1);
    // With rows at 100, 200 and 300, the row at 200 has halves of 50: ProgressUp runs from 150 to
    // 200, ProgressDown from 200 to 250. At 170 medals the first stands at 20 / 50 = 0.4 and the
    // second is clamped to 0.
    const int32_t up = before ? (here - before->require_score()) / 2 : 0;
    const int32_t down = next ? (next->require_score() - here) / 2 : 0;
    show("ProgressUp", before, here - up, up);
    show("ProgressDown", next, here, down);
}

void ItemTrailPass::Claim() {
    if (ThePass().loopquest2money() < _row->require_score())
        return framework::TipsMgr::ShowTips(GetString("UI_TrailPassMedalNotEnough"));
    if (ClaimedOf(_row->id()) == config::Free && !IsBought())
        return framework::TipsMgr::ShowTips(GetString("UI_BattlePassIapUnlockTips"));
    // A tap while a request is running is dropped, so one claim is not sent twice.
    if (!_asking.IsRunning()) _asking = Run(Take());
}

// Sends only the row's id, not which of its awards. Nothing is redrawn here; that waits for a
// notification or SetData.
Routine ItemTrailPass::Take() {
    Msg::LoopQuest2AwardGetR wish;
    wish.set_id(_row->id());
    const auto end = co_await player::Answer<Msg::LoopQuest2AwardGetA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
