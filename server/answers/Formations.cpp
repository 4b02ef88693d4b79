// Where the player's units stand, and how other players see them.
#include "proto/Campaign.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/LineUp.h"
#include "server/Rivals.h"

namespace server {
namespace {

constexpr int KTeams = 5;  // the numbered ones, of which one fights the campaign

}  // namespace

ANSWER(ChangeFormationR, ChangeFormationA) {
    NeedLineUp(player, request.newformation(), request.petid());
    if (request.idleformation() < 1 || request.idleformation() > KTeams)
        throw Refusal(Msg::ERR_LogicErr);
    // Rivals are made after the default team, also when nobody asks: it has to be there.
    if (request.defaultformation() != request.newformation().index() &&
        !proto::EntryOf(player.data.formationmap(), request.defaultformation()))
        throw Refusal(Msg::ERR_LogicErr);
    KeepLineUp(player, request.newformation(), request.petid());
    player.info.set_defaultformation(request.defaultformation());
    player.info.set_idleformation(request.idleformation());
    *answer.mutable_newformation() = request.newformation();
    answer.set_defaultformation(request.defaultformation());
    answer.set_idleformation(request.idleformation());
    answer.set_petid(request.petid());
}

ANSWER(GetOtherPlayerInfoR, GetOtherPlayerInfoA) {
    const auto rival = Rivals(player).LineUp(request.playerid());
    auto& seen = *answer.mutable_opi();
    seen.set_id(rival.id());
    seen.set_name(rival.name());
    seen.set_level(rival.level());
    seen.set_star(rival.star());
    seen.set_fighting(rival.fighting());
    seen.set_portrait(rival.portrait());
    seen.set_armorid(rival.armorid());
    seen.set_armorlevel(rival.armorlevel());
    seen.set_serverid(player.info.serverid());
    *seen.mutable_herolist() = rival.herolist();
    proto::FromMap(proto::ToMap(rival.pvpformation()), seen.mutable_pvpformation());
}

}  // namespace server
