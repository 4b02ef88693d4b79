// What a member does for the guild's hunt: gifts, fights, and his part of the treasures.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/core/Lists.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/GuildHunt.h"
#include "server/OwnGuild.h"
#include "server/Purse.h"
#include "server/Unlocks.h"
#include "server/answers/Guild.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// Finds a monster in any state, as the treasures of a slain one must still be reached.
Msg::GuildMonsterBoss& NeedMonster(Msg::GuildSelf& own, int32_t id) {
    for (auto& monster : *own.mutable_guildmonsterginfo()->mutable_bosslist())
        if (monster.bossid() == id) return monster;
    throw Refusal(Msg::ERR_LogicErr);
}

// Stricter than NeedMonster, for beginning a fight: the hunt must be awake and this monster the
// one being fought.
Msg::GuildMonsterBoss& NeedCurrentMonster(Msg::GuildSelf& own, int32_t id) {
    auto& monster = NeedMonster(own, id);
    if (!GuildHunt::IsAwake(own) || monster.state() != Msg::Battle)
        throw Refusal(Msg::ERR_GuildMonsterKilled);
    return monster;
}

// What a fight that began in time has done. Others may have felled the monster meanwhile: then it
// counts for the ranking.
int64_t Strike(Player& player, int32_t monsterID, int64_t hurt) {
    GuildHunt hunt(player);
    const auto& monsters = hunt.Event().bosslist();
    const auto monster = std::ranges::find(monsters, monsterID, &Msg::GuildMonsterBoss::bossid);
    // With the hunt over or the monster gone from the list, the hurt is handed back for the
    // player's own count, but the hunt learns nothing of it.
    if (!GuildHunt::IsAwake(player.guild.self) || monster == monsters.end()) return hurt;
    if (monster->state() != Msg::Battle) {
        hunt.Count(player.info.id(), hurt);
        return hurt;
    }
    // A blow counts for no more than what is left: 800 against a monster with 500 makes 500.
    hurt = std::min(hurt, monster->curhp());
    hunt.Hurt(player.info.id(), hurt);
    return hurt;
}

int32_t PriceOfFight(const Player& player) {
    auto& prices = LuaFunc::instance().KGuildMonsterBattlePrice;
    const int32_t times = player.data.guildmonsterpinfo().battletimes();
    // Each fight has its own price until the list ends, after which the last one stays. With four
    // prices, the sixth fight finds 5 times and reads place 3.
    return engine::ShownAt(prices, std::min<int64_t>(times, std::ssize(prices) - 1));
}

}  // namespace

// ---------------------------------------------------------------- gifts for the altar

ANSWER(GuildMonsterContributionR, GuildMonsterContributionA) {
    const auto& own = NeedGuild(player);
    NeedOpen(player, Msg::EGameFunction_GuildMonster);
    const auto& script = LuaFunc::instance();
    // Each kind of gift has a bit, kind 2 for instance the value 4. The clamp only keeps the shift
    // defined for a wild number from the client; the real range is checked below, before the bit
    // is used.
    const int32_t kind = request.index(), bit = 1 << std::clamp(kind, 0, 30);
    auto& info = *player.data.mutable_guildmonsterpinfo();
    if (kind < 0 || kind >= std::ssize(script.KGuildMonsterContributionType) ||
        info.contributionindex() & bit || GuildHunt::IsAwake(own) || GuildHunt::IsAltarFull(own))
        throw Refusal(Msg::ERR_GuildMonsterContribution);
    // The three lists of the script are read at the same place, so they must keep the same length.
    const auto currency = static_cast<Msg::TObjectType>(script.KGuildMonsterContributionType[kind]);
    const int32_t price = script.KGuildMonsterContributionNum[kind],
                  points = script.KGuildMonsterContribution[kind];
    // Payment comes before the gift and the counters, so that a refused one leaves them as they
    // were.
    Purse(player).Take(currency, price);
    GuildHunt(player).Give(player.info.id(), points);
    info.set_contributionindex(info.contributionindex() | bit);
    info.set_contributiontimes(info.contributiontimes() + 1);
    info.set_contributionall(info.contributionall() + points);
    // own is a reference, so what goes out is the state after the gift.
    player.Push(own.guildmonsterginfo());
    answer.set_index(kind);
    answer.set_contributionall(info.contributionall());
    answer.set_contributiontimes(info.contributiontimes());
    answer.set_contributionindex(info.contributionindex());
    // Only the currency that was paid in is reported; the other field stays unset.
    if (currency == Msg::EObject_Money) answer.set_consumemoney(price);
    if (currency == Msg::EObject_VRmb) answer.set_consumevrmb(price);
}

ANSWER(GuildMonsterContributionRankR, GuildMonsterContributionRankA) {
    NeedGuild(player);
    answer = player.guild.gifts;
}

ANSWER(GuildMonsterBeginR, GuildMonsterBeginA) {
    auto& own = NeedGuild(player);
    // NeedGuild has to come first, so that a player without a guild is refused before his post is
    // asked for.
    OwnGuild(player).NeedPost(Msg::EGuildPositionType_Official);
    if (!GuildHunt(player).CanWake()) throw Refusal(Msg::ERR_GuildMonsterContribution);
    GuildHunt(player).Wake();
    *answer.mutable_ginfo() = own.guildmonsterginfo();
}

// ---------------------------------------------------------------- fights

ANSWER(GuildMonsterBattleBeginR, GuildMonsterBattleBeginA) {
    auto& monster = NeedCurrentMonster(NeedGuild(player), request.bossid());
    // Only looked at here. GuildMonsterBattleR takes the price when the fight is over.
    if (Purse(player).Count(Msg::EObject_VRmb) < PriceOfFight(player))
        throw Refusal(Msg::ERR_VRmbNotEnough);
    BeginWithTeam(player, Msg::EBattleType_GuildMonster, request.bossid(), request, answer);
    answer.set_bossid(request.bossid());
    answer.set_curhp(monster.curhp());
}

ANSWER(GuildMonsterBattleR, GuildMonsterBattleA) {
    NeedFight(player, Msg::EBattleType_GuildMonster, request.bossid());
    auto& own = NeedGuild(player);
    const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(request.bossid());
    // Worked out before battletimes goes up, so it is the price of this fight and not of the next.
    const int32_t price = PriceOfFight(player);
    Purse(player).Take(Msg::EObject_VRmb, price);
    EndFight(player);
    // The client's figure is first held between 0 and the monster's full health, then Strike cuts
    // it to what is left. A report of 5000 against 1000 in full and 300 remaining ends as 300.
    const int64_t hurt =
        Strike(player, request.bossid(), std::clamp<int64_t>(request.hurt(), 0, record->hp()));
    auto& times = *player.data.mutable_guildmonsterpinfo();
    times.set_battletimes(times.battletimes() + 1);
    times.set_battlehurt(times.battlehurt() + hurt);
    // Paid whatever the outcome: battleresult is merely sent back, and decides nothing here.
    Purse(player).Give(config::AwardsOf(*record, "fight"), answer.mutable_lootlist());
    player.Push(own.guildmonsterginfo());
    answer.set_bossid(request.bossid());
    answer.set_battleresult(request.battleresult());
    answer.set_hurt(hurt);
    answer.set_battletimes(times.battletimes());
    answer.set_consumevrmb(price);
}

ANSWER(GuildMonsterBattleRankR, GuildMonsterBattleRankA) {
    *answer.mutable_ranklist() = NeedGuild(player).guildmonsterginfo().rankhurt();
}

// A slain monster leaves one of its treasures to each member.
ANSWER(GuildMonsterAwardR, GuildMonsterAwardA) {
    // NeedCurrentMonster wouldn't do, since a slain monster is no longer in battle.
    auto& monster = NeedMonster(NeedGuild(player), request.bossid());
    // The slot drawn chooses the treasure and goes back to the client too, so both mean the same
    // one.
    const int32_t slot = GuildHunt(player).Draw(monster);
    Purse(player).Give({GuildHunt::TreasureOf(monster, slot)}, answer.mutable_lootlist());
    player.Push(monster);
    answer.set_bossid(request.bossid());
    answer.set_indexaward(slot);
}

}  // namespace server
