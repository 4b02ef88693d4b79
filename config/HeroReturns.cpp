/*
 * Works out what a hero gives back. ReturnsOf adds up the prices of his past levels, tiers and
 * crystal levels from tables and script lists, while RewardFor gives a separate bonus by stars;
 * both yield the same type, so they can be joined with += and listed with AsLoot. Counts are kept
 * in 64 bits and cut to int32_t only for the loot, but equipment numbers are cut as AddEquip adds
 * them.
 */
#include "config/HeroReturns.h"

#include <algorithm>
#include <limits>

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/upgrade_exp.pb.h"

namespace config {
namespace {

// The record of end itself isn't counted: at level 4 the ids 1, 2 and 3 add up, and at level 1 the
// sum is 0.
template <class Table, class Amount>
int64_t SumRecordsBelow(int32_t end, Amount amount) {
    int64_t sum = 0;
    const auto rows = CfgMgr::GetTable<Table>();
    for (auto& row : rows->records())
        if (row.id() >= 1 && row.id() < end) sum += amount(row);
    return sum;
}

// A count beyond the list takes the whole list; zero or less takes nothing.
int64_t SumFirst(const std::vector<int32_t>& prices, int32_t count) {
    int64_t sum = 0;
    for (int32_t i = 0; i < count && i < static_cast<int32_t>(prices.size()); ++i) sum += prices[i];
    return sum;
}

// Lists by stars end with what all higher ones get.
int32_t ByStar(const std::vector<int32_t>& list, int32_t star) {
    // Stars below 1 must be caught before the unsigned arithmetic below, where 0 would give an
    // index outside the list.
    if (list.empty() || star < 1) return 0;
    // With five entries star 3 reads index 2, and star 9 reads index 4, the last.
    return list[std::min<size_t>(star, list.size()) - 1];
}

int32_t Fitting(int64_t num) {
    return static_cast<int32_t>(std::clamp<int64_t>(num, std::numeric_limits<int32_t>::min(),
                                                    std::numeric_limits<int32_t>::max()));
}

}  // namespace

void HeroReturns::AddEquip(int32_t id, int64_t count) {
    // The sum is made in 64 bits and cut before it is stored, so it stops at the limit and doesn't
    // wrap.
    equips[id] = Fitting(equips[id] + count);
}

HeroReturns& HeroReturns::operator+=(const HeroReturns& other) {
    for (auto [kind, count] : other.counts) counts[kind] += count;
    for (auto [id, count] : other.equips) AddEquip(id, count);
    return *this;
}

std::vector<Msg::LootObject> HeroReturns::AsLoot(
    std::initializer_list<Msg::TObjectType> kinds) const {
    std::vector<Msg::LootObject> loot;
    // The order follows kinds and not the map. A kind that isn't asked for, or whose count is 0,
    // is left out.
    for (auto kind : kinds)
        if (auto found = counts.find(kind); found != counts.end() && found->second != 0)
            loot.push_back(Thing(kind, Fitting(found->second)));
    // Equipment is added whatever kinds holds.
    for (auto [id, count] : equips) loot.push_back(Thing(Msg::EObject_Equip, count, id));
    return loot;
}

HeroReturns ReturnsOf(const Msg::HeroInfo& hero) {
    auto& script = LuaFunc::instance();
    const int32_t crystal = hero.crystal().level();
    // The experience is read from the present level's record alone and not summed over the lower
    // ones, as the money is. Without a record it is 0.
    const auto level = CfgMgr::GetRecordById<Config::upgrade_exp>(hero.level());
    HeroReturns returns;
    returns.counts = {
        {Msg::EObject_Money, SumRecordsBelow<Config::upgrade_exp>(
                                 hero.level(), [](auto& row) { return row.hero_money(); }) +
                                 SumFirst(script.KHeroTierUpMoney, hero.tier()) +
                                 SumRecordsBelow<Config::crystal>(
                                     crystal, [](auto& row) { return row.upgrade_money(); })},
        {Msg::EObject_UpgradePoint, level ? level->hero_decompose_exp() : 0},
        {Msg::EObject_AdvanceExp, SumFirst(script.KHeroTierUpAdvanceExp, hero.tier())},
        {Msg::EObject_MagicDust,
         SumRecordsBelow<Config::crystal>(crystal, [](auto& row) { return row.upgrade_dust(); })}};
    // Each entry counts as one piece, so an id that is listed twice gives 2.
    for (int32_t id : hero.equiponlist()) ++returns.equips[id];
    return returns;
}

int32_t ResetPrice(int32_t star) {
    // Costs nothing below one star or with an empty list; stars beyond the list pay its last
    // price.
    return ByStar(LuaFunc::instance().KHeroResetVrmbConsume, star);
}

HeroReturns RewardFor(const Msg::HeroInfo& hero) {
    // The star comes from his static record, not from the message; level and tier play no part.
    // EObject_AdvanceExp also occurs in ReturnsOf, and += adds the two amounts.
    const auto record = CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
    auto& script = LuaFunc::instance();
    HeroReturns reward;
    reward.counts = {
        {Msg::EObject_SoulStone, ByStar(script.KHeroDecomposeSoulStone, record->star())},
        {Msg::EObject_AdvanceExp, ByStar(script.KHeroDecomposeAdvanceExpByStar, record->star())}};
    return reward;
}

}  // namespace config
