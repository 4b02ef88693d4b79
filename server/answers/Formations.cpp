// Where the player's units stand, and how other players see them.
#include "proto/Campaign.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Guilds.h"
#include "server/LineUp.h"
#include "server/Rivals.h"
#include "server/Studies.h"

namespace server {
namespace {

constexpr int KTeams = 5;  // the numbered ones, of which one fights the campaign

// One that he hasn't lined up is his usual one.
void ShowTeam(const Player& player, int32_t index, Msg::OtherPlayerInfo& seen) {
    // Falls back to the default team if there is none at this index. With neither, the view stays
    // without heroes, formation and pet.
    auto& teams = player.data.formationmap();
    const auto team = proto::EntryOf(teams, index)
                          ? proto::EntryOf(teams, index)
                          : proto::EntryOf(teams, player.info.defaultformation());
    if (!team) return;
    // The heroes come in the order of the player's list, not by their places; where they stand is
    // told by the formation, whose keys are hero ids.
    for (auto& hero : player.heroes.herolist())
        if (proto::EntryOf(team->value().formation(), hero.id()))
            *seen.add_herolist() = InFights(player, hero);
    proto::FromMap(proto::ToMap(team->value().formation()), seen.mutable_pvpformation());
    // Asks by the key of the team that was found. If team 4 is missing and team 1 steps in, the
    // pet is that of team 1.
    if (const auto pet = PetOf(player, team->key())) *seen.mutable_pet() = *pet;
}

}  // namespace

ANSWER(ChangeFormationR, ChangeFormationA) {
    // All refusals come before KeepLineUp, so a request that is turned down changes nothing.
    NeedLineUp(player, request.newformation(), request.petid());
    if (request.idleformation() < 1 || request.idleformation() > KTeams)
        throw Refusal(Msg::ERR_LogicErr);
    // Rivals are made after the default team, also when nobody asks: it has to be there.
    if (request.defaultformation() != request.newformation().index() &&
        !proto::EntryOf(player.data.formationmap(), request.defaultformation()))
        throw Refusal(Msg::ERR_LogicErr);
    // The default team may be the very one that is stored here, which is why the check above lets
    // its index pass before the map has it.
    KeepLineUp(player, request.newformation(), request.petid());
    player.info.set_defaultformation(request.defaultformation());
    player.info.set_idleformation(request.idleformation());
    *answer.mutable_newformation() = request.newformation();
    answer.set_defaultformation(request.defaultformation());
    answer.set_idleformation(request.idleformation());
    answer.set_petid(request.petid());
}

ANSWER(GetOtherPlayerInfoR, GetOtherPlayerInfoA) {
    auto& seen = *answer.mutable_opi();
    const int64_t id = request.playerid();
    // Decides twice: where the personal data come from, and whether the line-up is the player's
    // own or a rival's.
    const bool isHimself = id == player.info.id();
    (isHimself ? Self(player) : PersonOf(player, id)).WriteTo(seen);
    seen.set_id(id);
    seen.set_armorid(player.info.armorid());
    seen.set_armorlevel(player.info.armorlevel());
    seen.set_serverid(player.info.serverid());
    seen.set_guildname(GuildOf(player, id).name());
    // Only the player's own teams can be chosen by index; for others the requested formation plays
    // no part.
    if (isHimself) return ShowTeam(player, request.formation(), seen);
    const auto rival = Rivals(player).LineUp(id);
    *seen.mutable_herolist() = rival.herolist();
    proto::FromMap(proto::ToMap(rival.pvpformation()), seen.mutable_pvpformation());
    // A rival without a pet leaves the field unset, so the client can tell it from an empty one.
    if (rival.has_pet()) *seen.mutable_pet() = rival.pet();
}

}  // namespace server
