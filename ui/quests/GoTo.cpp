#include "ui/quests/GoTo.h"

#include <algorithm>

#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Enums.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/city/Building.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/shop/ShopUI.h"
#include "ui/summons/NewSummonUI.h"

namespace ui {

using framework::BaseUIForm;
using framework::UIManager;

namespace {

// What a quest asks for, as either kind of quests names it, and where it is done.
struct Way {
    int32_t quest;                // Msg::TLoopQuestType, or none
    int32_t rookieQuest;          // Msg::TRookieQuestType, or none
    Msg::TGameFunction function;  // it is locked until this is open
    void (*go)() = nullptr;       // none: through the building of that function
};

engine::Ref<MainUIForm_New> Hub() {
    return UIManager::instance().ui_MainUIForm_New->Host().Get<MainUIForm_New>();
}

// Where it is open already, the button of the main screen would close it.
void ToTeam() {
    if (Hub()->HalfPage() != "TeamUI") Hub()->ToggleTeam();
}

void ToGuildShop() {
    if (!player::PlayerData::instance().guild->HasGuild())
        return framework::TipsMgr::ShowTips(framework::GetString("UI_NoGuild"));
    BaseUIForm::OpenUIForm("GuildShopUI");
}

using namespace Msg;

// A quest without a row only closes its list: what it asks for goes on behind it.
const Way KWays[] = {
    {ELoopQuestType_HeroStarLevelUp, 0, EGameFunction_HeroAdvance},
    {ELoopQuestType_EventCopy, ERookieQuestType_PassEventCopy, EGameFunction_EventCopy},
    {ELoopQuestType_FriendSummon, 0, EGameFunction_HeroSummon,
     [] { UIManager::instance().Show<NewSummonUI>()->FriendshipCardBtn(); }},
    {ELoopQuestType_HeroSummon, ERookieQuestType_HeroSummon, EGameFunction_HeroSummon,
     [] { UIManager::instance().Show<NewSummonUI>()->AdvancedCardBtn(); }},
    {0, ERookieQuestType_GainHero, EGameFunction_HeroSummon},
    {ELoopQuestType_EquipCompose, 0, EGameFunction_EquipCompose},
    {ELoopQuestType_TrailWin, ERookieQuestType_Trail, EGameFunction_Trail},
    {ELoopQuestType_ArenaWin, ERookieQuestType_ArenaWin, EGameFunction_Arena,
     [] { BaseUIForm::OpenUIForm("ArenaUI"); }},
    {ELoopQuestType_Arena, 0, EGameFunction_Arena, [] { BaseUIForm::OpenUIForm("ArenaUI"); }},
    {ELoopQuestType_SendFriendGift, ERookieQuestType_SendFriendGift, EGameFunction_Friend,
     [] { BaseUIForm::OpenUIForm("FriendUI"); }},
    {ELoopQuestType_HeroMisson, ERookieQuestType_HeroMission, EGameFunction_HeroMisssion},
    {ELoopQuestType_BuyMoney, ERookieQuestType_Alchemy, EGameFunction_Alchemy,
     [] { BaseUIForm::OpenUIForm("AlchemyUI"); }},
    {ELoopQuestType_NormalWheel, ERookieQuestType_NormalWheel, EGameFunction_Wheel},
    {ELoopQuestType_HeroLevelUp, 0, EGameFunction_Null, &ToTeam},
    {ELoopQuestType_SoulShop, 0, EGameFunction_Shop,
     [] { UIManager::instance().Show<ShopUI>()->ActiveTab(EShopType_Soul); }},
    {ELoopQuestType_Shop, ERookieQuestType_ShopBuy, EGameFunction_Shop},
    {ELoopQuestType_GuildShop, 0, EGameFunction_Guild, &ToGuildShop},
    {0, ERookieQuestType_GuildBattle, EGameFunction_Guild, [] { Hub()->GoToGuild(); }},
    {ELoopQuestType_ChallengeBattle, 0, EGameFunction_Challenge},
    {0, ERookieQuestType_PassChallenge, EGameFunction_Challenge, [] {}},  // a lock, but no way
    {0, ERookieQuestType_CampSummon, EGameFunction_CampSummon},
    {0, ERookieQuestType_HeroConvert, EGameFunction_CampSummon},
    {0, ERookieQuestType_DailyQuestScore, EGameFunction_DailyQuest,
     [] { BaseUIForm::OpenUIForm("QuestUI"); }},
    {0, ERookieQuestType_HuntingBossHurt, EGameFunction_HuntingBoss},
    {0, ERookieQuestType_MythicalCopyStar, EGameFunction_MythicalCopy},
};

// None without a row. 0 stands in rows of the other kind.
const Way* WayTo(int32_t Way::*kind, int32_t type) {
    const auto way = std::ranges::find(KWays, type, kind);
    return way == std::end(KWays) || type == 0 ? nullptr : way;
}

void Go(int32_t Way::*kind, int32_t type) {
    const auto way = WayTo(kind, type);
    if (!way) return;
    if (!way->go)
        return std::ranges::find(Building::All(), way->function, &Building::function)->Enter();
    if (way->function == EGameFunction_Null || UnlockedOrTold(way->function)) way->go();
}

}  // namespace

void GoTo(const Config::quest_loop_Record& quest) {
    Go(&Way::quest, quest.quest_type());
}

void GoTo(const Config::rookie_quest_Record& quest) {
    Go(&Way::rookieQuest, quest.quest_type());
}

Msg::TGameFunction FunctionOf(const Config::rookie_quest_Record& quest) {
    const auto way = WayTo(&Way::rookieQuest, quest.quest_type());
    return way ? way->function : EGameFunction_Null;
}

}  // namespace ui
