/*
 * Runs the monster hunt of a guild on the guild's stored record, from the gifts to the letters
 * afterwards. Give fills the altar, Wake settles the last hunt and sets up new monsters, Hurt
 * works through them one at a time, and Draw hands out what the fallen ones leave. A monster goes
 * from NotStart to Battle to Passed, and only a passed one can be drawn from. The chores at the
 * end complete a hunt that a situation only sketches, and close one whose time is up.
 */
#include "server/GuildHunt.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/guild_monster_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Chores.h"
#include "server/Prizes.h"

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
        // Taken anew, as adding a row may make the old iterator invalid. The new row starts with a
        // score of 0.
        row = ranking.end() - 1;
    }
    row->set_score(row->score() + score);
    // Stable, so whoever had a score first stays ahead: with 50 and 30, a gain of 20 for the
    // second makes both 50 and leaves him second. After this, row may point to somebody else.
    std::ranges::stable_sort(ranking, std::greater(), &Msg::GuildMonsterRankBase::score);
    for (int i = 0; i < ranking.size(); ++i) ranking[i].set_rank(i + 1);
}

// They come one after the other, until the time is up.
void BringMonsters(Msg::GuildMonsterGInfo& event, int32_t level) {
    const int64_t now = engine::Clock::UtcSeconds();
    // Also wipes the ranking, the gifts and the old monsters, so whatever is still owed for them
    // must be settled before.
    event.Clear();
    event.set_guildmonsterlv(level);
    event.set_begintime(now);
    event.set_endtime(now + LuaFunc::instance().KGuildMonsterDuration);
    for (int i = 1; i <= KMonsters; ++i) {
        // Level 3 has the ids 301 to 309.
        const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(level * 100 + i);
        auto& monster = *event.add_bosslist();
        monster.set_bossid(record->id());
        monster.set_curhp(record->hp());
        monster.set_state(i == 1 ? Msg::Battle : Msg::NotStart);
        // The key is the treasure's slot, counted from 0 as TreasureOf expects it, and the value
        // is how many of it are left.
        for (int slot = 0; slot < record->luck_count_size(); ++slot)
            EntryFor(monster.mutable_awardnum(), slot)->set_value(record->luck_count(slot));
    }
}

// The strongest kind that the player can stand up to, as high as his guild has come.
int32_t KindFor(const Player& player, int32_t guildLevel) {
    constexpr int32_t KLevelsAhead = 5;
    int32_t kind = 1;
    while (kind < guildLevel) {
        // The first monster of the next kind decides. A player of level 20 gets kind 2 if that one
        // shows at level 25 or below, and stays there if kind 3 shows at 30. The search ends at
        // the first kind that is too high or has no row.
        const auto next = CfgMgr::GetRecordById<Config::guild_monster>((kind + 1) * 100 + 1);
        if (!next || next->show_level() > player.info.level() + KLevelsAhead) break;
        ++kind;
    }
    return kind;
}

int32_t GiftsToWakeIt(const Msg::GuildSelf& own) {
    return CfgMgr::NeedRecordById<Config::guildExpData>(own.guild_lv())->open_monster();
}

// An entry under the monster's id means that the player has already drawn from it. Draw refuses on
// the same three conditions, so End can call it for these monsters without a Refusal.
bool IsToDraw(const Player& player, const Msg::GuildMonsterBoss& monster) {
    return monster.state() == Msg::Passed &&
           !EntryOf(player.data.guildmonsterpinfo().awardstate(), monster.bossid()) &&
           std::ranges::any_of(monster.awardnum(), [](auto& slot) { return slot.value() > 0; });
}

}  // namespace

bool GuildHunt::IsAwake(const Msg::GuildSelf& own) {
    // A guild that has had no hunt has an end time of 0 and counts as asleep.
    return engine::Clock::UtcSeconds() < own.guildmonsterginfo().endtime();
}

bool GuildHunt::IsAltarFull(const Msg::GuildSelf& own) {
    return own.guildmonsterginfo().contribution() >= GiftsToWakeIt(own);
}

Msg::LootObject GuildHunt::TreasureOf(const Msg::GuildMonsterBoss& monster, int32_t slot) {
    return config::AwardsOf(*CfgMgr::NeedRecordById<Config::guild_monster>(monster.bossid()),
                            "luck")
        .at(slot);
}

bool GuildHunt::CanWake() const {
    const auto& own = _player.guild.self;
    return !IsAwake(own) && IsAltarFull(own);
}

void GuildHunt::Wake() {
    // Has to come first: it still needs the ranking and the monsters that BringMonsters clears.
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
    // The altar stops at what is needed, but the ranking counts the whole gift: with 95 of 100
    // reached, a gift of 10 makes 100 and still earns 10 points.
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
        // Counted before the health goes down, and only as far as there was any: a blow of 500
        // against 300 left counts 300. The other 200 don't pass to the next monster.
        Count(who, std::min(hurt, monster.curhp()));
        monster.set_curhp(std::max<int64_t>(0, monster.curhp() - hurt));
        if (monster.curhp() > 0) return;
        monster.set_state(Msg::Passed);
        // The next in the list takes its turn. When none is left no monster is in Battle, and
        // further blows change nothing.
        for (auto& next : *_event.mutable_bosslist())
            if (next.state() == Msg::NotStart) return next.set_state(Msg::Battle);
        return;
    }
}

int32_t GuildHunt::Draw(Msg::GuildMonsterBoss& monster) {
    auto& drawn = *_player.data.mutable_guildmonsterpinfo()->mutable_awardstate();
    std::vector<int32_t> slots;
    // Each slot stands in the list as often as it has treasures left, which weighs the lot. One of
    // slot 0 and three of slot 2 give 0, 2, 2, 2, so slot 2 comes three times out of four.
    for (auto [slot, count] : proto::ToMap(monster.awardnum()))
        slots.insert(slots.end(), count, slot);
    // Tested before anything is changed, so a refusal leaves the treasures and both records as
    // they were.
    if (monster.state() != Msg::Passed || slots.empty() ||
        EntryOf(std::as_const(drawn), monster.bossid()))
        throw Refusal(Msg::ERR_AwardReceived);
    const int32_t slot = slots[engine::Random::Below(static_cast<int>(slots.size()))];
    auto left = EntryFor(monster.mutable_awardnum(), slot);
    left->set_value(left->value() - 1);
    EntryFor(monster.mutable_playeraward(), _player.info.id())->set_value(slot);
    // The monster notes who got what, and the player's own record notes it as well; this second
    // entry is what stops another draw.
    EntryFor(&drawn, monster.bossid())->set_value(slot);
    return slot;
}

// Can be called again without paying twice: the ranking is cleared once it is paid, and Draw marks
// each treasure as taken. The second call then finds nothing and returns false.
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
    // A ranking that doesn't name the player still counts as a change, since it has just been
    // cleared and the client must hear of it.
    if (!wasRanked && left.empty()) return false;
    _player.Push(_event);
    _player.Push(_player.data.guildmonsterpinfo());
    return true;
}

// A situation to begin from names only those that have fallen.
CHORE(BringMonstersOfSituation) {
    const auto& known = player.guild.self.guildmonsterginfo();
    // BringMonsters sets the begin time, so this happens once for each situation.
    if (known.bosslist().empty() || known.begintime() != 0) return false;
    auto& event = *player.guild.self.mutable_guildmonsterginfo();
    // Kept now, because BringMonsters empties the list. With three names in it, the first three of
    // the new monsters are marked as passed and the fourth is the one to fight.
    const auto fallen = event.bosslist_size();
    BringMonsters(event, KindFor(player, player.guild.self.guild_lv()));
    for (int i = 0; i < fallen; ++i) event.mutable_bosslist(i)->set_state(Msg::Passed);
    event.mutable_bosslist(fallen)->set_state(Msg::Battle);
    return true;
}

CHORE(EndGuildHunt) {
    const auto& own = player.guild.self;
    // The list is tested first, so a player without a hunt never gets as far as making a
    // GuildHunt, which needs a guild.
    return !own.guildmonsterginfo().bosslist().empty() && !GuildHunt::IsAwake(own) &&
           GuildHunt(player).End();
}

}  // namespace server
