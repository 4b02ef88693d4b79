/*
 * Lists the player's achievements with progress and awards, and claims those that are ready. Show
 * takes the ordered list from the player's data and sets the row count; the recycling list then
 * calls FillRow for the rows it needs. Claim sends the id of the tapped row's achievement and
 * shows the awards from the answer.
 */
#include "ui/quests/AchievementPage.h"

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "engine/ui/Fade.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using namespace engine;
using player::AwardState;
using player::PlayerData;

COMPONENT(AchievementPage) {}

void AchievementPage::OnCreate() {
    Need<RecyclingList>("AchiementLSR")->filled.Add(this, &AchievementPage::FillRow);
    OnRowClick("AchiementLSR", "BtnAward/BtnClaim", &AchievementPage::Claim);
    Draw(&AchievementPage::Show);
}

// Rewinds first, so a page that was left scrolled down starts at its first row again.
void AchievementPage::Begin() {
    Need<RecyclingList>("AchiementLSR")->Rewind();
    Redraw();
}

void AchievementPage::Show() {
    // FillRow and Claim use the row's index in this list, so list and row count have to change
    // together.
    _achievements = PlayerData::instance().quests->AchievementsInOrder();
    Need<RecyclingList>("AchiementLSR")->SetCount(_achievements.size());
}

void AchievementPage::FillRow(Ref<Node> row, int index) {
    const auto& achievement = *_achievements[index];
    const auto step = config::CfgMgr::NeedRecordById<Config::achievement>(achievement.currecord());
    const AwardState state = PlayerData::instance().quests->StateOf(achievement);
    int32_t done = achievement.progress(), wanted = step->req_num();
    // Compared before the conversion below, on the numbers as the record and the table hold them.
    // A reached step gets a full bar without a division: 7 of 5 gives 1, not 1.4.
    const bool isReached = done >= wanted;
    if (step->type() == Msg::EAchievementType_PassCopy) {
        done = player::StaticData::GetCopyNumFromStart(done);
        wanted = player::StaticData::GetCopyNumFromStart(wanted);
    }
    framework::Fill(row)
        .Text("TextName", framework::GetString(step->name()))
        .Text("TextDesc", config::MessageExtend::GetAchievementDesc(*step))
        .Text("SliderProgress/Text", std::to_string(done) + "/" + std::to_string(wanted))
        .Bar("SliderProgress", isReached ? 1 : static_cast<float>(done) / wanted)
        .Shown("Ready", state == AwardState::Ready);
    auto awards = config::AwardsOf(*step);
    // Entries of type EObject_NULL are removed here, before the grid gets the list.
    std::erase_if(awards, [](auto& award) { return award.objtype() == Msg::EObject_NULL; });
    row->Need<AwardGrid>("Awards")->SetData(awards);
    row->Need<ClaimButton>("BtnAward")->SetState(state);
    row->Need<Fade>("")->SetAlpha(state == AwardState::Taken ? 0.7f : 1);
}

Routine AchievementPage::Claim(int index) {
    Msg::RecieveAchievementAwardR wish;
    // The index is used up before the wait; Show may replace the list while the answer is on its
    // way.
    wish.set_achievementid(_achievements[index]->id());
    const auto end = co_await player::Answer<Msg::RecieveAchievementAwardA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
