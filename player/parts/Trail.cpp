#include "player/parts/Trail.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/core/Log.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Trail.pb.h"

namespace player {
namespace {

// Enemies and helpers belong to nobody, so that nobody's auras strengthen them.
TrailHero Stranger(const Msg::TrailHeroRobot& robot) {
    auto hero = std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(robot.hi()));
    hero->SetOwner(nullptr);
    return {hero, robot.curhp(), robot.curpower()};
}

}  // namespace

void Trail::SetTrailInfo(const Msg::TrailInfo& ti) {
    TrailInfo = std::make_shared<Msg::TrailInfo>(ti);
    SetTrailEnemies(proto::ToMap(ti.curenemies()));

    TrailSelfHeroes.Clear();
    TrailSelfFormation.Clear();
    for (auto& [id, self] : proto::ToMap(ti.selfheroes())) {
        auto hero = PlayerData::instance().GetHeroByID(self.heroid());
        if (!hero) continue;
        TrailSelfHeroes.Set(self.heroid(), {hero, self.curhp(), self.curpower()});
        if (self.location()) TrailSelfFormation.Set(self.heroid(), self.location());
    }
    for (auto& [id, helper] : proto::ToMap(ti.assistheroes())) {
        TrailSelfHeroes.Set(helper.hi().id(), Stranger(helper));
        if (helper.location()) TrailSelfFormation.Set(helper.hi().id(), helper.location());
    }

    TrailBuffs.clear();
    for (auto& [id, isHeld] : proto::ToMap(ti.bufflist())) TrailBuffs.push_back(id);
    TrailAwardReceived = proto::ToMap(ti.awardrecieved());
}

void Trail::SetTrailEnemies(const engine::OrderedMap<int64_t, Msg::TrailHeroRobot>& enemies) {
    TrailEnemies.Clear();
    TrailEnemyFormation.Clear();
    for (auto& [id, enemy] : enemies) {
        engine::Log::Info("TrailEnemy staticID: {}", enemy.hi().staticid());
        TrailEnemies.Set(enemy.hi().id(), Stranger(enemy));
        TrailEnemyFormation.Set(enemy.hi().id(), enemy.location());
    }
}

// The fallen leave the formation.
void Trail::KeepWounds(const Msg::EndTrailBattleR& report) {
    for (auto& [id, status] : proto::ToMap(report.herostatus())) {
        if (auto hero = TrailSelfHeroes.Find(id)) {
            hero->CurHP = status.curhp();
            hero->CurPower = status.curpower();
        }
        if (status.curhp() == 0) TrailSelfFormation.Remove(id);
    }
    for (auto& [id, status] : proto::ToMap(report.enemystatus())) {
        auto enemy = TrailEnemies.Find(id);
        if (!enemy) continue;
        enemy->CurHP = status.curhp();
        enemy->CurPower = status.curpower();
    }
}

void Trail::RefreshTrailAura() {
    HeroList heroes;
    for (auto [id, place] : TrailSelfFormation)
        if (auto hero = TrailSelfHeroes.Find(id)) heroes.push_back(hero->hd);
    _auraTrailFormation = PlayerBase::CheckActiveAura(heroes);
}

bool Trail::CheckTrail() const {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Trail) &&
           TrailCurStage() == 1;
}

void Trail::LeaveTrail(int64_t heroID) {
    TrailSelfHeroes.Remove(heroID);
    TrailSelfFormation.Remove(heroID);
}

// ---------------------------------------------------------------- parts of the record

Kept<Msg::PetInfo> Trail::TrailPetInfo() const {
    if (!TrailInfo || !TrailInfo->has_pet()) return nullptr;
    return {TrailInfo, &TrailInfo->pet()};
}

void Trail::SetTrailPetInfo(const Msg::PetInfo& pet) {
    if (!TrailInfo) return;
    if (pet.id())
        *Change(TrailInfo).mutable_pet() = pet;
    else
        Change(TrailInfo).clear_pet();
}

int32_t Trail::TrailCurStage() const {
    return TrailInfo ? TrailInfo->curstage() : 0;
}

void Trail::SetTrailCurStage(int32_t stage) {
    if (TrailInfo) Change(TrailInfo).set_curstage(stage);
}

int32_t Trail::TrailItem() const {
    return TrailInfo ? TrailInfo->trailitem() : 0;
}

void Trail::SetTrailItem(int32_t count) {
    if (TrailInfo) Change(TrailInfo).set_trailitem(count);
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(GetTrailInfoA) {
    PlayerData::instance().trail->SetTrailInfo(msg.ti());
}

PUSH(NotifyTrailReset) {
    PlayerData::instance().trail->TrailInfo = nullptr;
    Change(PlayerData::instance().PlayerInfo).set_lasttrailresetat(msg.lasttrailresetat());
}

// Whoever is new to the run begins it in full health.
ACCEPTED(StartTrailBattleA) {
    auto& trail = *PlayerData::instance().trail;
    trail.SetTrailCurStage(msg.stage());
    trail.TrailSelfFormation = proto::ToMap(msg.heroeslocation());
    for (auto [id, place] : trail.TrailSelfFormation)
        if (auto hero =
                trail.TrailSelfHeroes.Has(id) ? nullptr : PlayerData::instance().GetHeroByID(id))
            trail.TrailSelfHeroes.Set(id, {hero, Whole(hero->GetMaxHP(true)), 0});
    trail.SetTrailPetInfo(msg.pet());
    trail.RefreshTrailAura();
}

// After a reset there is no run any more that it could go on with: it only pays.
ACCEPTED(EndTrailBattleA) {
    auto& player = PlayerData::instance();
    for (auto& loot : msg.lootlist())
        player.bag->GainObject(loot, Msg::EObjectSourceType_Trail, true);
    auto& trail = *player.trail;
    if (!trail.TrailInfo) return;
    const auto fought = config::CfgMgr::GetRecordById<Config::trail>(trail.TrailCurStage());
    trail.SetTrailCurStage(msg.stage());
    if (fought) Reports::Current().SendEvent("trial", {"battle", fought->param()});
    if (msg.battleresult() != Msg::EPVPBattleResult_Win) return;
    trail.SetTrailEnemies(proto::ToMap(msg.curenemies()));
    if (fought)
        player.quests->AddAchievementProgress(Msg::EAchievementType_TrailStage, 0, fought->param());
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_Trail, 0, 1);
    player.quests->FinishedLoopQuest(Msg::ELoopQuestType_TrailWin, 1);
    Post(NotificationMsg::RPCity);
}

}  // namespace player
