// What makes a hero stronger: levels, tiers and gear; his lock, and the award for reading his
// story.
#include <algorithm>
#include <set>

#include "config/HeroBook.h"
#include "config/HeroLimits.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Figures.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Recruits.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// The star comes from the hero's table record and isn't kept with the player, so a change in the
// table shows at once.
int32_t StarOf(const Msg::HeroInfo& hero) {
    return CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star();
}

// The cap follows from tier and star together. A hero who already stands above it counts as at the
// cap, too.
bool IsAtMostLevel(const Msg::HeroInfo& hero) {
    return hero.level() >= config::MostLevel(hero.tier(), StarOf(hero));
}

// A piece the bag has no entry for counts as none.
int32_t CountInBag(Player& player, int32_t equipID) {
    auto held = proto::EntryOf(*player.data.mutable_equipbaglist(), equipID);
    return held ? held->value() : 0;
}

// The number may be negative. Nothing here checks that enough is left, so the caller counts first,
// as PutOnEquipR does. An entry that falls to zero stays in the bag.
void ChangeBag(Player& player, int32_t equipID, int32_t num) {
    auto held = proto::EntryFor(player.data.mutable_equipbaglist(), equipID);
    held->set_value(held->value() + num);
}

int LocationOf(int32_t equipID) {
    return CfgMgr::NeedRecordById<Config::equip>(equipID)->location_type();
}

// Back to the bag, from all these places. What it was.
std::vector<int32_t> TakeOff(Player& player, Msg::HeroInfo& hero, const std::set<int>& locations) {
    // Sorts what he wears by place. If he wears 11, 12 and 13 on the places 1, 2 and 3, and only
    // place 2 is asked for, 12 is taken while 11 and 13 stay on in their order. Places where he
    // wears nothing change nothing.
    std::vector<int32_t> taken, kept;
    for (int32_t id : hero.equiponlist())
        (locations.contains(LocationOf(id)) ? taken : kept).push_back(id);
    for (int32_t id : taken) ChangeBag(player, id, 1);
    hero.mutable_equiponlist()->Assign(kept.begin(), kept.end());
    return taken;
}

}  // namespace

// A level that the client couldn't pay isn't given: the next login shows it.
NOTICE(SyncHeroUpgrade) {
    auto& hero = NeedHero(player, notice.heroid());
    // The price stands in the row of the level he leaves. No row means that there is no further
    // level to buy.
    const auto cost = CfgMgr::GetRecordById<Config::upgrade_exp>(hero.level());
    if (!cost || IsAtMostLevel(hero)) return;
    // Payment comes before the level: if it fails, the hero stays as he was.
    Purse(player).Take({Thing(Msg::EObject_Money, cost->hero_money()),
                        Thing(Msg::EObject_UpgradePoint, cost->hero_exp())});
    hero.set_level(hero.level() + 1);
    // Both deeds come after the raise, since the first one reports the new level as its count. The
    // second stands for the single step.
    Quests(player).Did(Deed::HeroReachedLevel, {.count = hero.level()});
    Quests(player).Did(Deed::HeroLevelled);
}

// The notice brings the wanted state and doesn't toggle it, so hearing it twice does no harm.
NOTICE(SyncHeroLocked) {
    NeedHero(player, notice.heroid()).set_islocked(notice.islocked());
}

ANSWER(HeroTierUpR, HeroTierUpA) {
    auto& hero = NeedHero(player, request.heroid());
    if (!IsReadyForTier(hero)) throw Refusal(Msg::ERR_HeroTierUpLevel);
    // Both prices go by the tier he leaves, so they must be read before the tier is raised below.
    const int32_t money = engine::DecidingAt(LuaFunc::instance().KHeroTierUpMoney, hero.tier());
    const int32_t points =
        engine::DecidingAt(LuaFunc::instance().KHeroTierUpAdvanceExp, hero.tier());
    // Points and money go in one call, ahead of the new tier.
    Purse(player).Take({Thing(Msg::EObject_AdvanceExp, points), Thing(Msg::EObject_Money, money)});
    hero.set_tier(hero.tier() + 1);
    answer.set_heroid(hero.id());
    answer.set_newtier(hero.tier());
    answer.set_consumemoney(money);
    answer.set_consumeadvanceexp(points);
}

// The whole list is checked before anything moves, so a refusal leaves both bag and hero
// untouched.
ANSWER(PutOnEquipR, PutOnEquipA) {
    auto& hero = NeedHero(player, request.heroid());
    std::set<int> locations;
    for (int32_t id : request.putonequipidlist()) {
        // One piece of each id is enough to ask for: the same id named twice would need the same
        // place twice, and the next check refuses that.
        if (CountInBag(player, id) < 1) throw Refusal(Msg::ERR_EquipNotEnough);
        if (!locations.insert(LocationOf(id)).second) throw Refusal(Msg::ERR_EquipData);
    }
    // What he wears on these places goes to the bag first, which keeps one piece to a place. With
    // 5 on and 7 in the bag for the same place, the bag ends with one more 5 and one less 7.
    for (int32_t id : TakeOff(player, hero, locations)) answer.add_takeoffequipidlist(id);
    for (int32_t id : request.putonequipidlist()) {
        ChangeBag(player, id, -1);
        hero.add_equiponlist(id);
        answer.add_putonequipidlist(id);
    }
    answer.set_heroid(hero.id());
}

ANSWER(TakeOffEquipR, TakeOffEquipA) {
    auto& hero = NeedHero(player, request.heroid());
    const auto& wanted = request.takeoffequiploclist();
    // The set folds places that are named twice. The answer names the places that were really
    // emptied, so a wanted place without a piece is missing from it.
    for (int32_t id : TakeOff(player, hero, {wanted.begin(), wanted.end()}))
        answer.add_takeoffequiploclist(static_cast<Msg::TEquipLocationType>(LocationOf(id)));
    answer.set_heroid(hero.id());
}

ANSWER(GetHeroBookAwardR, GetHeroBookAwardA) {
    const int32_t id = request.herostaticid();
    // The request names a hero, but the award is marked on his book page. Heroes who lead to the
    // same page would share one award.
    auto page = proto::EntryOf(*player.heroes.mutable_herobookinfo(), config::BookIdOf(id));
    if (!page) throw Refusal(Msg::ERR_HeroBookNotActive);
    if (page->value().isgetaward()) throw Refusal(Msg::ERR_HeroBookActived);
    // The award is looked up before the page is marked, so that nothing has changed yet should the
    // lookup fail.
    const int32_t award = LuaFunc::instance().GetHeroBookAward(id);
    page->mutable_value()->set_isgetaward(true);
    player.info.set_vrmb(player.info.vrmb() + award);
    answer.set_herostaticid(id);
    answer.set_vrmb(award);
}

}  // namespace server
