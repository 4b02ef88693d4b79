/*
 * Fights the squad of another player, with his units on the right side. The constructor throws
 * without an opponent, so the other methods can rely on start.opponent. CreateFoes makes
 * _opponent, which FoesFighting reads, so it has to run first. Begin gives both players to the
 * replay, SaveReplay stores it, and the destructor drops it and clears the right side.
 */
#include "battle/director/modes/Duel.h"

#include "battle/replay/Players.h"
#include "config/GameConfigManager.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "player/units/PVPOpponentData.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Replay.pb.h"

namespace battle {

namespace {

// Units come from the side; id, name and armour level come from the info, which may be of any type
// with these three getters.
template <class Info>
Msg::PVPPlayerInfo Introduce(const Side& side, const Info& info) {
    auto player = PlayerOf(side);
    player.set_id(info.id());
    player.set_name(info.name());
    player.set_armorlevel(info.armorlevel());
    return player;
}

}  // namespace

Duel::Duel(CopyManager& director, FightStart begin) : SpecialFight(director, std::move(begin)) {
    if (!start.opponent) throw engine::Error("a duel without an opponent");
}

// What strengthens his units goes with him.
Duel::~Duel() {
    battle.replay->Drop();
    battle.right.DestroyAll();
}

int32_t Duel::Place() const {
    return config::GameConfigManager::instance().ArenaMapID;
}

void Duel::CreateFoes(const Spot& spot) {
    _opponent = std::make_unique<player::PVPOpponentData>(start.opponent);
    for (auto [id, location] : _opponent->Formation()) {
        const auto hero = _opponent->GetHeroByID(id);
        // If the opponent's data has no hero for an id in his formation, the place stays empty.
        if (!hero) continue;
        const auto type = hero->IsRoleHero() ? THeroType::PVPRole : THeroType::PVPHero;
        battle.right.CreateOpponent(hero, type, location, spot);
    }
    battle.right.currentAura = _opponent->GetCurrentActiveAura();
    if (auto pet = _opponent->GetCurFormationPetInfo()) battle.right.CreatePet(*pet);
}

float Duel::FoesFighting() const {
    return static_cast<float>(_opponent->Fighting());
}

void Duel::Begin() {
    SpecialFight::Begin();
    // SaveReplay asks the same question, so a replay that wasn't set up here isn't saved there
    // either.
    if (!IsAgainstPlayer()) return;
    battle.replay->initData(Introduce(battle.left, *player::PlayerData::instance().PlayerInfo),
                            Introduce(battle.right, *start.opponent));
}

int64_t Duel::OpponentID() const {
    return start.opponent->id();
}

void Duel::SaveReplay() {
    // A skipped fight leaves no replay.
    if (isSkipped || !IsAgainstPlayer()) return;
    engine::Guard("replay", [this] { battle.replay->SaveReplay(start.battleID, result.outcome); });
}

}  // namespace battle
