// The login's answers, in their order.
#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Log.h"
#include "framework/XConsts.h"
#include "player/Change.h"
#include "player/GuildManager.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/All.h"
#include "player/units/HeroData.h"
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

void PlayerData::InitPlayerData(const Msg::PlayerLoginA& msg) {
    Change(PlayerInfo) = msg.playerinfo();
    Change(GameConf) = msg.conf();
    RoleHero = std::make_shared<HeroData>(*PlayerInfo);
    Change(PlayerInfo).set_isautoskill(true);
    serverTime->StartClock();
    engine::Log::Info("GetDayFromCreate: {}", serverTime->GetDayFromCreate());
}

void PlayerData::InitHeroList(const Msg::GetHeroListA& msg) {
    for (auto& info : msg.herolist())
        if (info.id() != XConsts::KRoleHeroID && IsKnown(info))
            AddHero(std::make_shared<HeroData>(Share(info)));
    heroBook->Fill(msg);
}

// ---------------------------------------------------------------- the snapshot

void PlayerData::InitPlayerBag(const Msg::GetPlayerDataA& msg) {
    bag->Fill(msg);
    roleUnit->Fill(msg);
    titles->Fill(msg);
    technology->Fill(msg);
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
    heroes->SortHeroList();
    roleUnit->TellOfGodSkill();
}

// ---------------------------------------------------------------- entering the game, reconnecting

void PlayerData::InitDataWhenEnterGame() {
    auto& language = config::LanguageManager::instance();
    for (auto& notice : GameConf->noticemap()) {
        engine::Log::Info("NoticeMap: {} {}", notice.key(), notice.value());
        language.DyncLanguageAdd(notice.key(), false);
        language.DyncLanguageAdd(notice.value(), false);
    }
    GuildManager::instance().GetGuildInfo();
}

// Heroes neither come nor go here: the pushes of the connection have told of them.
void PlayerData::ReconnectRefreshData(const Msg::PlayerLoginA& login,
                                      const Msg::GetHeroListA& heroes) {
    Change(PlayerInfo) = login.playerinfo();
    Change(GameConf) = login.conf();
    serverTime->StartClock();
    if (RoleHero) RoleHero->FollowPlayer(*PlayerInfo);
    for (auto& info : heroes.herolist()) {
        auto hero = HeroesList().Get(info.id());
        if (hero && IsKnown(info)) hero->SetHeroInfo(Share(info));
    }
    UseIdleFormation();
    GuildManager::instance().FollowLogin();
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
