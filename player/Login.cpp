// The login's answers, in their order: at the start, and after a lost connection. Each replaces
// what is held, so that nothing stays of what happened in an answer that was lost.
#include <set>

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Log.h"
#include "framework/XConsts.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/All.h"
#include "player/parts/Guild.h"
#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

using framework::XConsts;

namespace player {

static bool IsKnown(const Msg::HeroInfo& hero) {
    return config::CfgMgr::GetRecordById<Config::heroes>(hero.staticid()) != nullptr;
}

// ---------------------------------------------------------------- the first two answers

// What only this client knows, and keeps when the connection was lost: "Auto" and the speed. What
// was read in the chat (Chat::ChatTimestamp), a new level that waits to be shown (LevelUps) and the
// fight that runs aren't in the record.
static void KeepChoices(const Msg::PlayerInfo& held, Msg::PlayerInfo& anew) {
    anew.set_isautoskill(held.isautoskill());
    anew.set_battlespeed(held.battlespeed());
}

void PlayerData::InitPlayerData(const Msg::PlayerLoginA& msg) {
    auto info = msg.playerinfo();
    info.set_isautoskill(true);
    info.set_vrmb(levelUps->WithoutWaiting(info.vrmb()));
    if (RoleHero) KeepChoices(*PlayerInfo, info);
    Change(PlayerInfo) = info;
    if (info.battlespeed() != msg.playerinfo().battlespeed())
        unlocks->TellBattleSpeed();  // it was chosen as the connection ended
    Change(GameConf) = msg.conf();
    if (RoleHero)
        RoleHero->FollowPlayer(info);
    else
        RoleHero = std::make_shared<HeroData>(info);
    serverTime->StartClock();
    engine::Log::Info("GetDayFromCreate: {}", serverTime->GetDayFromCreate());
}

// Who stays is the same hero for the fight and the screens that hold him.
void PlayerData::InitHeroList(const Msg::GetHeroListA& msg) {
    std::set<int64_t> gone;
    for (auto& [id, hero] : HeroesList()) gone.insert(id);
    for (auto& info : msg.herolist()) {
        if (info.id() == XConsts::KRoleHeroID || !IsKnown(info)) continue;
        gone.erase(info.id());
        if (auto hero = HeroesList().Get(info.id()))
            hero->SetHeroInfo(Share(info));
        else
            AddHero(std::make_shared<HeroData>(Share(info)));
    }
    heroes->DeleteHeroes({gone.begin(), gone.end()});
    heroBook->Fill(msg);
}

// ---------------------------------------------------------------- the snapshot

void PlayerData::InitPlayerBag(const Msg::GetPlayerDataA& msg) {
    bag->Fill(msg);
    roleUnit->Fill(msg);
    titles->Fill(msg);
    technology->Fill(msg);
    pets->Fill(msg);
    formations->Fill(msg);
    college->Fill(msg);
    copies->Fill(msg);
    rankings->Fill(msg);
    missions->SetHeroMissions({msg.heromissionlist().begin(), msg.heromissionlist().end()});
    shops->Fill(msg);
    guildMonster->Fill(msg);
    quests->Fill(msg);
    welfare->Fill(msg);
    purchases->Fill(msg);
    dailyRecharge->Fill(msg);
    redDots->Fill(msg);
    unlocks->Fill(msg);
    guide->Fill(msg);
    UseIdleFormation();
}

ACCEPTED(GetPlayerDataA) {
    PlayerData::instance().InitPlayerBag(msg);
}

// Others belong to fights that are over now.
void PlayerData::UseIdleFormation() {
    SetCurrentFormationIndex(PlayerInfo->idleformation());
    roleUnit->TellOfGodSkill();
}

// ---------------------------------------------------------------- entering the game

void PlayerData::InitDataWhenEnterGame() {
    auto& language = config::LanguageManager::instance();
    for (auto& notice : GameConf->noticemap()) {
        engine::Log::Info("NoticeMap: {} {}", notice.key(), notice.value());
        language.DyncLanguageAdd(notice.key(), false);
        language.DyncLanguageAdd(notice.value(), false);
    }
    guild->FollowLogin();
    AskAnew();
    Post(NotificationMsg::PlayerInfoChange);
}

void PlayerData::AskAnew() {
    auto& server = net::MainClient::instance();
    if (!pvp->LadderRankTop3.IsEmpty()) server.WriteMsg(Msg::GetLadderInfoR());
    if (huntingBoss->HuntingInfo) server.WriteMsg(Msg::GetHuntingBossInfoR());
    if (guild->guildMillA) server.WriteMsg(Msg::GuildMillR());
}

}  // namespace player
