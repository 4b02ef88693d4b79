/*
 * Settles which hero a player's wonder summons lead to, how many summons bring him and what a
 * table entry awards. The record from WonderHero is meant for the other two functions, which take
 * it by reference, so test it before dereferencing: it is empty when there is no hero to offer.
 */
#include "config/Wonders.h"

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/CfgMgr.h"
#include "proto/Enums.pb.h"

namespace config {

std::vector<HeroRecord> WonderHeroes() {
    constexpr int32_t KStar = 5;
    std::vector<HeroRecord> heroes;
    const auto table = CfgMgr::GetTable<Config::heroes>();
    for (auto& hero : table->records())
        if (hero.star() == KStar && IsLegend(hero.id())) heroes.push_back({table, &hero});
    return heroes;
}

HeroRecord WonderHero(int32_t chosen) {
    // An id without a record, such as 0, falls through to the default.
    if (auto hero = CfgMgr::GetRecordById<Config::heroes>(chosen)) return hero;
    const auto heroes = WonderHeroes();
    return heroes.empty() ? nullptr : heroes.back();
}

int32_t WonderSummonsFor(const Config::heroes_Record& hero) {
    auto& script = LuaFunc::instance();
    return hero.camp() == Msg::ECampType_Light || hero.camp() == Msg::ECampType_Dark
               ? script.KWonderSummonH
               : script.KWonderSummonL;
}

Msg::LootObject WonderAward(const Config::wonder_summon_Record& entry,
                            const Config::heroes_Record& hero) {
    constexpr int32_t KAwaitedHero = 1000;
    // Must come before the cast below: types from 1000 up stand for the awaited hero, whose id
    // then replaces the entry's own parameters.
    if (entry.award_type() >= KAwaitedHero)
        return Thing(Msg::EObject_Hero, entry.award_num(), hero.id());
    return Thing(static_cast<Msg::TObjectType>(entry.award_type()), entry.award_num(),
                 entry.award_param1(), entry.award_param2(), entry.award_param3());
}

}  // namespace config
