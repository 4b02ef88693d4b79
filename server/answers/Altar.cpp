// Heroes who are let go, and those who begin anew.
#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "proto/Heroes.pb.h"
#include "server/Answers.h"
#include "server/Dismissal.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Refund.h"

namespace server {
namespace {

// Lets heroes go for good, or sets one back to level 1, and gives back what config::ReturnsOf
// counts for them. Both answers pass NeedFree, so a locked hero is refused. Both also reckon the
// returns before they touch the hero, since these depend on what he still has.
Msg::HeroInfo& NeedFree(Player& player, int64_t id) {
    auto& hero = NeedHero(player, id);
    if (hero.islocked()) throw Refusal(Msg::ERR_HeroIsLocked);
    return hero;
}

}  // namespace

ANSWER(HeroDecomposeR, HeroDecomposeA) {
    // A set, so that an id sent twice is paid for once. The loop below checks all heroes before
    // the first is dismissed: one locked hero refuses the whole request.
    const std::set<int64_t> heroes(request.heroidlist().begin(), request.heroidlist().end());
    config::HeroReturns returns;
    for (int64_t id : heroes) {
        const auto& hero = NeedFree(player, id);
        returns += config::ReturnsOf(hero);
        returns += config::RewardFor(hero);
    }
    Dismiss(player, {heroes.begin(), heroes.end()});
    for (int64_t id : heroes) answer.add_heroidlist(id);
    GiveBack(player, returns, answer);
    Quests(player).Did(Deed::HeroesDismissed, {.count = static_cast<int32_t>(heroes.size())});
}

ANSWER(HeroResetR, HeroResetA) {
    auto& hero = NeedFree(player, request.heroid());
    if (hero.level() < 2) throw Refusal(Msg::ERR_LogicErr);
    const int32_t price =
        config::ResetPrice(config::CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star());
    const auto returns = config::ReturnsOf(hero);
    Purse(player).Take(Msg::EObject_VRmb, price);
    hero.set_level(1);
    hero.clear_tier();
    hero.clear_crystal();
    hero.clear_equiponlist();
    answer.set_heroid(hero.id());
    answer.set_vrmbconsume(price);
    GiveBack(player, returns, answer);
}

}  // namespace server
