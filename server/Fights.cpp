/*
 * Remembers the one fight that a player has begun, and makes up figures for fights that are
 * settled at once. NeedFight only compares; the fight stays open until EndFight or another
 * BeginFight.
 */
#include "server/Fights.h"

#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "server/Figures.h"
#include "server/Studies.h"

namespace server {

void BeginFight(Player& player, Msg::TBattleType type, int64_t what) {
    player.fight = {type, what};
}

void NeedFight(const Player& player, Msg::TBattleType type, int64_t what) {
    if (player.fight != Player::Fight{type, what}) throw Refusal(Msg::ERR_LogicErr);
}

void EndFight(Player& player) {
    player.fight = {};
}

int64_t NewBattleId() {
    static int64_t last = 0;
    // Two calls at the same clock value of 5000 give 5000 and 5001; a clock that is set back can't
    // repeat an id either.
    return last = std::max(last + 1, static_cast<int64_t>(engine::Clock::UtcNow() * 1000));
}

void ShareAmong(const Player& player, const Msg::FormationInfo& team, double damage,
                double suffered, bool isDead, UnitFigures* figures) {
    struct Unit {
        // Stays valid while figures grows, as a RepeatedPtrField holds its messages by pointer.
        Msg::BattleStatisticUnit* row;
        double attack, health;
    };
    std::vector<Unit> units;
    double attack = 0, health = 0;
    for (auto& place : team.formation()) {
        const bool isLeader = place.key() == KRoleUnit;
        const auto hero = FindHero(player, place.key());
        // A place whose hero isn't found gets no row and takes no share.
        if (!isLeader && !hero) continue;
        const auto info = isLeader ? LeaderOf(player) : InFights(player, *hero);
        const auto worth = FiguresOf(info);
        auto& row = *figures->Add();
        row.set_herotype(isLeader ? Msg::EBattleHeroType_Role : Msg::EBattleHeroType_Hero);
        if (!isLeader) row.set_staticid(info.staticid());
        row.set_isdead(isDead);
        const auto luck = [] { return engine::Random::Between(0.6, 1.4); };
        // Who has fallen has lost all that he had.
        units.push_back({&row, worth.attack * luck(), worth.health * (isDead ? 1 : luck())});
        attack += units.back().attack;
        health += units.back().health;
    }
    for (auto& unit : units) {
        // The sums must be complete before this loop. Weights of 300 and 100 split a damage of
        // 1000 into 750 and 250; fractions are cut off, so the parts may add up to slightly less.
        unit.row->set_damage(static_cast<int32_t>(damage * unit.attack / attack));
        unit.row->set_suffer(static_cast<int32_t>(suffered * unit.health / health));
    }
}

}  // namespace server
