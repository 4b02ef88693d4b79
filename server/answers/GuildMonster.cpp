// The guild's monster: the members' gifts wake it, and all of them fight it together.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Fights.h"
#include "server/Purse.h"
#include "server/answers/Guild.h"

using config::CfgMgr;
using config::LuaFunc;
using proto::EntryFor;
using proto::EntryOf;

namespace server {
namespace {

constexpr int KMonsters = 9;  // of each level

// They come one after the other; whoever is out of days leaves with them.
void BringMonsters(Msg::GuildMonsterGInfo& event, int32_t level) {
    const int64_t now = engine::Clock::UtcSeconds();
    event.Clear();
    event.set_guildmonsterlv(level);
    event.set_begintime(now);
    event.set_endtime(now + LuaFunc::instance().KGuildMonsterDuration);
    for (int i = 1; i <= KMonsters; ++i) {
        const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(level * 100 + i);
        auto& monster = *event.add_bosslist();
        monster.set_bossid(record->id());
        monster.set_curhp(record->hp());
        monster.set_state(i == 1 ? Msg::Battle : Msg::NotStart);
        for (int slot = 0; slot < record->luck_count_size(); ++slot)
            EntryFor(monster.mutable_awardnum(), slot)->set_value(record->luck_count(slot));
    }
}

Msg::GuildMonsterBoss& NeedMonster(Msg::GuildSelf& own, int32_t id) {
    for (auto& monster : *own.mutable_guildmonsterginfo()->mutable_bosslist())
        if (monster.bossid() == id) return monster;
    throw Refusal(Msg::ERR_LogicErr);
}

Msg::GuildMonsterBoss& NeedCurrentMonster(Msg::GuildSelf& own, int32_t id) {
    auto& monster = NeedMonster(own, id);
    if (monster.state() != Msg::Battle) throw Refusal(Msg::ERR_GuildMonsterKilled);
    return monster;
}

int32_t PriceOfFight(const Player& player) {
    auto& prices = LuaFunc::instance().KGuildMonsterBattlePrice;
    const int32_t times = player.data.guildmonsterpinfo().battletimes();
    return engine::ShownAt(prices, std::min<int64_t>(times, std::ssize(prices) - 1));
}

void Wound(Msg::GuildSelf& own, Msg::GuildMonsterBoss& monster, int64_t hurt) {
    monster.set_curhp(monster.curhp() - hurt);
    if (monster.curhp() > 0) return;
    monster.set_state(Msg::Passed);
    for (auto& next : *own.mutable_guildmonsterginfo()->mutable_bosslist())
        if (next.state() == Msg::NotStart) return next.set_state(Msg::Battle);
}

}  // namespace

// Nobody else could open the event, so it is open while the guild is there.
CHORE(KeepMonstersComing) {
    auto& own = guild(player);
    if (own.guild_id() == 0 || engine::Clock::UtcSeconds() < own.guildmonsterginfo().endtime())
        return false;
    BringMonsters(*own.mutable_guildmonsterginfo(), std::max(1, own.guild_lv()));
    player.data.clear_guildmonsterpinfo();
    player.Push(own.guildmonsterginfo());
    return true;
}

ANSWER(GuildMonsterBattleBeginR, GuildMonsterBattleBeginA) {
    auto& monster = NeedCurrentMonster(NeedGuild(player), request.bossid());
    if (Purse(player).Count(Msg::EObject_VRmb) < PriceOfFight(player))
        throw Refusal(Msg::ERR_VRmbNotEnough);
    BeginWithTeam(player, Msg::EBattleType_GuildMonster, request.bossid(), request, answer);
    answer.set_bossid(request.bossid());
    answer.set_curhp(monster.curhp());
}

ANSWER(GuildMonsterBattleR, GuildMonsterBattleA) {
    NeedFight(player, Msg::EBattleType_GuildMonster, request.bossid());
    auto& own = NeedGuild(player);
    auto& monster = NeedCurrentMonster(own, request.bossid());
    const int32_t price = PriceOfFight(player);
    Purse(player).Take(Msg::EObject_VRmb, price);
    EndFight(player);
    const int64_t hurt = std::clamp<int64_t>(request.hurt(), 0, monster.curhp());
    Wound(own, monster, hurt);
    auto& times = *player.data.mutable_guildmonsterpinfo();
    times.set_battletimes(times.battletimes() + 1);
    times.set_battlehurt(times.battlehurt() + hurt);
    const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(request.bossid());
    Purse(player).Give(config::AwardsOf(*record, "fight"), answer.mutable_lootlist());
    player.Push(own.guildmonsterginfo());
    answer.set_bossid(request.bossid());
    answer.set_battleresult(request.battleresult());
    answer.set_hurt(hurt);
    answer.set_battletimes(times.battletimes());
    answer.set_consumevrmb(price);
}

ANSWER(GuildMonsterBattleRankR, GuildMonsterBattleRankA) {
    auto& rank = *answer.add_ranklist();
    rank.set_playerid(player.info.id());
    rank.set_rank(1);
    rank.set_score(player.data.guildmonsterpinfo().battlehurt());
}

// A slain monster leaves one of its treasures to each member.
ANSWER(GuildMonsterAwardR, GuildMonsterAwardA) {
    auto& monster = NeedMonster(NeedGuild(player), request.bossid());
    if (monster.state() != Msg::Passed ||
        EntryOf(player.data.guildmonsterpinfo().awardstate(), request.bossid()))
        throw Refusal(Msg::ERR_AwardReceived);
    std::vector<int32_t> slots;
    for (auto [slot, count] : proto::ToMap(monster.awardnum()))
        if (count > 0) slots.push_back(slot);
    if (slots.empty()) throw Refusal(Msg::ERR_AwardReceived);
    const int32_t slot = slots[engine::Random::Below(static_cast<int>(slots.size()))];
    const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(request.bossid());
    Purse(player).Give({config::AwardsOf(*record, "luck").at(slot)}, answer.mutable_lootlist());
    auto left = EntryFor(monster.mutable_awardnum(), slot);
    left->set_value(left->value() - 1);
    EntryFor(player.data.mutable_guildmonsterpinfo()->mutable_awardstate(), request.bossid())
        ->set_value(slot);
    answer.set_bossid(request.bossid());
    answer.set_indexaward(slot);
}

}  // namespace server
