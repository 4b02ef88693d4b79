#include "server/Fights.h"

#include "engine/core/Clock.h"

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
    return last = std::max(last + 1, static_cast<int64_t>(engine::Clock::UtcNow() * 1000));
}

void ShareAmong(const Player& player, const Msg::FormationInfo& team, double damage,
                double suffered, bool isDead, UnitFigures* figures) {
    for (auto& place : team.formation()) {
        auto& unit = *figures->Add();
        unit.set_herotype(place.key() == KRoleUnit ? Msg::EBattleHeroType_Role
                                                   : Msg::EBattleHeroType_Hero);
        if (auto hero = FindHero(player, place.key())) unit.set_staticid(hero->staticid());
        unit.set_damage(static_cast<int32_t>(damage / team.formation_size()));
        unit.set_suffer(static_cast<int32_t>(suffered / team.formation_size()));
        unit.set_isdead(isDead);
    }
}

}  // namespace server
