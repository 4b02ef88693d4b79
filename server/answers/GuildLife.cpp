// What the other members of the player's guild do, also while he is away: once in an hour. Whoever
// reads its call for more of them comes sooner.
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
constexpr int64_t KBetweenReaders = 80, KCallIsRead = 200;  // seconds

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

// 0 if there is no room, or nobody who would come.
int64_t Newcomer(Player& player, int64_t beat) {
    const auto guild = OwnGuild(player).Base();
    return RoomIn(guild) > 0 ? SomebodyWithoutGuild(player, beat, guild.joinpr()) : 0;
}

void Admit(Player& player, int64_t newcomer) {
    OwnGuild own(player);
    own.DropApplicant(newcomer);  // he may have asked before
    own.Admit(newcomer);
    own.Note(Msg::GM_add, newcomer, newcomer);
    player.Push(player.guild.self);  // the client looks at the members anew
}

// Somebody would like to join. An open guild takes him at once.
void Knock(Player& player, int64_t beat) {
    const int64_t newcomer = Newcomer(player, beat);
    if (!newcomer) return;
    OwnGuild own(player);
    own.Base().jointype() == Direct ? Admit(player, newcomer) : own.Apply(newcomer);
}

// Somebody comes or goes. In the player's own guild he decides himself who comes.
void ChangeMembers(Player& player, int64_t member, int64_t hour) {
    OwnGuild own(player);
    const int64_t newcomer = Newcomer(player, hour);
    const bool isPresident = own.Self().lvl() == Msg::EGuildPositionType_Leader;
    const auto leaving = own.Find(member);
    if (!isPresident && newcomer && Random::Below(3) > 0) {
        Admit(player, newcomer);
    } else if (leaving && leaving->lvl() == Msg::EGuildPositionType_Member &&
               own.Base().num() > KFewestMembers) {
        own.Note(Msg::GM_exit, member, member);
        own.Dismiss(member);
        player.Push(player.guild.self);
    }
}

}  // namespace

BEAT(GuildLives, KHour) {
    if (!OwnGuild::Exists(player)) return;
    OwnGuild own(player);
    for (int64_t hour = engine::Clock::UtcSeconds() / KHour - spans; spans > 0; --spans, ++hour) {
        const bool isOfficer = own.Self().lvl() >= Msg::EGuildPositionType_Official;
        // Those who wait keep others away, but not from an open guild.
        if (hour % KApplicantEvery == 0 && isOfficer &&
            (own.Base().jointype() == Direct || own.Applicants().list_size() < KMostApplicants))
            Knock(player, hour);
        if (!isOfficer && GuildHunt(player).CanWake()) GuildHunt(player).Wake();
        const int64_t member = SomeMember(player, own);
        if (!member) continue;
        if (hour * KHour < player.guild.self.guildmonsterginfo().endtime())
            FightTheMonster(player, member);
        else if (hour % KGiftEvery == 0 && !GuildHunt(player).CanWake())
            GiveToTheAltar(player, member);
        if (hour % KChangeEvery == 0) ChangeMembers(player, member, hour);
    }
    player.Push(player.guild.self.guildmonsterginfo());
}

BEAT(FollowTheCall, KBetweenReaders) {
    if (!OwnGuild::Exists(player)) return;
    const int64_t called = OwnGuild(player).Info().zhaomutime();
    int64_t time = engine::Clock::UtcSeconds() - (spans - 1) * KBetweenReaders;
    for (; spans > 0; --spans, time += KBetweenReaders)
        if (time > called && time <= called + KCallIsRead) Knock(player, time / KBetweenReaders);
}

}  // namespace server
