/*
 * Holds the saved formations by index, each a map from hero to place, and derives from them the
 * one in use, the active auras, the fighting power and the checks for red dots. Formations arrive
 * with Fill at login and later with ChangeFormation; both drop heroes that the player doesn't have
 * and store the rest through SetFormation. A change that the battle has to follow raises
 * FormationChanged, which stays up until TakeChange lowers it. Power is summed over the heroes
 * first and then raised by the auras.
 */
#include "player/parts/Formations.h"

#include <algorithm>
#include <utility>

#include "config/tables/aura.pb.h"
#include "framework/XConsts.h"
#include "player/BattleSource.h"
#include "player/Change.h"
#include "player/FightState.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Guide.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pets.h"
#include "player/parts/Quests.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Campaign.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Records.pb.h"

using framework::XConsts;

namespace player {

// Only heroes that the player has can stand in a formation.
static Formation FormationIn(const Msg::FormationInfo& info) {
    Formation formation;
    // The role unit is let in by its id, without a look at the hero list. The others are looked up
    // there, so the list has to be filled before a formation is read, or they would all be
    // dropped.
    for (auto& place : info.formation())
        if (place.key() == XConsts::KRoleHeroID ||
            PlayerData::instance().HeroesList().Has(place.key()))
            formation.Set(place.key(), place.value());
    return formation;
}

void Formations::Fill(const Msg::GetPlayerDataA& msg) {
    // Moves the old formations out for the comparison below and leaves the map empty, so an index
    // that the message no longer has disappears.
    const auto before = std::exchange(_formations, {});
    for (auto& formation : msg.formationmap())
        SetFormation(formation.key(), FormationIn(formation.value()));
    // Comes after the loop, so the trail's index ends up empty even if the message has a formation
    // there.
    SetFormation(XConsts::KTrailFormationIndex, {});
    // The first login has nothing to compare with and doesn't count as a change. The |= keeps a
    // change that the battle hasn't taken yet.
    FormationChanged |= !before.IsEmpty() && before != _formations;
}

// ---------------------------------------------------------------- formations

const Formation* Formations::CurrentFormation() const {
    auto& player = PlayerData::instance();
    const auto state = BattleSource::Current().FightState();
    // Behind the clouds the kind of battle doesn't matter: the saved formation applies even if a
    // trail or hunting boss battle is on.
    if (state.phase != FightPhase::BehindClouds) {
        if (IsBattleOf(state, Msg::EBattleType_Trail)) return &player.trail->TrailSelfFormation;
        if (IsBattleOf(state, Msg::EBattleType_HuntingBoss))
            return &player.huntingBoss->HuntingFormation();
    }
    // Null if nothing is saved under the current index, so callers have to test it.
    return GetFormation(player.CurrentFormationIndex());
}

Msg::FormationInfo Formations::CurrentFormationInfo() const {
    Msg::FormationInfo info;
    // The index is the player's current one even when the places come from the trail or the
    // hunting boss. Without a formation the info has an index and no places.
    info.set_index(PlayerData::instance().CurrentFormationIndex());
    if (auto formation = CurrentFormation()) proto::FromMap(*formation, info.mutable_formation());
    return info;
}

Msg::FormationInfo Formations::FormationInfoOf(int32_t index) const {
    Msg::FormationInfo info;
    info.set_index(index);
    if (auto formation = GetFormation(index)) proto::FromMap(*formation, info.mutable_formation());
    return info;
}

HeroList Formations::HeroesOf(int32_t formationIndex) const {
    HeroList heroes;
    auto formation = GetFormation(formationIndex);
    if (!formation) return heroes;
    for (auto [id, place] : *formation) {
        if (id == XConsts::KRoleHeroID) continue;
        // An id whose hero can't be found is left out, so the list may be shorter than the
        // formation.
        if (auto hero = PlayerData::instance().GetHeroByID(id)) heroes.push_back(hero);
    }
    return heroes;
}

void Formations::ChangeFormation(const Msg::FormationInfo& fi, int32_t defaultForamtionIndex,
                                 int32_t idleFormationIndex, int32_t petID) {
    auto& player = PlayerData::instance();
    SetFormation(fi.index(), FormationIn(fi));
    Change(player.PlayerInfo).set_defaultformation(defaultForamtionIndex);
    Change(player.PlayerInfo).set_idleformation(idleFormationIndex);
    player.pets->Join(fi.index(), petID);
    // Set without a comparison, unlike in Fill, so the units follow even if the same formation
    // comes again.
    FormationChanged = true;
    player.roleUnit->TellOfGodSkill();
}

// Takes the formation by value and moves it in, so a caller can hand over a temporary without a
// copy.
void Formations::SetFormation(int32_t index, Formation formation) {
    _formations.Set(index, std::move(formation));
    PlayerData::instance().NoteChange();
}

void Formations::LeaveFormations(int64_t heroID) {
    // The |= runs Remove on each formation; a short-circuiting || would stop at the first one that
    // held the hero and leave him standing in the others.
    for (auto& [index, formation] : _formations) FormationChanged |= formation.Remove(heroID);
    PlayerData::instance().NoteChange();
}

// One of the campaign's own becomes the one in use.
ACCEPTED(ChangeFormationA) {
    auto& player = PlayerData::instance();
    // The index in use changes just when the saved formation is the idle one; any other is saved
    // without a switch.
    if (msg.newformation().index() == msg.idleformation())
        player.SetCurrentFormationIndex(msg.idleformation());
    player.formations->ChangeFormation(msg.newformation(), msg.defaultformation(),
                                       msg.idleformation(), msg.petid());
}

// ---------------------------------------------------------------- auras and power

AuraList Formations::GetActiveAura(int32_t formationIndex) const {
    return PlayerBase::CheckActiveAura(HeroesOf(formationIndex));
}

// The percentages are added up, not compounded: auras of 5 and 10 turn a power of 1000 into 1150.
// Without auras the power stays as it is.
static float WithAuras(float power, const AuraList& auras) {
    float percent = 0;
    for (auto& aura : auras) percent += aura->fighting();
    return power * (1 + percent / 100);
}

float Formations::GetTeamFighting(int32_t formationIndex) const {
    auto& player = PlayerData::instance();
    float power = 0;
    for (auto& hero : HeroesOf(formationIndex)) power += hero->GetFighting();
    // HeroesOf leaves the role unit out, so it is added here, whether or not it stands in the
    // formation. This comes before the auras, which therefore raise its share too.
    if (player.RoleHero) power += player.RoleHero->GetFighting();
    power = WithAuras(power, GetActiveAura(formationIndex));
    // Asking for the power has an effect in spite of the const: the whole number goes to the
    // rookie quests as progress.
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_PR, 0, Whole(power));
    return power;
}

float Formations::GetTotalFighting(const HeroData& roleHero, const HeroList& heroList) const {
    float power = roleHero.GetFighting();
    // The role unit is already counted through roleHero, so one in the list is skipped. The auras
    // below are still judged by the full list.
    for (auto& hero : heroList)
        if (!hero->IsRoleHero()) power += hero->GetFighting();
    return WithAuras(power, PlayerBase::CheckActiveAura(heroList));
}

float Formations::GetTotalFighting(const HeroList& heroList) const {
    float power = 0;
    for (auto& hero : heroList) power += hero->GetFighting();
    return WithAuras(power, PlayerBase::CheckActiveAura(heroList));
}

// ---------------------------------------------------------------- red dots

int32_t Formations::CurFormationUnlockNum() const {
    auto& player = PlayerData::instance();
    int32_t places = 0;
    // Each level in the list opens one place: with levels 1, 10 and 20, a player of level 12 has
    // two.
    for (int32_t level : player.GameConf->formationunlocklevel())
        if (level <= player.PlayerInfo->level()) ++places;
    return places;
}

bool Formations::CheckFormation(bool forceCheck) const {
    auto& player = PlayerData::instance();
    auto state = BattleSource::Current().FightState();
    // Unless forced, the check answers just in these two states of the campaign and is false in
    // the rest.
    if (!forceCheck && state != FightState::CampaignFightingMobs &&
        state != FightState::CampaignBossOver)
        return false;
    auto formation = CurrentFormation();
    if (!formation) return false;
    HeroList fighting, waiting;
    for (auto& [id, hero] : player.HeroesList())
        (formation->Has(id) ? fighting : waiting).push_back(hero);
    // With three open places and three heroes standing there is no room, whoever is waiting.
    if (static_cast<int32_t>(fighting.size()) >= CurFormationUnlockNum()) return false;
    // A waiting hero counts if he is the same hero as none of those standing, so a second copy of
    // one who already fights doesn't light the dot. With nobody standing, any waiting hero will
    // do.
    return std::ranges::any_of(waiting, [&](auto& hero) {
        return std::ranges::none_of(
            fighting, [&](auto& other) { return player.heroes->IsSameHero(*hero, *other); });
    });
}

bool Formations::CheckLineupHeroes() const {
    auto& player = PlayerData::instance();
    auto formation = CurrentFormation();
    if (!formation || !player.guide->IsGuideFinished(Msg::EGuideStep_HeroLevelUp)) return false;
    for (auto [id, place] : *formation) {
        // The role unit is turned into null and so passed over, like an id whose hero is gone; its
        // own state can't light this dot.
        auto hero = id == XConsts::KRoleHeroID ? nullptr : player.GetHeroByID(id);
        if (hero && hero->CheckRP()) return true;
    }
    return false;
}

}  // namespace player
