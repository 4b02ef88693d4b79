/*
 * Keeps the state of a run through the trial tower: both sides with their health and energy, their
 * formations, the buffs and the stage. SetTrailInfo fills it from the server's record, LineUp
 * prepares a fight, and KeepWounds writes back what the fight has left. The server's answers then
 * move the stage on, either after a fight or through a helper, a buff or an award. A reset drops
 * only TrailInfo, which may therefore be null at any of these steps; heroes, formations and buffs
 * stay until the next SetTrailInfo replaces them.
 */
#include "player/parts/Trail.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/core/Log.h"
#include "player/Ask.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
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
    // The hero gets his own copy of the HeroInfo, so he doesn't depend on the message he came in.
    auto hero = std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(robot.hi()));
    hero->SetOwner(nullptr);
    return {hero, robot.curhp(), robot.curpower()};
}

// Without a fight: the path unlocks its next stage.
void GoOn(int32_t stage) {
    // Without a record the stage isn't kept, but the notification goes out all the same.
    PlayerData::instance().trail->SetTrailCurStage(stage);
    Post(NotificationMsg::TrialStatechange, framework::EventOneBool(true));
}

}  // namespace

void Trail::SetTrailInfo(const Msg::TrailInfo& ti) {
    TrailInfo = std::make_shared<Msg::TrailInfo>(ti);
    SetTrailEnemies(proto::ToMap(ti.curenemies()));

    TrailSelfHeroes.Clear();
    TrailSelfFormation.Clear();
    for (auto& [id, self] : proto::ToMap(ti.selfheroes())) {
        // The run's record holds only health, energy and place; the hero himself comes from the
        // player's own. One whom the player no longer has is left out of the run.
        auto hero = PlayerData::instance().GetHeroByID(self.heroid());
        if (!hero) continue;
        TrailSelfHeroes.Set(self.heroid(), {hero, self.curhp(), self.curpower()});
        // Location 0 means that he belongs to the run but has no place in the formation.
        if (self.location()) TrailSelfFormation.Set(self.heroid(), self.location());
    }
    // Helpers share the map with the player's own heroes, under the id of their HeroInfo. Their
    // data comes whole from the message, since GetHeroByID is for the player's heroes.
    for (auto& [id, helper] : proto::ToMap(ti.assistheroes())) {
        TrailSelfHeroes.Set(helper.hi().id(), Stranger(helper));
        if (helper.location()) TrailSelfFormation.Set(helper.hi().id(), helper.location());
    }

    TrailBuffs.clear();
    for (auto& [id, isHeld] : proto::ToMap(ti.bufflist())) TrailBuffs.push_back(id);
    TrailAwardReceived = proto::ToMap(ti.awardrecieved());
}

// Replaces the whole enemy side. The key is the id inside the enemy's HeroInfo and not the key of
// the given map, and KeepWounds looks enemies up by it.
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
        // Only his place goes. He stays in TrailSelfHeroes with CurHP 0, where HasFallen finds him
        // and Contenders still lists him.
        if (status.curhp() == 0) TrailSelfFormation.Remove(id);
    }
    for (auto& [id, status] : proto::ToMap(report.enemystatus())) {
        // A fallen enemy stays in both enemy maps with CurHP 0, his place included.
        auto enemy = TrailEnemies.Find(id);
        if (!enemy) continue;
        enemy->CurHP = status.curhp();
        enemy->CurPower = status.curpower();
    }
}

// With 5 and 9 in the run and a sorted list of 9, 7, 5 the result is 5, 9, 7: the check with Has
// keeps a hero of the run from coming twice.
std::vector<int64_t> Trail::Contenders() const {
    std::vector<int64_t> ids;
    for (auto& [id, hero] : TrailSelfHeroes) ids.push_back(id);
    for (auto& hero : PlayerData::instance().heroes->SortedHeroList())
        if (!TrailSelfHeroes.Has(hero->DyncID())) ids.push_back(hero->DyncID());
    return ids;
}

// Returns a copy and doesn't enter a new hero into the run; LineUp does that when a fight begins.
TrailHero Trail::HeroOf(int64_t id) const {
    if (auto kept = TrailSelfHeroes.Find(id)) return *kept;
    auto hero = PlayerData::instance().GetHeroByID(id);
    return hero ? TrailHero{hero, Whole(hero->GetMaxHP(true)), 0} : TrailHero();
}

bool Trail::HasFallen() const {
    return std::ranges::any_of(TrailSelfHeroes,
                               [](auto& entry) { return entry.second.CurHP <= 0; });
}

// Whoever is new to the run begins it in full health.
void Trail::LineUp(const Msg::StartTrailBattleA& msg) {
    // Kept apart from the record's stage, because EndTrailBattleA needs it after a reset has
    // dropped the record, and because the stage in the record moves on.
    FoughtStage = msg.stage();
    SetTrailCurStage(msg.stage());
    SetTrailPetInfo(msg.pet());
    TrailSelfFormation = proto::ToMap(msg.heroeslocation());
    HeroList heroes;
    // HeroOf gives back the kept wounds of a hero who is in the run already, so storing him again
    // changes nothing. An id that leads to no hero is passed over.
    for (auto [id, place] : TrailSelfFormation)
        if (auto hero = HeroOf(id); hero.hd) {
            TrailSelfHeroes.Set(id, hero);
            heroes.push_back(hero.hd);
        }
    // The auras count the heroes of this formation, not all who belong to the run.
    _auraTrailFormation = PlayerBase::CheckActiveAura(heroes);
    PlayerData::instance().NoteChange();
}

// True while the run stands at stage 1. Without a record the stage reads as 0, so the answer is
// no.
bool Trail::CheckTrail() const {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Trail) &&
           TrailCurStage() == 1;
}

void Trail::RequestTrailInfo() {
    const auto show = [] { Screens::Current().Show("TrialMainUI"); };
    // A known record is shown as it is. After a reset there is none, so the next opening asks the
    // server again.
    if (TrailInfo) return show();
    Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR(), &PlayerData::instance(), show);
}

// Both maps must forget him, or Contenders would go on offering him or the formation would keep
// his place.
void Trail::LeaveTrail(int64_t heroID) {
    TrailSelfHeroes.Remove(heroID);
    TrailSelfFormation.Remove(heroID);
}

// ---------------------------------------------------------------- parts of the record

Kept<Msg::PetInfo> Trail::TrailPetInfo() const {
    if (!TrailInfo || !TrailInfo->has_pet()) return nullptr;
    // The pointer shares ownership of the whole record, so the pet stays valid for its holder even
    // when TrailInfo is replaced or reset.
    return {TrailInfo, &TrailInfo->pet()};
}

void Trail::SetTrailPetInfo(const Msg::PetInfo& pet) {
    if (!TrailInfo) return;
    // An id of 0 clears the field instead of storing an empty pet; otherwise has_pet would hold
    // and TrailPetInfo would return one.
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
    Post(NotificationMsg::TrialStatechange, framework::EventListLong());
}

PUSH(NotifyTrailReset) {
    // From here on the stage and the item count read as 0, and their setters do nothing until a
    // new record comes.
    PlayerData::instance().trail->TrailInfo = nullptr;
    Change(PlayerData::instance().PlayerInfo).set_lasttrailresetat(msg.lasttrailresetat());
    Post(NotificationMsg::TrialStatechange, framework::EventListLong());
}

ACCEPTED(StartTrailBattleA) {
    PlayerData::instance().trail->LineUp(msg);
}

// A helper who is there already keeps what he has.
ACCEPTED(SelectTrailAssistA) {
    auto& trail = *PlayerData::instance().trail;
    const int64_t id = msg.assisthero().hi().id();
    if (!trail.TrailSelfHeroes.Has(id)) trail.TrailSelfHeroes.Set(id, Stranger(msg.assisthero()));
    GoOn(msg.stage());
}

ACCEPTED(SelectTrailBuffA) {
    PlayerData::instance().trail->TrailBuffs.push_back(msg.buff());
    GoOn(msg.stage());
}

ACCEPTED(GetTrailStageAwardA) {
    PlayerData::instance().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Trail);
    GoOn(msg.stage());
}

ACCEPTED(UseTrailItemA) {
    auto& trail = *PlayerData::instance().trail;
    // The count is widened before it gets its minus, so that the negation can't overflow 32 bits.
    trail.SetTrailItem(Counted(trail.TrailItem(), -int64_t{msg.trailitemconsume()}));
    framework::EventListLong healed;
    // Heroes who aren't in the run are skipped, and the notification doesn't name them either.
    for (auto& status : msg.herostatus())
        if (auto hero = trail.TrailSelfHeroes.Find(status.heroid())) {
            hero->CurHP = status.curhp();
            hero->CurPower = status.curpower();
            healed.l.push_back(status.heroid());
        }
    Post(NotificationMsg::TrialStatechange, healed);
}

// After a reset there is no run any more that it could go on with: it pays and counts all the same.
ACCEPTED(EndTrailBattleA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.lootlist(), Msg::EObjectSourceType_Trail);
    auto& trail = *player.trail;
    // Looked up by the stage that was fought, since the answer's stage, set below, may already be
    // the next one.
    const auto fought = config::CfgMgr::GetRecordById<Config::trail>(trail.FoughtStage);
    if (fought) Reports::Current().SendEvent("trial", {"battle", fought->param()});
    trail.SetTrailCurStage(msg.stage());
    // A fight that wasn't won has paid its loot and been reported by now; new enemies and deeds
    // come with a win.
    if (msg.battleresult() != Msg::EPVPBattleResult_Win) return;
    // Without a record these enemies would belong to a run that is over.
    if (trail.TrailInfo) trail.SetTrailEnemies(proto::ToMap(msg.curenemies()));
    // This deed needs the stage's number from the table; the one after it counts even if the stage
    // has no record.
    if (fought) Did(Deed::TrialStageWon, {.count = fought->param()});
    Did(Deed::TrialWon);
}

}  // namespace player
