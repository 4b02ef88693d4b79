// What the other members of the player's guild do, also while he is away: once in an hour.
#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "server/Chores.h"
#include "server/GuildHunt.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"

using engine::Random;

namespace server {
namespace {

constexpr int KHour = 3600, KFightsForMonster = 8;
constexpr int KGiftEvery = 6, KApplicantEvery = 8, KChangeEvery = 36;  // hours
constexpr int KMostApplicants = 4, KFewestMembers = 6;

int64_t SomeMember(const Player& player, const OwnGuild& own) {
    const auto& member = own.Members()[Random::Below(own.Members().size())];
    return member.role_id() == player.info.id() ? 0 : member.role_id();
}

void FightTheMonster(Player& player, int64_t member) {
    GuildHunt hunt(player);
    for (auto& monster : hunt.Event().bosslist()) {
        if (monster.state() != Msg::Battle) continue;
        const auto record = config::CfgMgr::NeedRecordById<Config::guild_monster>(monster.bossid());
        return hunt.Hurt(
            member, int64_t{record->hp()} * (80 + Random::Below(40)) / 100 / KFightsForMonster);
    }
}

void GiveToTheAltar(Player& player, int64_t member) {
    GuildHunt(player).Give(member, 10 + 5 * player.guild.self.guild_lv());
}

// Somebody comes or goes. In the player's own guild he decides himself who comes.
void ChangeMembers(OwnGuild& own, int64_t member, int64_t newcomer) {
    const bool isPresident = own.Self().lvl() == Msg::EGuildPositionType_Leader;
    const auto leaving = own.Find(member);
    if (!isPresident && newcomer && RoomIn(own.Base()) > 0 && Random::Below(3) > 0) {
        own.Admit(newcomer);
        own.Note(Msg::GM_add, newcomer, newcomer);
    } else if (leaving && leaving->lvl() == Msg::EGuildPositionType_Member &&
               own.Base().num() > KFewestMembers) {
        own.Note(Msg::GM_exit, member, member);
        own.Dismiss(member);
    }
}

}  // namespace

BEAT(GuildLives, KHour) {
    if (!OwnGuild::Exists(player)) return;
    OwnGuild own(player);
    for (int64_t hour = engine::Clock::UtcSeconds() / KHour - spans; spans > 0; --spans, ++hour) {
        const int64_t newcomer = SomebodyWithoutGuild(player, hour);
        const bool isOfficer = own.Self().lvl() >= Msg::EGuildPositionType_Official;
        if (hour % KApplicantEvery == 0 && isOfficer && newcomer &&
            own.Applicants().list_size() < KMostApplicants)
            own.Apply(newcomer);
        if (!isOfficer && GuildHunt(player).CanWake()) GuildHunt(player).Wake();
        const int64_t member = SomeMember(player, own);
        if (!member) continue;
        if (hour * KHour < player.guild.self.guildmonsterginfo().endtime())
            FightTheMonster(player, member);
        else if (hour % KGiftEvery == 0 && !GuildHunt(player).CanWake())
            GiveToTheAltar(player, member);
        if (hour % KChangeEvery == 0) ChangeMembers(own, member, newcomer);
    }
    player.Push(player.guild.self.guildmonsterginfo());
}

}  // namespace server
