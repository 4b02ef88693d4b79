/*
 * Shows the quests of one period, day or week, with the chests that their score opens. SetPeriod
 * chooses the period and redraws; Show then loads quests and chests into members, and rows and
 * taps find their record there by index. Claim and Open send a request and tell the player what he
 * got, while Go leaves the form for the place where the quest is done.
 */
#include "ui/quests/QuestPage.h"

#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/quest_loop.pb.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"
#include "ui/dialogs/DailyWeekAwardUI.h"
#include "ui/quests/GoTo.h"
#include "ui/widgets/ChestBar.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::TipsMgr;
using player::AwardState;
using player::PlayerData;

COMPONENT(QuestPage) {}

namespace {

// By Msg::TLoopQuestType.
constexpr framework::NameTable KIcons{
    {"",       "stronger",   "chest",      "key",   "heart",  "scroll", "hammer",      "skull",
     "trophy", "friends",    "errand",     "gold",  "swords", "chip",   "hero-points", "gem",
     "stall",  "guild-coin", "boss-crown", "shield"}};

// Daily runs to the next day by server time; any other period takes the weekly update time from
// the player's record.
int64_t EndOf(int32_t period) {
    auto& player = PlayerData::instance();
    return period == config::Daily ? player.serverTime->NextDay()
                                   : player.PlayerInfo->nextweeklyupdatetime();
}

}  // namespace

void QuestPage::OnCreate() {
    Need<RecyclingList>("DailyLSR")->filled.Add(this, &QuestPage::FillRow);
    OnRowClick("DailyLSR", "BtnRecieveAward", &QuestPage::Claim);
    OnRowClick("DailyLSR", "BtnGoto", &QuestPage::Go);
    Need<ChestBar>("Chests")->chosen.Add(this, &QuestPage::TapChest);
    Draw(&QuestPage::Show);
}

// The period has to be stored before Redraw, since Show reads it for the quests, chests, score and
// end time alike.
void QuestPage::SetPeriod(int32_t period) {
    _period = period;
    Need<RecyclingList>("DailyLSR")->Rewind();
    Redraw();
}

void QuestPage::Show() {
    const auto& quests = *PlayerData::instance().quests;
    _quests = quests.QuestsOf(_period);
    _chests = quests.ChestsOf(_period);
    std::vector<ChestBar::Chest> chests;
    // Pushed in the order of _chests, so that the index reported by the bar finds the same chest
    // in TapChest.
    for (auto& chest : _chests) chests.push_back({chest->require_score(), quests.StateOf(*chest)});
    Need<ChestBar>("Chests")->SetData(quests.ScoreOf(_period), chests);
    Need<Countdown>("Time")->SetEnd(EndOf(_period));
    // Comes after _quests is replaced, because FillRow looks up its quest there by the row's
    // index.
    Need<RecyclingList>("DailyLSR")->SetCount(_quests.size());
}

void QuestPage::FillRow(Ref<Node> row, int index) {
    const auto& quest = *_quests[index];
    const int32_t done = PlayerData::instance().quests->DoneOf(quest);
    const int32_t wanted = quest.require_times();
    const AwardState state = PlayerData::instance().quests->StateOf(quest);
    // The state picks what the row offers: the claim button when Ready, the go button when Locked,
    // the received picture when Taken. A quest done 2 times out of 5 reads 2/5, and TaskNum shows
    // the score it is worth.
    framework::Fill(row)
        .Text("TextDesc", GetString(quest.desc()))
        .Text("TaskNum", "+" + std::to_string(quest.score()))
        .Text("SliderProgress/Text", std::to_string(done) + "/" + std::to_string(wanted))
        .Bar("SliderProgress", done, wanted)
        .Shown("Ready", state == AwardState::Ready)
        .Shown("BtnRecieveAward", state == AwardState::Ready)
        .Shown("BtnGoto", state == AwardState::Locked)
        .Shown("ImgReceived", state == AwardState::Taken);
    // The quest's type picks the name, so type 4 leads to Icons/heart. A new type needs its entry
    // at the matching place in KIcons.
    row->Need<Image>("Icon")->SetSprite("Icons/" + std::string(KIcons[quest.quest_type()]));
    row->Need<Fade>("")->SetAlpha(state == AwardState::Taken ? 0.7f : 1);
}

// By the time of the answer the row may show another quest.
Routine QuestPage::Claim(int index) {
    Msg::LoopQuestScoreGetR wish;
    // Quest and period are read before the wait, while index and _period still belong to the
    // tapped row.
    wish.set_questid(_quests[index]->id());
    wish.set_type(_period);
    const auto end = co_await player::Answer<Msg::LoopQuestScoreGetA>(wish);
    if (!end) co_return;
    // The tip names the score of the quest in the answer; an id that the table doesn't hold gives
    // no tip.
    if (const auto quest = config::CfgMgr::GetRecordById<Config::quest_loop>(end->questid()))
        TipsMgr::ShowTips(std::string(GetString("UI_GetScore")) + " X " +
                          std::to_string(quest->score()));
}

void QuestPage::Go(int index) {
    // Taken out of _quests before the form closes, so that GoTo needs nothing more from this page.
    const auto quest = _quests[index];
    // Must come before GoTo, which may open another form and expects this one to be closed.
    Host().Above<framework::BaseUIForm>()->CloseUIForm();
    GoTo(*quest);
}

// A tap claims a chest only when it is Ready. Otherwise it shows what the chest holds, worked out
// for the player's level and the days since his creation.
void QuestPage::TapChest(int index) {
    const auto& player = PlayerData::instance();
    const auto& chest = *_chests[index];
    if (player.quests->StateOf(chest) == AwardState::Ready) {
        Run(Open(chest.id()));
        return;
    }
    framework::UIManager::instance().Show<DailyWeekAwardUI>()->SetData(
        config::ChestContent(chest, player.PlayerInfo->level(),
                             player.serverTime->GetDayFromCreate()),
        Need<ChestBar>("Chests")->ChestAt(index));
}

// Gets the chest's id instead of its index, so the request doesn't depend on the order of _chests.
Routine QuestPage::Open(int32_t chest) {
    Msg::LoopQuestAwardGetR wish;
    wish.set_id(chest);
    wish.set_type(_period);
    const auto end = co_await player::Answer<Msg::LoopQuestAwardGetA>(wish);
    if (end) TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
