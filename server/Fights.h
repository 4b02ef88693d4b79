#pragma once

#include "server/LineUp.h"
#include "server/Refusal.h"

namespace server {

// A fight beside the campaign runs on the client: its start is accepted, later its end is reported.
// A new start takes the place of a fight that nobody has ended.
void BeginFight(Player& player, Msg::TBattleType type, int64_t what);
// Throws the Refusal when no such fight has begun.
void NeedFight(const Player& player, Msg::TBattleType type, int64_t what);
void EndFight(Player& player);

int64_t NewBattleId();

// Fights that are settled without being fought have figures, too: each unit has its part of them.
using UnitFigures = google::protobuf::RepeatedPtrField<Msg::BattleStatisticUnit>;
void ShareAmong(const Player& player, const Msg::FormationInfo& team, double damage,
                double suffered, bool isDead, UnitFigures* figures);

enum class DefaultSlot { Changes, Stays };

// Most starts name a formation and a pet; the answer gives back what was accepted.
template <class Request, class Answer>
void BeginWithTeam(Player& player, Msg::TBattleType type, int64_t what, const Request& request,
                   Answer& answer, DefaultSlot slot = DefaultSlot::Changes) {
    NeedLineUp(player, request.formation(), request.petid());
    KeepLineUp(player, request.formation(), request.petid());
    if (slot == DefaultSlot::Changes) player.info.set_defaultformation(request.formation().index());
    BeginFight(player, type, what);
    *answer.mutable_formation() = request.formation();
    answer.set_petid(request.petid());
}

}  // namespace server
