/*
 * Runs the side buttons from one table that ties each node to a form, a function and further
 * conditions. ShowButtons shows a node if IsThere agrees. A tap goes to Open, which checks the
 * stage, may close the half page and then opens the form by its name. Dots come from the table,
 * while the store and the activities ask their groups of offers instead.
 */
#include "ui/hub/HubSideButtons.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/copy_extra_award.pb.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/All.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/offers/Offer.h"

namespace ui {

using namespace engine;
using framework::Fill;
using player::Dots;
using player::PlayerData;

COMPONENT(HubSideButtons) {}

// A wooden or loose button that leads to a form.
struct SideButton {
    const char* node;
    const char* form;
    Msg::TGameFunction function;  // it is there once this is open; Null: from the start ...
    bool (*isWanted)(const PlayerData&) = nullptr;  // ... and as long as this holds
    Dots dot{};
    bool closesHalfPage = false;
    int32_t afterStage = 0;  // before it is passed, a tap only says so
    const char* label = "";  // what that stage opens
};

namespace {

bool HasMilestonesLeft(const PlayerData& player) {
    // Only the numbers are compared, not the ids: with 12 rows in the table, the button goes once
    // 12 awards are taken.
    const auto taken = static_cast<int>(player.copies->CopyAwardRecieved.size());
    return taken < config::CfgMgr::GetTable<Config::copy_extra_award>()->records_size();
}

// An entry stops at the last field it needs: BtnStore has no further condition, leaves a half page
// open and has 0 as its stage.
constexpr SideButton KButtons[] = {
    {"BtnMail", "MailUI", Msg::EGameFunction_Mail, nullptr, Dots::Mail},
    {"BtnFriend", "FriendUI", Msg::EGameFunction_Friend, nullptr, Dots::Friends},
    {"BtnNotice", "NoticeBoardUI", Msg::EGameFunction_City,
     [](auto& player) { return !player.GameConf->noticemap().empty(); }, Dots::Notices},
    {"BtnMilestones", "CopyExtraAwardUI", Msg::EGameFunction_Null, HasMilestonesLeft,
     Dots::Milestones, false, 102, "UI_CarentReward"},
    {"BtnQuest", "QuestUI", Msg::EGameFunction_DailyQuest, nullptr, Dots::Quests, true},
    {"BtnStore", "WelfareHallUI", Msg::EGameFunction_LoginAward},
    {"BtnActivity", "ActivityUI", Msg::EGameFunction_RookieQuest},
    {"BtnBossHelp", "AssistFightingBuff", Msg::EGameFunction_IdleBuff},
};

bool IsThere(const SideButton& button, const PlayerData& player) {
    // Null is sorted out first, so unlocks is not asked about it. Both halves must hold: BtnNotice
    // needs the city open and at least one notice.
    return (button.function == Msg::EGameFunction_Null ||
            player.unlocks->IsGameFunctionEnable(button.function)) &&
           (!button.isWanted || button.isWanted(player));
}

}  // namespace

void HubSideButtons::OnCreate() {
    for (auto& button : KButtons) {
        // The tap keeps a reference to the table entry, which lives as long as the program.
        // Looping over copies would leave it dangling.
        OnClick(button.node, [this, &button] { Open(button); });
        if (button.dot != Dots::None) Dot(std::string(button.node) + "/RedDot", button.dot);
    }
    Dot("BtnStore/RedDot", [] { return AnyWaits({&LimitedOffers, &LastingOffers}); });
    Dot("BtnActivity/RedDot", [] { return AnyWaits({&RookieOffers, &EventOffers}); });
    Draw(&HubSideButtons::ShowButtons);
}

void HubSideButtons::Open(const SideButton& button) {
    // This comes first, so that a tap made too early leaves the half page as it is. BtnMilestones
    // waits for stage 102.
    if (!PassedOrTold(button.afterStage, button.label)) return;
    if (button.closesHalfPage) Host().Above<MainUIForm_New>()->CloseHalfScreen();
    framework::BaseUIForm::OpenUIForm(button.form);
}

void HubSideButtons::ShowButtons() {
    auto& player = PlayerData::instance();
    for (auto& button : KButtons) Fill(this).Shown(button.node, IsThere(button, player));
    Fill(this).Shown("BtnQuest/New",
                     player.unlocks->NewGameFunctions.contains(Msg::EGameFunction_DailyQuest));
}

}  // namespace ui
