// The login's answers, in their order.
#include <set>
#include <vector>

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

// At once, so that what the server pushes meanwhile comes on top.
void PlayerData::TakeAnew(const Msg::PlayerLoginA& login) {
    const bool casts = PlayerInfo->isautoskill();
    Change(PlayerInfo) = login.playerinfo();
    Change(PlayerInfo).set_isautoskill(casts);
    Change(GameConf) = login.conf();
    serverTime->StartClock();
    if (RoleHero) RoleHero->FollowPlayer(*PlayerInfo);
}

// What came or went in an answer that was lost.
void PlayerData::TakeHeroesAnew(const Msg::GetHeroListA& msg) {
    std::set<int64_t> there;
    for (auto& info : msg.herolist()) {
        if (info.id() == XConsts::KRoleHeroID || !IsKnown(info)) continue;
        there.insert(info.id());
        if (auto hero = HeroesList().Get(info.id()))
            hero->SetHeroInfo(Share(info));
        else
            AddHero(std::make_shared<HeroData>(Share(info)));
    }
    std::vector<int64_t> gone;
    for (auto& [id, hero] : HeroesList())
        if (!there.contains(id)) gone.push_back(id);
    for (auto id : gone) RemoveHero(id);
    heroBook->Fill(msg);
}

void PlayerData::ReconnectRefreshData() {
    UseIdleFormation();
    GuildManager::instance().FollowLogin();
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
