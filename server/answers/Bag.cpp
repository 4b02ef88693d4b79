// What lies in the bag and is used there: items, fragments, chips for the wheel. And room for
// heroes.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/item_usable.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"
#include "server/Answers.h"
#include "server/Income.h"
#include "server/Purse.h"
#include "server/Recruits.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// Turns what the player holds into something else: usable items into their content, fragments into
// heroes, diamonds into chips or room for heroes. Using an item or fragments first works out the
// whole result and checks the room, and only then lowers the count held, so a refusal up to that
// point costs nothing. These values are compared with item_type from the item_usable table and
// must keep their numbers.
enum TUsableItemType { ChooseOne = 1, UseSome = 2, HoursOfIncome = 3, ChooseCamp = 4 };

// Works on its own copy of the list. Only num grows: three uses of an item that holds 20 pieces
// give 60.
std::vector<Msg::LootObject> Times(std::vector<Msg::LootObject> things, int32_t count) {
    for (auto& thing : things) thing.set_num(thing.num() * count);
    return things;
}

std::vector<Msg::LootObject> ContentOf(const Player& player,
                                       const Config::item_usable::Record& item,
                                       const Msg::UseUsableItemR& request) {
    const auto things = config::AwardsOf(item, "obj");
    // A negative param turns into a huge number here and so fails the bounds below.
    const auto chosen = static_cast<size_t>(request.param());
    // Items with a choice are used one at a time, as a request carries a single param. A bad
    // choice leaves the switch and meets the same refusal as an unknown item_type.
    switch (item.item_type()) {
        case ChooseOne:
            if (chosen < things.size() && request.itemnum() == 1) return {things[chosen]};
            break;
        case ChooseCamp:
            // The chosen entry isn't handed out itself; its params tell SomeHero what to draw
            // from.
            if (chosen < things.size() && request.itemnum() == 1)
                return {Thing(Msg::EObject_Hero, 1,
                              SomeHero(things[chosen].param2(), things[chosen].param1()),
                              things[chosen].param3())};
            break;
        case UseSome:
            return Times(things, request.itemnum());
        case HoursOfIncome:
            // The first entry's num counts hours: a num of 2, used three times, gives the income
            // of 3600 * 2 * 3 = 21600 seconds.
            return IncomeOf(player, int64_t{3600} * things.at(0).num() * request.itemnum());
    }
    throw Refusal(Msg::ERR_LogicErr);
}

// Pieces of one hero cost what his stars say, not the wish.
int32_t StarOf(const Msg::UseFragmentR& fragment) {
    return fragment.fragmenttype() == Msg::EFragmentType_Hero
               ? CfgMgr::NeedRecordById<Config::heroes>(fragment.param())->star()
               : fragment.star();
}

// What param means hangs on the type: a hero's id, or a limit passed to SomeHero in its second or
// third place. For the remaining types it is a mere switch, where anything but 0 asks for a
// legend.
int32_t HeroFrom(const Msg::UseFragmentR& fragment) {
    switch (fragment.fragmenttype()) {
        case Msg::EFragmentType_Hero:
            return fragment.param();
        case Msg::EFragmentType_CampRandom:
            return SomeHero(fragment.star(), fragment.param(), 0);
        case Msg::EFragmentType_ClassesRandom:
            return SomeHero(fragment.star(), 0, fragment.param());
        default:
            return fragment.param() ? SomeLegend(fragment.star()) : SomeHero(fragment.star(), 0, 0);
    }
}

}  // namespace

ANSWER(UseUsableItemR, UseUsableItemA) {
    auto held = proto::EntryOf(*player.data.mutable_usableitemlist(), request.itemid());
    // Without this a count of -5 would pass the comparison below, and taking it away would add
    // five items.
    if (request.itemnum() < 1) throw Refusal(Msg::ERR_LogicErr);
    if (!held || held->value() < request.itemnum()) throw Refusal(Msg::ERR_ItemNotEnough);
    const auto item = CfgMgr::NeedRecordById<Config::item_usable>(request.itemid());
    const auto content = ContentOf(player, *item, request);
    NeedRoomForHeroes(player,
                      std::ranges::count(content, Msg::EObject_Hero, &Msg::LootObject::objtype));
    held->set_value(held->value() - request.itemnum());
    Purse(player).Give(content, answer.mutable_gainobjlist());
    answer.set_itemid(request.itemid());
    answer.set_itemnum(request.itemnum());
}

ANSWER(UseFragmentR, UseFragmentA) {
    if (request.heronum() < 1) throw Refusal(Msg::ERR_LogicErr);
    auto held = proto::EntryOf(*player.data.mutable_fragmentlist(),
                               FragmentId(request.fragmenttype(), request.param(), request.star()));
    if (!held || held->value().fragmenttype() != request.fragmenttype() ||
        held->value().param() != request.param())  // two kinds can have one key
        throw Refusal(Msg::ERR_FragmentNotEnough);
    auto& prices = LuaFunc::instance().KFragmentNumRequired;
    const auto price = prices.find(StarOf(request));
    if (price == prices.end()) throw Refusal(Msg::ERR_LogicErr);
    // In 64 bits, so that a large heronum can't overflow and look affordable. Once needed is no
    // more than the num held, it also fits the int32_t casts further down.
    const int64_t needed = int64_t{price->second} * request.heronum();
    if (held->value().num() < needed) throw Refusal(Msg::ERR_FragmentNotEnough);
    NeedRoomForHeroes(player, request.heronum());
    // All heroes are drawn before the fragments are taken, so a draw that throws leaves the
    // fragments as they were.
    std::vector<int32_t> heroes;
    for (int i = 0; i < request.heronum(); ++i) heroes.push_back(HeroFrom(request));

    held->mutable_value()->set_num(held->value().num() - static_cast<int32_t>(needed));
    for (int32_t hero : heroes) *answer.add_herolist() = Recruit(player, hero);
    answer.set_fragmenttype(request.fragmenttype());
    answer.set_param(request.param());
    answer.set_star(request.star());
    answer.set_consumenum(static_cast<int32_t>(needed));
}

ANSWER(BuyNormalChipR, BuyNormalChipA) {
    // The product is 64 bits wide for the same reason as with fragments.
    const int64_t price = int64_t{request.num()} * LuaFunc::instance().KNormalChipVrmb;
    if (request.num() < 1) throw Refusal(Msg::ERR_LogicErr);
    Purse(player).Take(Msg::EObject_VRmb, price);
    player.info.set_normalchip(player.info.normalchip() + request.num());
    answer.set_num(request.num());
    answer.set_consumevrmb(static_cast<int32_t>(price));
}

ANSWER(BuyHeroBagNumR, BuyHeroBagNumA) {
    auto& script = LuaFunc::instance();
    const int32_t bought = player.info.boughtbagtimes();
    if (bought >= script.KBuyHeroBagMaxTimes) throw Refusal(Msg::ERR_BuyHeroBagMaxTimes);
    // The price goes by the purchases made so far: the first one asks for the price at 0, the
    // second for the price at 1.
    const int32_t price = script.GetBuyHeroBagVrmb(bought);
    Purse(player).Take(Msg::EObject_VRmb, price);
    player.info.set_boughtbagtimes(bought + 1);
    answer.set_boughttimes(bought + 1);
    answer.set_vrmbconsume(price);
}

}  // namespace server
