/*
 * Lists the milestones of one ranking, with who reached each first and the state of its award.
 * SetBoard picks that board's ids from the rank_node table and redraws; FillMilestone then joins a
 * table record with the progress that Rankings holds. ProgressOf links the two and is asked afresh
 * each time, so no progress is kept here. SetBoard has to be called before there is anything to
 * see, since a _type of 0 draws nothing.
 */
#include "ui/rankings/RanklistAwardUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rank_node.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/Plain.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/Rankings.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/rankings/RankBoard.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::CfgMgr;
using player::PlayerData;

COMPONENT(RanklistAwardUI) {}

namespace {

constexpr int32_t KOfABoard = 100;  // ids are board * 100 + index

// In the Copy ranking the requirement is turned into a text by StringCopyChapter; in the others
// the number itself goes into the description.
std::string Goal(const Config::rank_node_Record& node) {
    const bool isStage = node.id() / KOfABoard == Msg::ERankingType_Copy;
    const auto goal =
        isStage ? config::LanguageManager::instance().StringCopyChapter(node.requirement())
                : std::to_string(node.requirement());
    return GetString(node.desc(), goal);
}

}  // namespace

void RanklistAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Milestones")->filled.Add(this, &RanklistAwardUI::FillMilestone);
    OnRowClick("Milestones", "Claim/BtnClaim", &RanklistAwardUI::Claim);
    OnRowClick("Milestones", "PlayerHead", &RanklistAwardUI::TapFirst);
    // RanklistUI opens this form from its own Counter, and a choice on this one closes it again.
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) { CloseUIForm(); });
    Draw(&RanklistAwardUI::ShowMilestones);
}

void RanklistAwardUI::SetBoard(int32_t type) {
    _type = type;
    Need<TabBar>("Counter")->Choose(1);
    _milestones.clear();
    for (auto& node : CfgMgr::GetTable<Config::rank_node>()->records())
        if (node.id() / KOfABoard == type) _milestones.push_back(node.id());
    // ProgressOf reads _type, so that has to be set by now. The list begins with the first
    // milestone that is reached but not claimed: with ids 201 to 205, 201 and 202 claimed and 203
    // reached, that is index 2. If none is waiting, it begins with 0.
    const auto waiting = std::ranges::find_if(_milestones, [this](int32_t id) {
        const auto progress = ProgressOf(id);
        return progress && !progress->isreceiveaward();
    });
    const bool isAnyWaiting = waiting != _milestones.end();
    Need<RecyclingList>("Milestones")
        ->BeginWith(isAnyWaiting ? static_cast<int>(waiting - _milestones.begin()) : 0);
    Redraw();
}

// Milestone 203 belongs to board 2 and is looked up there by index 3. Null also comes back while
// the ranking itself isn't there. The pointer leads into data that Rankings holds, so don't keep
// it across a co_await.
const Msg::RankProgressInfo* RanklistAwardUI::ProgressOf(int32_t milestone) const {
    const auto ranking = PlayerData::instance().rankings->Boards.Get(_type);
    if (!ranking) return nullptr;
    auto& reached = ranking->rankprolist();
    const auto progress =
        std::ranges::find(reached, milestone % KOfABoard, &Msg::RankProgressInfo::index);
    return progress == reached.end() ? nullptr : &*progress;
}

void RanklistAwardUI::ShowMilestones() {
    if (_type == 0) return;  // whoever opens it says which one, too
    Fill(this).Text("Title/Text", GetString(RankBoard::Of(_type).title));
    Need<RecyclingList>("Milestones")->SetCount(_milestones.size());
}

void RanklistAwardUI::FillMilestone(Ref<Node> row, int index) {
    const auto node = CfgMgr::NeedRecordById<Config::rank_node>(_milestones[index]);
    const auto first = ProgressOf(node->id());
    Fill(row)
        .Text("UPTitle", Goal(*node))
        .Shown("PlayerHead", first != nullptr)
        .Text("PlayerName",
              first ? Plain(first->firstname(), KLongestName) : GetString("UI_RankNobody"));
    // The row shows the first award alone, while Claim passes all of them to the tips.
    row->Need<ItemCommonObject>("Award")->SetData(config::AwardsOf(*node).at(0), true);
    row->Need<ClaimButton>("Claim")->SetState(
        player::AwardStateOf(first && first->isreceiveaward(), first != nullptr));
    if (first)
        row->Need<ItemRolePortrait>("PlayerHead")
            ->SetData(first->firstportrait(), first->firstlevel(), 0, 0);
}

// ---------------------------------------------------------------- what the player does

Routine RanklistAwardUI::Claim(int index) {
    // The id is taken before the wait, because SetBoard may refill _milestones meanwhile. A claim
    // that fails ends without event, tips or redraw.
    const int32_t id = _milestones[index];
    if (!co_await PlayerData::instance().rankings->Claim(_type, id % KOfABoard)) co_return;
    player::Reports::Current().SendEvent("rank_list", {std::string("award")});
    TipsMgr::ShowObjectTips(config::AwardsOf(*CfgMgr::NeedRecordById<Config::rank_node>(id)));
    Redraw();
}

// A tap does nothing when nobody has got there yet, or when the first is the player himself.
void RanklistAwardUI::TapFirst(int index) {
    const auto first = ProgressOf(_milestones[index]);
    if (first && first->firstplayerid() != PlayerData::instance().PlayerInfo->id())
        ShowPlayer(*this, first->firstplayerid());
}

}  // namespace ui
