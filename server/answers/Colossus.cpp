// The hero colossus: heroes of a chosen camp, and one hero in exchange for another.
#include <algorithm>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Summons.pb.h"
#include "server/Answers.h"
#include "server/Guests.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/Unlocks.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// Calls heroes of one camp for gems, and turns a hero into another one in two steps.
// ClassesExchange takes the shards, picks the other hero and keeps the pair in proposal;
// ClassesExchangeConfirm changes the hero if the request repeats that pair. The shards spent there
// are the ones that CampSummon gives back. Both steps ask HasLikeBeside, because teams can change
// between offer and confirmation.
constexpr int32_t KShardsBack = 4;  // for each gem

// Holds one offer for a player. A heroid of 0 means that there is none.
const Kept<Msg::ClassesExchangeInfo> proposal("exchange");

int32_t PriceOf(const Config::heroes::Record& hero) {
    auto& script = LuaFunc::instance();
    if (hero.star() < script.KClassesExchangeStarMin || hero.star() > 5 ||
        hero.camp() > Msg::ECampType_Wood)
        throw Refusal(Msg::ERR_LogicErr);
    // Prices are listed from one star up, so a hero of four stars is looked up at index 3. The
    // check above keeps the index at 4 or below.
    return engine::DecidingAt(script.KClassesExchangeMiracleShard, hero.star() - 1);
}

// No team has two alike.
bool HasLikeBeside(const Player& player, int64_t heroID, int32_t staticID) {
    // The hero himself is left out, since he is the one to be replaced. Two heroes are alike when
    // their book ids agree, even if their static ids differ.
    const auto isAlike = [&](auto& unit) {
        const auto other = unit.key() == heroID ? nullptr : FindHero(player, unit.key());
        return other && config::BookIdOf(other->staticid()) == config::BookIdOf(staticID);
    };
    // Teams in which this hero does not stand are no obstacle, whoever is in them.
    return std::ranges::any_of(player.data.formationmap(), [&](auto& team) {
        auto& units = team.value().formation();
        return proto::EntryOf(units, heroID) && std::ranges::any_of(units, isAlike);
    });
}

// Somebody else of his camp with his stars, and as rare as he.
int32_t OtherThan(const Player& player, const Msg::HeroInfo& hero) {
    const auto record = CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
    auto others = HeroesWith(record->star(), record->camp());
    std::erase_if(others, [&](int32_t id) {
        return id == record->id() || config::BookGroupOf(id) != config::BookGroupOf(record->id()) ||
               HasLikeBeside(player, hero.id(), id);
    });
    // This is thrown as well when no hero fits by stars, camp and group, not just when his teams
    // stand in the way.
    if (others.empty()) throw Refusal(Msg::ERR_FormationHeroRepeated);
    return OneOf(others);
}

}  // namespace

ANSWER(CampSummonR, CampSummonA) {
    NeedOpen(player, Msg::EGameFunction_CampSummon);
    const bool isKnownCamp =
        request.camp() >= Msg::ECampType_Water && request.camp() <= Msg::ECampType_Wood;
    if (!isKnownCamp || (request.times() != 1 && request.times() != 10))
        throw Refusal(Msg::ERR_LogicErr);
    // Room is asked for the whole call, before the gems are taken and the first hero is recruited.
    NeedRoomForHeroes(player, request.times());
    Purse(player).Take(Msg::EObject_MiracleGem, request.times());

    for (int32_t hero : Guests(player).OfCamp(request.camp(), request.times()))
        *answer.add_herolist() = Recruit(player, hero, 1, Counts::AllButAchievements);
    // A call of ten costs ten gems and gives back 4 * 10 = 40 shards.
    answer.set_miracleshard(KShardsBack * request.times());
    player.info.set_miracleshard(player.info.miracleshard() + answer.miracleshard());
    Quests(player).Did(Deed::ColossusCalled, {.count = request.times()});
    answer.set_camp(request.camp());
    answer.set_times(request.times());
}

ANSWER(ClassesExchangeR, ClassesExchangeA) {
    NeedOpen(player, Msg::EGameFunction_CampSummon);
    const auto& hero = NeedHero(player, request.heroid());
    // Both of these can refuse, so they are worked out before the shards are taken.
    const int32_t price = PriceOf(*CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())),
                  other = OtherThan(player, hero);
    // It is the offer that costs shards; confirming it is free. Asking again before that pays
    // again and replaces the earlier proposal.
    Purse(player).Take(Msg::EObject_MiracleShard, price);
    Quests(player).Did(Deed::HeroExchanged);
    proposal(player).set_heroid(request.heroid());
    proposal(player).set_newherostaticid(other);
    *answer.mutable_exchangeinfo() = proposal(player);
    answer.set_consumemiracleshard(price);
}

ANSWER(ClassesExchangeConfirmR, ClassesExchangeConfirmA) {
    auto& wanted = request.exchangeinfo();
    auto& offered = proposal(player);
    // The test for 0 keeps an empty request from matching an empty proposal.
    if (offered.heroid() == 0 || wanted.heroid() != offered.heroid() ||
        wanted.newherostaticid() != offered.newherostaticid())
        throw Refusal(Msg::ERR_LogicErr);
    auto& hero = NeedHero(player, wanted.heroid());
    if (config::StarOf(hero.staticid()) != config::StarOf(wanted.newherostaticid()))
        throw Refusal(Msg::ERR_LogicErr);  // he has risen since
    if (HasLikeBeside(player, hero.id(), wanted.newherostaticid()))
        throw Refusal(Msg::ERR_FormationHeroRepeated);
    // His own id stays, and teams are keyed by it, so he keeps his place in them.
    hero.set_staticid(wanted.newherostaticid());
    EnterBook(player, *CfgMgr::NeedRecordById<Config::heroes>(wanted.newherostaticid()));
    *answer.mutable_exchangeinfo() = wanted;
    // Clearing makes the offer good for one use. The answer was filled from the request, so it
    // does not suffer from this.
    offered.Clear();
}

}  // namespace server
