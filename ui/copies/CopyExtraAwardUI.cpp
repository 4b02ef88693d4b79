/*
 * Shows milestones in pages of at most 20 ids and claims their awards. _page holds the ids while
 * their states are looked up anew at each draw, so a claimed row changes in place; once the whole
 * page is taken, the next draw fetches a new one. SetType empties the page to force that, and must
 * come after the form is opened, since OnOpen sets the campaign type.
 */
#include "ui/copies/CopyExtraAwardUI.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "proto/Campaign.pb.h"
#include "proto/Copies.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using namespace engine;
using framework::Fill;
using player::AwardState;
using player::ExtraAwardType;
using player::Milestone;

COMPONENT(CopyExtraAwardUI) {}

namespace {

constexpr size_t KPage = 20;

// One routine serves both kinds of milestones, which differ here just in their message types.
// Without an answer no award is shown.
template <class Taken, class Wish>
Routine Ask(int32_t id) {
    Wish wish;
    wish.set_awardid(id);
    const auto end = co_await player::Answer<Taken>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace

void CopyExtraAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Milestones")->filled.Add(this, &CopyExtraAwardUI::FillRow);
    OnRowClick("Milestones", "GetButton/BtnClaim", &CopyExtraAwardUI::Take);
    Draw(&CopyExtraAwardUI::ShowMilestones);
}

void CopyExtraAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    SetType(ExtraAwardType::copy_extra_award);
}

void CopyExtraAwardUI::SetType(ExtraAwardType type) {
    _type = type;
    _page.clear();
    Redraw();
}

bool CopyExtraAwardUI::IsPageTaken() const {
    // True for an empty page too, which is how SetType gets a fresh one loaded.
    return std::ranges::all_of(
        _page, [&](int32_t id) { return Milestone::Of(_type, id).state == AwardState::Taken; });
}

void CopyExtraAwardUI::ShowMilestones() {
    auto list = Need<RecyclingList>("Milestones");
    if (IsPageTaken()) {
        _page = Milestone::Left(_type);
        // With 45 left this keeps the first 20, and with 7 it keeps those 7; resizing to KPage
        // outright would add rows with id 0.
        _page.resize(std::min(_page.size(), KPage));
        list->Rewind();
    }
    list->SetCount(_page.size());
}

void CopyExtraAwardUI::FillRow(Ref<Node> row, int index) {
    const auto milestone = Milestone::Of(_type, _page[index]);
    const bool isCampaign = _type == ExtraAwardType::copy_extra_award;
    Fill(row)
        .Text("Title_Text",
              isCampaign ? config::LanguageManager::instance().StringCopyShort(milestone.copy)
                         : std::to_string(milestone.copy))
        .Shown("bg_switch", milestone.state == AwardState::Ready)
        .Shown("SpecialBg", milestone.state == AwardState::Locked && milestone.isSpecial);
    row->Need<AwardGrid>("FaremParent")->SetData(milestone.awards);
    row->Need<ClaimButton>("GetButton")->SetState(milestone.state);
}

Ref<Node> CopyExtraAwardUI::ReadyButton(int32_t stage) {
    auto list = Need<RecyclingList>("Milestones");
    for (int index = 0; index < list->Count(); ++index) {
        const auto milestone = Milestone::Of(_type, _page[index]);
        if (milestone.state != AwardState::Ready || (stage && milestone.copy != stage)) continue;
        // The row is scrolled into view before RowOf is asked for it, and the result is still
        // tested for null.
        list->ShowIndex(index);
        const auto row = list->RowOf(index);
        return row ? row->Find("GetButton") : nullptr;
    }
    return nullptr;
}

Routine CopyExtraAwardUI::Take(int index) {
    // The id is copied before the request starts, so a new page loaded meanwhile can't change what
    // is claimed.
    const int32_t id = _page[index];
    if (_type == ExtraAwardType::copy_extra_award)
        return Ask<Msg::ReceiveCopyExtraAwardA, Msg::ReceiveCopyExtraAwardR>(id);
    return Ask<Msg::ReceiveChallengeExtraAwardA, Msg::ReceiveChallengeExtraAwardR>(id);
}

}  // namespace ui
