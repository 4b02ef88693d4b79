#include "ui/hub/HubSideButtons.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/copy_extra_award.pb.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/All.h"
#include "proto/Player.pb.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(HubSideButtons) {}

// A wooden or loose button that leads to a form.
struct SideButton {
    const char* node;
    const char* form;
    Msg::TGameFunction function;  // it is there once this is open; Null: from the start ...
    bool (*isWanted)(const PlayerData&) = nullptr;  // ... and as long as this holds
    bool (*hasDot)(const PlayerData&) = nullptr;
    bool closesHalfPage = false;
    int32_t afterStage = 0;  // before it is passed, a tap does nothing
};

namespace {

bool HasQuest(const PlayerData& player) {
    return player.quests->CheckDailyQuest() || player.quests->CheckWeeklyQuest() ||
           player.quests->CheckAchievement();
}

bool HasStoreGift(const PlayerData& player) {
    return player.welfare->CheckLoginAward() || player.redDots->CheckFreeValuePack() ||
           player.purchases->CheckAllIapPkg() || player.quests->CheckBattlePass() ||
           player.quests->CheckTrailPass() || player.formations->CheckPetPack() ||
           player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_MonthCard) ||
           player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_SuperMonthCard);
}

// Gifts of the first days' quests, and once these are over those of the season.
bool HasEventGift(const PlayerData& player) {
    if (player.quests->GetRookieQuestLeftTime() > 0)
        return player.quests->CheckRookieQuest() || player.purchases->CheckStarterPurchase() ||
               player.purchases->CheckLuxuryStarterPack() || player.welfare->CheckRookieCheckIn() ||
               player.welfare->CheckStarterSummonTenRp() ||
               player.dailyRecharge->DailyRechargeRookieRp() ||
               player.quests->CheckRookieQusetScoreRp();
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Activity) &&
           (player.activities->CheckAcitivityQuest() ||
            player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_ActivityPack) ||
            player.dailyRecharge->DailyRechargeActivityRp());
}

bool HasMilestonesLeft(const PlayerData& player) {
    const auto taken = static_cast<int>(player.copies->CopyAwardRecieved.size());
    return taken < config::CfgMgr::GetTable<Config::copy_extra_award>()->records_size();
}

constexpr SideButton KButtons[] = {
    {"BtnMail", "MailUI", Msg::EGameFunction_Mail, nullptr,
     [](auto& player) { return player.mail->CheckMail(); }},
    {"BtnFriend", "FriendUI", Msg::EGameFunction_Friend, nullptr,
     [](auto& player) {
         return player.friends->CheckFriend() || player.friends->CheckFriendRequest();
     }},
    {"BtnNotice", "NoticeBoardUI", Msg::EGameFunction_City,
     [](auto& player) { return !player.GameConf->noticemap().empty(); },
     [](auto& player) { return player.redDots->CheckNotice(); }},
    {"BtnMilestones", "CopyExtraAwardUI", Msg::EGameFunction_Null, HasMilestonesLeft,
     [](auto& player) { return player.copies->CheckCopyExtraAward(); }, false, 102},
    {"BtnQuest", "QuestUI", Msg::EGameFunction_DailyQuest, nullptr, HasQuest, true},
    {"BtnStore", "WelfareHallUI", Msg::EGameFunction_LoginAward, nullptr, HasStoreGift},
    {"BtnActivity", "ActivityUI", Msg::EGameFunction_RookieQuest, nullptr, HasEventGift},
    {"BtnBossHelp", "AssistFightingBuff", Msg::EGameFunction_IdleBuff},
};

bool IsThere(const SideButton& button, const PlayerData& player) {
    return (button.function == Msg::EGameFunction_Null ||
            player.unlocks->IsGameFunctionEnable(button.function)) &&
           (!button.isWanted || button.isWanted(player));
}

}  // namespace

void HubSideButtons::OnCreate() {
    for (auto& button : KButtons) OnClick(button.node, [this, &button] { Open(button); });
    Draw(&HubSideButtons::ShowButtons,
         {NotificationMsg::PlayerInfoChange, NotificationMsg::RPMail, NotificationMsg::RPFriend,
          NotificationMsg::RPNotice, NotificationMsg::ExtraAwardChange,
          NotificationMsg::LoopQuestChange, NotificationMsg::RPLoginAward,
          NotificationMsg::RefreshBattlePass, NotificationMsg::RefreshFreeRpForWeekAndMonthPkg,
          NotificationMsg::RefreshPkgStoreRP, NotificationMsg::RefreshPetGift,
          NotificationMsg::RefreshWelfareTabRp, NotificationMsg::RookieQuestChange,
          NotificationMsg::ActivityQuestChange, NotificationMsg::RefreshNewFunction});
}

void HubSideButtons::Open(const SideButton& button) {
    if (PlayerData::instance().PlayerInfo->copy().copyid() <= button.afterStage) return;
    if (button.closesHalfPage) Host().Above<MainUIForm_New>()->CloseHalfScreen();
    framework::BaseUIForm::OpenUIForm(button.form);
}

void HubSideButtons::ShowButtons() {
    auto& player = PlayerData::instance();
    for (auto& button : KButtons) {
        const bool isThere = IsThere(button, player);
        Fill(this)
            .Shown(button.node, isThere)
            .Shown(std::string(button.node) + "/RedDot",
                   isThere && button.hasDot && framework::UIManager::IsBuilt(button.form) &&
                       button.hasDot(player));
    }
    Fill(this).Shown("BtnQuest/New",
                     player.unlocks->NewGameFunctions.contains(Msg::EGameFunction_DailyQuest));
}

}  // namespace ui
