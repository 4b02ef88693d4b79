/*
 * Draws one event quest with its text, awards, progress and claim button, and sends the claim for
 * it. SetData joins the player's progress with the config record of the same quest id and stores
 * the activity's and the quest's ids in _wish. Claim sends that stored request, so SetData must
 * have found its quest first.
 */
#include "ui/activities/ItemActivityQuest.h"

#include "config/ActivityAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_quest.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using framework::GetString;
using player::MessageExtend;

COMPONENT(ItemActivityQuest) {}

namespace {

// For hero collection param2 is an index into KCampName, and the translated camp takes the
// number's place in the text, so it must lie within that table. Other kinds print param2 as it is.
std::string DescriptionOf(const Config::activity_quest_Record& quest) {
    const auto text = GetString(quest.desc());
    if (quest.quest_type() != Msg::EActivityQuestType_HeroCollection)
        return config::Format(text, quest.require_times(), quest.param1(), quest.param2());
    return config::Format(text, quest.require_times(), quest.param1(),
                          GetString(framework::XConsts::KCampName[quest.param2()]));
}

}  // namespace

void ItemActivityQuest::OnCreate() {
    OnClick<ClaimButton>("Claim", &ItemActivityQuest::Claim);
}

void ItemActivityQuest::SetData(int32_t activityID, const Msg::ActivityQuestInfo& quest) {
    const auto row = config::CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
    // An unknown quest leaves both the row and the stored request as they were.
    if (!row) return;
    _wish.set_activityid(activityID);
    _wish.set_questid(quest.questid());
    const bool isTaken = MessageExtend::IsQuestReceived(quest);
    // Taken wins over finished, so a quest that was already claimed isn't marked as ready again.
    const bool isReady = !isTaken && MessageExtend::IsQusetFinished(quest);
    // The awards depend on the player's level, read anew at each filling.
    Need<AwardGrid>("Awards")->SetData(
        config::ActivityAwards(*row, player::PlayerData::instance().PlayerInfo->level()));
    Need<ClaimButton>("Claim")->SetState(player::AwardStateOf(isTaken, isReady));
    framework::Fill(this)
        .Text("TextDesc", DescriptionOf(*row))
        .Text("Progress/Text", config::Format("{0}/{1}", quest.progress(), row->require_times()))
        .Bar("Progress", quest.progress(), row->require_times())
        .Shown("Ready", isReady);
}

engine::Routine ItemActivityQuest::Claim() {
    const auto end = co_await player::Answer<Msg::FinishActivityQuestA>(_wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
