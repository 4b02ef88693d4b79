/*
 * Draws the current quest of a chain and offers the button that fits its state: go there, claim,
 * or neither once it is done. SetData looks up the quest's record, keeps the chain, and leaves the
 * lock and the progress bar to ShowLock and ShowProgress. GoThere and Claim work from the kept
 * chain, so they need an earlier SetData that found its quest.
 */
#include "ui/activities/ItemRookieQuest.h"

#include "config/AwardsOf.h"
#include "config/LanguageManager.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_quest.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Activities.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/quests/GoTo.h"
#include "ui/widgets/AwardGrid.h"

namespace ui {

using config::Format;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(ItemRookieQuest) {}

namespace {

ItemRookieQuest::Quest QuestOf(const Msg::RookieQuestInfo& chain) {
    return config::CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord());
}

// How a kind of quest counts: chapters and floors begin at 1, but 0 of them are done then.
struct Progress {
    int64_t done, wanted;
};
// PassMap numbers are first turned into chapters, then lowered by one: standing in chapter 3 with
// chapter 5 wanted gives 2 of 4. PassChallenge is just lowered, so 8 of 10 becomes 7 of 9. Other
// kinds pass unchanged.
Progress CountedAs(int32_t kind, int32_t done, int32_t wanted) {
    const auto& language = config::LanguageManager::instance();
    if (kind == Msg::ERookieQuestType_PassMap)
        return {language.CopyChapter(done) - 1, language.CopyChapter(wanted) - 1};
    if (kind == Msg::ERookieQuestType_PassChallenge) return {done - 1, wanted - 1};
    return {done, wanted};
}

}  // namespace

void ItemRookieQuest::OnCreate() {
    OnClick("BtnGoto", &ItemRookieQuest::GoThere);
    OnClick("BtnRecieveAward", &ItemRookieQuest::Claim);
}

void ItemRookieQuest::SetData(const player::Kept<Msg::RookieQuestInfo>& chain) {
    const auto quest = QuestOf(*chain);
    if (!quest) return;
    _chain = chain;
    const bool isDone = chain->iscompleted();
    // Compares the raw counts, not those from CountedAs, which serve for display. A completed
    // quest is never ready, so at most one of the two buttons shows.
    const bool isReady = !isDone && chain->progress() >= quest->require_times();
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*quest));
    Fill(this)
        .Text("TextDesc", config::MessageExtend::GetRookieQuestDesc(*quest))
        .Text("Scores", Format("{0} +{1}", GetString("UI_ArenaScore"), quest->score()))
        .Shown("Ready", isReady)
        .Shown("BtnRecieveAward", isReady)
        .Shown("BtnGoto", !isDone && !isReady)
        .Shown("ImgReceived", isDone);
    ShowLock(*quest);
    // A completed quest is drawn as full, whatever the chain's own count says.
    ShowProgress(*quest, isDone ? quest->require_times() : chain->progress());
}

void ItemRookieQuest::ShowLock(const Config::rookie_quest_Record& quest) {
    const auto& unlocks = *PlayerData::instance().unlocks;
    const auto function = FunctionOf(quest);
    // A quest whose function is 0 depends on nothing and is never locked. The text is written only
    // for a locked one, as the button is hidden otherwise.
    const bool isLocked = function && !unlocks.IsGameFunctionEnable(function);
    Fill(this).Shown("BtnLock", isLocked);
    if (isLocked)
        Fill(this).Text("TextBtnLock", Format(GetString("UI_CopyUnlock"),
                                              unlocks.StringGameFunctionUnlockCopy(function)));
}

void ItemRookieQuest::ShowProgress(const Config::rookie_quest_Record& quest, int32_t progress) {
    const auto [done, wanted] = CountedAs(quest.quest_type(), progress, quest.require_times());
    const bool isFull = progress >= quest.require_times();
    Fill(this)
        .Text("Progress/Text", Number(done) + "/" + Number(wanted))
        .Bar("Progress", done, wanted);
    // A PassChallenge quest that wants 1 comes out as 0 of 0 above, which gives the bar no ratio
    // to draw, so a full one is set outright.
    if (isFull) Fill(this).Bar("Progress", 1);  // also where nothing was to be done
}

void ItemRookieQuest::GoThere() {
    // The quest is looked up before the form closes, so that nothing of this row has to be read
    // afterwards.
    const auto quest = QuestOf(*_chain);
    framework::UIManager::instance().CloseUIForms("ActivityUI");
    GoTo(*quest);
}

engine::Routine ItemRookieQuest::Claim() {
    Msg::FinishRookieQuestR wish;
    // The request carries the chain's id; currecord serves for finding the config record.
    wish.set_questid(_chain->id());
    const auto end = co_await player::Answer<Msg::FinishRookieQuestA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
