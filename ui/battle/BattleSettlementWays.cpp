// Which mode shows what on its result, and where the buttons lead.
#include "battle/director/CopyManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_copy.pb.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pets.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/battle/EnterFight.h"
#include "ui/battle/result/ResultCards.h"
#include "ui/copies/trial/TrialMainUI.h"

namespace ui {

using namespace engine;
using battle::CopyManager;
using battle::FightResult;
using framework::UIManager;
using player::Answer;
using player::PlayerData;

namespace {

// The next floor is the id plus one, and it has to have a record: after a win on floor 7 the
// button appears only if the table knows 8. On the last floor the lookup finds nothing and the way
// is closed.
bool HasNextFloor(const FightResult& result) {
    return result.outcome == battle::Outcome::Won && !result.isDecidedByServer &&
           config::CfgMgr::GetRecordById<Config::challenge_copy>(result.copy + 1);
}

// The times left are read when the buttons are drawn, so they are the player's current ones and
// not part of the result.
bool HasHuntingTimes(const FightResult&) {
    return PlayerData::instance().huntingBoss->GetHuntingBossLeftTimes() > 0;
}

bool HasGuildBossTimes(const FightResult&) {
    return PlayerData::instance().guild->GetGuildBossLeftTimes() > 0;
}

// After a replay there is nothing to repeat.
bool IsFoughtForCards(const FightResult& result) {
    return ResultCards::AreOffered(result) && !result.isDecidedByServer;
}

// Does nothing for a fight that the server decided, or while there is no main screen, so callers
// need not check either. The next step travels with the call, and the main screen receives it
// together with the mode.
void LeaveField(const FightResult& result, BattleFailedOperation next) {
    if (result.isDecidedByServer) return;
    if (auto hub = UIManager::instance().Get<MainUIForm_New>())
        hub->LeaveFromSpecialBattle(result.mode, next);
}

}  // namespace

// Entries are found by their type, so their order is free except for the first, which also serves
// any type that is not listed.
const BattleSettlementNewUI::Mode& BattleSettlementNewUI::ModeOf(Msg::TBattleType type) {
    using Form = BattleSettlementNewUI;
    // What an entry leaves out keeps the default from Mode: no right button, statistics on offer,
    // and held buttons switched off but visible. A mode whose way or other is OpenModesScreen also
    // has to name its screen.
    static const Mode modes[] = {
        {.type = Msg::EBattleType_Normal,
         .won = {"Awards", "Damage"},
         .lost = {"Help", "Damage"},
         .way = {&Form::GoOnWithCampaign}},
        {.type = Msg::EBattleType_Event,
         .won = {"Awards", "Damage"},
         .lost = {"Help", "Damage"},
         .way = {&Form::GoHome}},
        {.type = Msg::EBattleType_Challenge,
         .won = {"Awards", "Damage"},
         .lost = {"Help", "Damage"},
         .way = {&Form::GoHome},
         .other = {&Form::ChallengeNext, "UI_Next", HasNextFloor}},
        {.type = Msg::EBattleType_PVP,
         .won = {"Duel", "Cards"},
         .lost = {"Duel", "Cards"},
         .way = {&Form::GoHome},
         .other = {&Form::OpenModesScreen, "UI_TextAgain", IsFoughtForCards},
         .screen = "ArenaUI"},
        {.type = Msg::EBattleType_Trail,
         .won = {"Awards", "Damage"},
         .lost = {"Help", "Damage"},
         .way = {&Form::OpenModesScreen},
         .screen = "TrialMainUI"},
        {.type = Msg::EBattleType_GuildBoss,
         .won = {"Chests", "Damage"},
         .lost = {"Chests", "Damage"},
         .way = {&Form::GoHome},
         .other = {&Form::GuildBossAgain, "UI_TextAgain", HasGuildBossTimes}},
        {.type = Msg::EBattleType_HuntingBoss,
         .won = {"Dragon"},
         .lost = {"Dragon"},
         .way = {&Form::GoHome},
         .other = {&Form::HuntingBossAgain, "UI_TextAgain", HasHuntingTimes},
         .hidesButtons = true,
         .hasStatistics = false},
        {.type = Msg::EBattleType_Mythical,
         .won = {"Stars", "Awards", "Damage"},
         .lost = {"Help", "Damage"},
         .way = {&Form::OpenModesScreen},
         .screen = "MythicalCopyCustomsUI"},
        {.type = Msg::EBattleType_Ladder,
         .won = {"Duel", "Cards"},
         .lost = {"Duel", "Cards"},
         .way = {&Form::GoHome},
         .other = {&Form::OpenModesScreen, "UI_TextAgain", ResultCards::AreOffered},
         .screen = "LadderUI",
         .hidesButtons = true},
        {.type = Msg::EBattleType_GuildMonster,
         .won = {"Awards", "Damage"},
         .lost = {"Awards", "Damage"},
         .way = {&Form::GoHome},
         .other = {&Form::OpenModesScreen, "UI_TextAgain"},
         .screen = "GuildBossChallengeUI"},
    };
    // Stops the build when a battle type is added without an entry. ARRAYSIZE is the highest value
    // plus one, so with ten entries the last type must lie nine above Normal. Only the number is
    // compared, not which types are listed.
    static_assert(std::size(modes) == Msg::TBattleType_ARRAYSIZE - Msg::EBattleType_Normal);
    for (auto& mode : modes)
        if (mode.type == type) return mode;
    return modes[0];
}

// ---- away from here

void BattleSettlementNewUI::GoOnWithCampaign() {
    // Read now, because the follow-up runs after the form has closed and must not reach back into
    // it. After a loss the guide gets its turn before the campaign goes on.
    const bool isLost = !IsWon();
    CloseAnd([isLost] {
        if (isLost) player::GuideManager::Current().TryGuideWhenBattleLose();
        CopyManager::instance().campaign.OnResultClosed();
    });
}

// The squad comes back from the field, if it was there at all.
void BattleSettlementNewUI::GoHomeAnd(BattleFailedOperation next) {
    // A duel decided by the server has no field to come back from, so it leads to the mode's
    // screen instead.
    if (_result.isDecidedByServer && _result.mode == Msg::EBattleType_PVP) return OpenModesScreen();
    CloseAnd([result = _result, next] { LeaveField(result, next); });
}

// It lies over the field, and who closes it goes home from there.
void BattleSettlementNewUI::OpenModesScreen() {
    CloseAnd([result = _result] {
        // The pop-ups are cleared first, so that the mode's screen opens on an empty stack. If it
        // can't be shown, the player leaves the field as he would on his way home.
        UIManager::instance().CloseAllPopUpClearReverseUIStack();
        if (!UIManager::instance().ShowUIForms(ModeOf(result.mode).screen))
            return LeaveField(result, BattleFailedOperation::Null);
        auto trial = UIManager::instance().Get<TrialMainUI>();
        // The next stage is unlocked on the trial screen itself, so this has to wait until that
        // screen has been shown, and it happens only after a win.
        if (trial && result.outcome == battle::Outcome::Won) trial->UnlockNextStage();
    });
}

void BattleSettlementNewUI::Help(BattleFailedOperation choice) {
    // Outside the campaign the choice is passed on to the main screen with the return from the
    // field. In the campaign the chosen screen opens here at once, while OnResultClosed follows
    // only after CloseAnd's delay.
    if (_result.mode != Msg::EBattleType_Normal) return GoHomeAnd(choice);
    CloseAnd([] { CopyManager::instance().campaign.OnResultClosed(); });
    switch (choice) {
        case BattleFailedOperation::Equip:
            OpenUIForm("EquipComposeUI");
            break;
        case BattleFailedOperation::Heroes:
            if (auto hub = UIManager::instance().Get<MainUIForm_New>()) hub->ToggleTeam();
            break;
        case BattleFailedOperation::Summon:
            OpenUIForm("NewSummonUI");
            break;
        case BattleFailedOperation::Null:
            break;
    }
}

// ---- on in the same place, when the server agrees

Routine BattleSettlementNewUI::AskForNextFloor() {
    // The form stays as it is until the server has answered: a refusal ends the routine with the
    // result still on screen, and the awards fly only once the next fight is certain.
    const auto& player = PlayerData::instance();
    Msg::StartChallengeCopyR wish;
    wish.set_challengecopyid(_result.copy + 1);
    *wish.mutable_formation() = player.formations->CurrentFormationInfo();
    // Without a pet in the formation the field stays unset.
    if (auto pet = player.GetCurFormationPetInfo()) wish.set_petid(pet->id());
    auto end = co_await Answer<Msg::StartChallengeCopyA>(wish);
    if (!end) co_return;
    FlyAwardsToBag();
    EnterFight(battle::StartOf(*end));
}

Routine BattleSettlementNewUI::AskForTheDragon() {
    const auto& player = PlayerData::instance();
    // The hunt is repeated with the line-up, pet and boss kept in HuntingInfo, not with the
    // current formation.
    auto& hunt = *player.huntingBoss->HuntingInfo;
    Msg::StartHuntingBossBattleR wish;
    wish.set_times(hunt.times());
    proto::FromMap(proto::ToMap(hunt.heroeslocation()), wish.mutable_heroeslocation());
    proto::FromMap(proto::ToMap(hunt.heroeslocationadd()), wish.mutable_heroeslocationadd());
    // The pet is looked up among those the player owns; if it isn't there, the request goes out
    // without one.
    if (auto pet = player.pets->Owned().Get(hunt.petid())) *wish.mutable_pet() = *pet;
    wish.set_bossid(hunt.bossid());
    auto end = co_await Answer<Msg::StartHuntingBossBattleA>(wish);
    if (end) EnterFight(battle::StartOf(*end));
}

// Unlike the hunt, this sends the formation that is current now, so a change of team since the
// last fight counts.
void BattleSettlementNewUI::GuildBossAgain() {
    Run(BeginFight<Msg::GuildBossStartA>(
        WithTeam<Msg::GuildBossStartR>(PlayerData::instance().CurrentFormationIndex())));
}

}  // namespace ui
