// The guild's monster: the members' gifts wake it, and all of them fight it together.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/guild_monster_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Fights.h"
#include "server/GuildHunt.h"
#include "server/OwnGuild.h"
#include "server/Prizes.h"
#include "server/Purse.h"
#include "server/Unlocks.h"
#include "server/answers/Guild.h"

using config::CfgMgr;
using config::LuaFunc;
using proto::EntryFor;
using proto::EntryOf;

namespace server {
namespace {

constexpr int KMonsters = 9;  // of each level

// The best first.
void Add(google::protobuf::RepeatedPtrField<Msg::GuildMonsterRankBase>& ranking, int64_t who,
         int64_t score) {
    auto row = std::ranges::find(ranking, who, &Msg::GuildMonsterRankBase::playerid);
    if (row == ranking.end()) {
        ranking.Add()->set_playerid(who);
        row = ranking.end() - 1;
    }
    row->set_score(row->score() + score);
    std::ranges::stable_sort(ranking, std::greater(), &Msg::GuildMonsterRankBase::score);
    for (int i = 0; i < ranking.size(); ++i) ranking[i].set_rank(i + 1);
}

// They come one after the other, until the time is up.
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

// The strongest kind that the player can stand up to, as high as his guild has come.
int32_t KindFor(const Player& player, int32_t guildLevel) {
    constexpr int32_t KLevelsAhead = 5;
    int32_t kind = 1;
    while (kind < guildLevel) {
        const auto next = CfgMgr::GetRecordById<Config::guild_monster>((kind + 1) * 100 + 1);
        if (!next || next->show_level() > player.info.level() + KLevelsAhead) break;
        ++kind;
    }
    return kind;
}

bool IsAwake(const Msg::GuildSelf& own) {
    return engine::Clock::UtcSeconds() < own.guildmonsterginfo().endtime();
}

int32_t GiftsToWakeIt(const Msg::GuildSelf& own) {
    return CfgMgr::NeedRecordById<Config::guildExpData>(own.guild_lv())->open_monster();
}

Msg::GuildMonsterBoss& NeedMonster(Msg::GuildSelf& own, int32_t id) {
    for (auto& monster : *own.mutable_guildmonsterginfo()->mutable_bosslist())
        if (monster.bossid() == id) return monster;
    throw Refusal(Msg::ERR_LogicErr);
}

Msg::GuildMonsterBoss& NeedCurrentMonster(Msg::GuildSelf& own, int32_t id) {
    auto& monster = NeedMonster(own, id);
    if (!IsAwake(own) || monster.state() != Msg::Battle) throw Refusal(Msg::ERR_GuildMonsterKilled);
    return monster;
}

Msg::LootObject TreasureOf(const Msg::GuildMonsterBoss& monster, int32_t slot) {
    return config::AwardsOf(*CfgMgr::NeedRecordById<Config::guild_monster>(monster.bossid()),
                            "luck")
        .at(slot);
}

bool IsToDraw(const Player& player, const Msg::GuildMonsterBoss& monster) {
    return monster.state() == Msg::Passed &&
           !EntryOf(player.data.guildmonsterpinfo().awardstate(), monster.bossid()) &&
           std::ranges::any_of(monster.awardnum(), [](auto& slot) { return slot.value() > 0; });
}

// What a fight that began in time has done. Others may have felled the monster meanwhile: then it
// counts for the ranking.
int64_t Strike(Player& player, int32_t monsterID, int64_t hurt) {
    GuildHunt hunt(player);
    const auto& monsters = hunt.Event().bosslist();
    const auto monster = std::ranges::find(monsters, monsterID, &Msg::GuildMonsterBoss::bossid);
    if (!IsAwake(player.guild.self) || monster == monsters.end()) return hurt;
    if (monster->state() != Msg::Battle) {
        hunt.Count(player.info.id(), hurt);
        return hurt;
    }
    hurt = std::min(hurt, monster->curhp());
    hunt.Hurt(player.info.id(), hurt);
    return hurt;
}

int32_t PriceOfFight(const Player& player) {
    auto& prices = LuaFunc::instance().KGuildMonsterBattlePrice;
    const int32_t times = player.data.guildmonsterpinfo().battletimes();
    return engine::ShownAt(prices, std::min<int64_t>(times, std::ssize(prices) - 1));
}

}  // namespace

bool GuildHunt::CanWake() const {
    const auto& own = _player.guild.self;
    return !IsAwake(own) && _event.contribution() >= GiftsToWakeIt(own);
}

void GuildHunt::Wake() {
    End();
    BringMonsters(_event, KindFor(_player, _player.guild.self.guild_lv()));
    _player.guild.gifts.Clear();
    auto& own = *_player.data.mutable_guildmonsterpinfo();
    own.clear_awardstate();  // the ids are those of the last time
    own.clear_battlehurt();
    own.clear_battletimes();
    _player.Push(own);
}

void GuildHunt::Give(int64_t who, int32_t points) {
    _event.set_contribution(
        std::min(_event.contribution() + points, GiftsToWakeIt(_player.guild.self)));
    Add(*_player.guild.gifts.mutable_ranklist(), who, points);
}

void GuildHunt::Count(int64_t who, int64_t hurt) {
    Add(*_event.mutable_rankhurt(), who, hurt);
}

void GuildHunt::Hurt(int64_t who, int64_t hurt) {
    for (auto& monster : *_event.mutable_bosslist()) {
        if (monster.state() != Msg::Battle) continue;
        Count(who, std::min(hurt, monster.curhp()));
        monster.set_curhp(std::max<int64_t>(0, monster.curhp() - hurt));
        if (monster.curhp() > 0) return;
        monster.set_state(Msg::Passed);
        for (auto& next : *_event.mutable_bosslist())
            if (next.state() == Msg::NotStart) return next.set_state(Msg::Battle);
        return;
    }
}

int32_t GuildHunt::Draw(Msg::GuildMonsterBoss& monster) {
    auto& drawn = *_player.data.mutable_guildmonsterpinfo()->mutable_awardstate();
    std::vector<int32_t> slots;
    for (auto [slot, count] : proto::ToMap(monster.awardnum()))
        slots.insert(slots.end(), count, slot);
    if (monster.state() != Msg::Passed || slots.empty() ||
        EntryOf(std::as_const(drawn), monster.bossid()))
        throw Refusal(Msg::ERR_AwardReceived);
    const int32_t slot = slots[engine::Random::Below(static_cast<int>(slots.size()))];
    auto left = EntryFor(monster.mutable_awardnum(), slot);
    left->set_value(left->value() - 1);
    EntryFor(monster.mutable_playeraward(), _player.info.id())->set_value(slot);
    EntryFor(&drawn, monster.bossid())->set_value(slot);
    return slot;
}

bool GuildHunt::End() {
    for (auto& hunter : _event.rankhurt())
        if (hunter.playerid() == _player.info.id())
            SendPrize<Config::guild_monster_rank_award>(_player, hunter.rank(), "DYNC_GuildHunt");
    const bool wasRanked = !_event.rankhurt().empty();
    _event.clear_rankhurt();
    std::vector<Msg::LootObject> left;
    for (auto& monster : *_event.mutable_bosslist())
        if (IsToDraw(_player, monster)) left.push_back(TreasureOf(monster, Draw(monster)));
    if (!left.empty()) SendLetter(_player, "DYNC_GuildTreasure", left);
    if (!wasRanked && left.empty()) return false;
    _player.Push(_event);
    _player.Push(_player.data.guildmonsterpinfo());
    return true;
}

// A situation to begin from names only those that have fallen.
CHORE(BringMonstersOfSituation) {
    const auto& known = player.guild.self.guildmonsterginfo();
    if (known.bosslist().empty() || known.begintime() != 0) return false;
    auto& event = *player.guild.self.mutable_guildmonsterginfo();
    const auto fallen = event.bosslist_size();
    BringMonsters(event, KindFor(player, player.guild.self.guild_lv()));
    for (int i = 0; i < fallen; ++i) event.mutable_bosslist(i)->set_state(Msg::Passed);
    event.mutable_bosslist(fallen)->set_state(Msg::Battle);
    return true;
}

CHORE(EndGuildHunt) {
    const auto& own = player.guild.self;
    return !own.guildmonsterginfo().bosslist().empty() && !IsAwake(own) && GuildHunt(player).End();
}

// ---------------------------------------------------------------- gifts for the altar

ANSWER(GuildMonsterContributionR, GuildMonsterContributionA) {
    const auto& own = NeedGuild(player);
    NeedOpen(player, Msg::EGameFunction_GuildMonster);
    const auto& script = LuaFunc::instance();
    const int32_t kind = request.index(), bit = 1 << std::clamp(kind, 0, 30);
    auto& info = *player.data.mutable_guildmonsterpinfo();
    if (kind < 0 || kind >= std::ssize(script.KGuildMonsterContributionType) ||
        info.contributionindex() & bit || IsAwake(own) ||
        own.guildmonsterginfo().contribution() >= GiftsToWakeIt(own))
        throw Refusal(Msg::ERR_GuildMonsterContribution);
    const auto currency = static_cast<Msg::TObjectType>(script.KGuildMonsterContributionType[kind]);
    const int32_t price = script.KGuildMonsterContributionNum[kind],
                  points = script.KGuildMonsterContribution[kind];
    Purse(player).Take(currency, price);
    GuildHunt(player).Give(player.info.id(), points);
    info.set_contributionindex(info.contributionindex() | bit);
    info.set_contributiontimes(info.contributiontimes() + 1);
    info.set_contributionall(info.contributionall() + points);
    player.Push(own.guildmonsterginfo());
    answer.set_index(kind);
    answer.set_contributionall(info.contributionall());
    answer.set_contributiontimes(info.contributiontimes());
    answer.set_contributionindex(info.contributionindex());
    if (currency == Msg::EObject_Money) answer.set_consumemoney(price);
    if (currency == Msg::EObject_VRmb) answer.set_consumevrmb(price);
}

ANSWER(GuildMonsterContributionRankR, GuildMonsterContributionRankA) {
    NeedGuild(player);
    answer = player.guild.gifts;
}

ANSWER(GuildMonsterBeginR, GuildMonsterBeginA) {
    auto& own = NeedGuild(player);
    OwnGuild(player).NeedPost(Msg::EGuildPositionType_Official);
    if (!GuildHunt(player).CanWake()) throw Refusal(Msg::ERR_GuildMonsterContribution);
    GuildHunt(player).Wake();
    *answer.mutable_ginfo() = own.guildmonsterginfo();
}

// ---------------------------------------------------------------- fights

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
    const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(request.bossid());
    const int32_t price = PriceOfFight(player);
    Purse(player).Take(Msg::EObject_VRmb, price);
    EndFight(player);
    const int64_t hurt =
        Strike(player, request.bossid(), std::clamp<int64_t>(request.hurt(), 0, record->hp()));
    auto& times = *player.data.mutable_guildmonsterpinfo();
    times.set_battletimes(times.battletimes() + 1);
    times.set_battlehurt(times.battlehurt() + hurt);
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
    auto& monster = NeedMonster(NeedGuild(player), request.bossid());
    const int32_t slot = GuildHunt(player).Draw(monster);
    Purse(player).Give({TreasureOf(monster, slot)}, answer.mutable_lootlist());
    player.Push(monster);
    answer.set_bossid(request.bossid());
    answer.set_indexaward(slot);
}

}  // namespace server
