/*
 * Carries health and energy from one fight of the trial to the next. CreateSquad() and
 * CreateFoes() build both sides from the stored formations and put the kept wounds on them,
 * leaving out those without health. Report() sends the new state, and the stored wounds change
 * only when the server has answered.
 */
#include "battle/director/modes/Trial.h"

#include "config/GameConfigManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Trail.pb.h"

namespace battle {

using player::PlayerData;

namespace {

void TakeWounds(Hero& hero, const player::TrailHero& kept) {
    hero.health.SetCurrentHp(static_cast<float>(kept.CurHP));
    hero.energy.SetCurPower(kept.CurPower);
}

template <class Statuses>
void Tell(const Hero& hero, Statuses* statuses) {
    auto& status = *proto::EntryFor(statuses, hero.DyncID())->mutable_value();
    status.set_curhp(SpecialFight::HealthForServer(hero));
    status.set_curpower(hero.energy.CurPower());
}

}  // namespace

Trial::Trial(CopyManager& director, FightStart begin) : SpecialFight(director, std::move(begin)) {}

Trial::~Trial() {
    // The buffs lie in the battle's calculator and not in this fight, so they have to be cleared
    // as it goes.
    battle.calc.trailBuff.ClearTrailBuff();
}

int32_t Trial::Place() const {
    return config::GameConfigManager::instance().TrailMapID;
}

void Trial::CreateSquad(const Spot& spot) {
    const auto& trail = *PlayerData::instance().trail;
    auto& squad = battle.left;
    squad.DestroyAll();
    squad.lead.ResetEmptyAgent(spot);
    squad.currentAura = PlayerData::instance().GetCurrentActiveAura();
    battle.calc.trailBuff.InitTrailBuff();
    Hero* reference = nullptr;
    for (auto [id, location] : trail.TrailSelfFormation) {
        const auto kept = trail.TrailSelfHeroes.Find(id);
        // The formation can still name a hero who has fallen or is no longer kept; he gets no
        // unit.
        if (!kept || kept->CurHP <= 0) continue;
        auto& hero = kept->hd->IsRoleHero() ? squad.CreateProtagonist(kept->hd, location, spot)
                                            : squad.CreateHero(kept->hd, location);
        TakeWounds(hero, *kept);
        // A hero at location 2 or 5 is preferred as the reference, and if both are filled the
        // later one in the formation's order is taken.
        if (location == 2 || location == 5) reference = &hero;
    }
    // This must come before the next line, which takes the first unit when neither location is
    // filled.
    if (squad.Units().empty()) throw engine::Error("nobody can fight in the trial");
    squad.SetRefHero(reference ? reference : squad.Units().front());
    if (auto pet = trail.TrailPetInfo()) squad.CreatePet(*pet);
}

void Trial::CreateFoes(const Spot& spot) {
    const auto& trail = *PlayerData::instance().trail;
    for (auto [id, location] : trail.TrailEnemyFormation) {
        const auto kept = trail.TrailEnemies.Find(id);
        if (!kept || kept->CurHP <= 0) continue;
        // The unit is created from its hero data first, then its health and energy are set to what
        // was kept.
        TakeWounds(battle.right.CreateOpponent(kept->hd, THeroType::TrailBoss, location, spot),
                   *kept);
    }
    battle.right.ScanAura();
}

// All of them may have fallen in an earlier attempt.
void Trial::Begin() {
    SpecialFight::Begin();
    // With nobody on the right no foe can die, so the fight has to be ended from here.
    if (battle.right.Units().empty()) EndSoon(Outcome::Won);
}

// Whoever was about to stand up again has survived.
engine::RoutineOf<bool> Trial::Report() {
    auto& trail = *PlayerData::instance().trail;
    // This must precede Tell(), since HealthForServer() gives 0 for a hero who isn't standing.
    for (auto hero : battle.left.Units()) hero->health.ReviveNow();
    Msg::EndTrailBattleR wish;
    wish.set_stage(start.stage);
    wish.set_battleresult(static_cast<Msg::TPVPBattleResult>(ResultForServer()));
    for (auto hero : battle.left.Units()) Tell(*hero, wish.mutable_herostatus());
    // After a win no enemy status is sent. Otherwise each kept enemy first gets an empty entry,
    // which reads as 0 health and 0 energy, and those still on the field then fill in theirs. Of
    // three enemies with one left at 500, the message holds 0, 0 and 500.
    if (result.outcome != Outcome::Won) {
        for (auto& [id, enemy] : trail.TrailEnemies)  // the fallen ones have nothing left
            proto::EntryFor(wish.mutable_enemystatus(), id)->mutable_value();
        for (auto foe : battle.right.Units()) Tell(*foe, wish.mutable_enemystatus());
    }
    const auto end = co_await player::Answer<Msg::EndTrailBattleA>(wish);
    if (!end) co_return false;
    // KeepWounds() takes the message that was sent, so the next stage starts from the same numbers
    // the server got.
    trail.KeepWounds(wish);
    // The server has the last word on the outcome; whatever is neither a win nor a loss becomes a
    // draw.
    result.outcome = end->battleresult() == Msg::EPVPBattleResult_Win    ? Outcome::Won
                     : end->battleresult() == Msg::EPVPBattleResult_Lose ? Outcome::Lost
                                                                         : Outcome::Draw;
    Award(end->lootlist());
    co_return true;
}

}  // namespace battle
