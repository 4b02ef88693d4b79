// New heroes: through the tavern's door, as the wonder that the player waits for, on the starter's
// cards.
#include "config/LuaFunc.h"
#include "config/SummonPrices.h"
#include "config/Wonders.h"
#include "config/tables/CfgMgr.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "proto/Summons.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Guests.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

constexpr int KTen = 10;

// Ten with too few scrolls or gems: they go, and diamonds pay for the rest.
int32_t PayInTwo(Player& player, const config::SummonPrice& price,
                 const config::SummonPrice& rest) {
    Purse purse(player);
    const auto held = purse.Count(price.kind);
    // With ten or more held there is nothing to top up. Below this line the number missing lies
    // between 1 and 10.
    if (held >= KTen) throw Refusal(Msg::ERR_LogicErr);
    // If ten cost 2700 diamonds and 4 scrolls are held, the 6 others cost 2700 / 10 * 6 = 1620.
    // This is also the number returned; the scrolls are not told in it.
    const auto diamonds = static_cast<int32_t>(rest.ten / KTen * (KTen - held));
    purse.Take(rest.kind, diamonds);
    purse.Take(price.kind, held);
    return diamonds;
}

// Takes the price, and tells the number that the client takes from each kind that pays. Nothing is
// at half price: the tavern's buttons never say so.
template <class Wish>
int32_t Pay(Player& player, const Wish& wish) {
    const auto prices = config::SummonPrices(false);
    // Finds the price for the wanted type of summon that also passes the given test. The pointer
    // leads into prices and is good until Pay returns.
    auto find = [&](auto isIt) {
        const auto found = std::ranges::find_if(
            prices, [&](auto& price) { return price.type == wish.summontype() && isIt(price); });
        return found == prices.end() ? nullptr : &*found;
    };
    const auto price = find([&](auto& one) { return one.pays == wish.consumetype(); });
    if (!price) throw Refusal(Msg::ERR_LogicErr);
    // A topped-up payment matches two prices: the one found above is for the diamonds, and this
    // one is for the scrolls or gems that go first. PayInTwo takes them in that order.
    if (const auto toppedUp = find([&](auto& one) { return one.toppedUp == wish.consumetype(); })) {
        // True means one and false means ten, as in the answers below. A single summon can't be
        // topped up.
        if (wish.isoneorten()) throw Refusal(Msg::ERR_LogicErr);
        return PayInTwo(player, *toppedUp, *price);
    }
    Purse(player).Take(price->kind, price->Of(wish.isoneorten()));
    return price->Of(wish.isoneorten());
}

// The full guest book calls a legend.
int32_t PayWithTheBook(Player& player) {
    const int32_t full = LuaFunc::instance().KSummonScoreActivity;
    if (player.info.summonscore() < full) throw Refusal(Msg::ERR_SummonScoreNotEnough);
    // What is above the full score stays in the book: with 1000 needed and 1030 held, 30 remain.
    player.info.set_summonscore(player.info.summonscore() - full);
    return full;
}

// Fills the guest book that PayWithTheBook empties. The score grows with each hero, so ten bring
// ten times as much as one.
void CountHeroic(Player& player, int32_t count) {
    auto& info = player.info;
    info.set_summonscore(info.summonscore() + count * LuaFunc::instance().KSummonScoreNormal);
    Quests(player).Did(Deed::HeroesSummoned, {.count = count});
}

// ---------------------------------------------------------------- wonders

bool IsWonderOpen(const Player& player) {
    // Either the unlocked function or a high enough VIP level will do.
    return IsOpen(player, Msg::EGameFunction_WonderSummon) ||
           player.info.viplevel() >= LuaFunc::instance().KWonderSummonUnlockVipLevel;
}

Config::wonder_summon::Record SomeWonder() {
    const auto table = CfgMgr::GetTable<Config::wonder_summon>();
    int32_t all = 0;
    for (auto& prize : table->records()) all += prize.probability();
    // A draw by weight: each prize takes its share off the number until it falls below 0. With
    // weights 20, 30 and 50, a draw of 35 leaves 15 after the first and -15 after the second, so
    // the second is returned. The draw is below the sum, so the last prize ends the loop at the
    // latest.
    int32_t left = engine::Random::Below(all);
    for (auto& prize : table->records())
        if ((left -= prize.probability()) < 0) return prize;
    throw Refusal(Msg::ERR_LogicErr);
}

// Either the hero for whom the player waits, who is certain in the end, or something else.
void SummonWonder(Player& player, Msg::WonderSummonHeroA& answer) {
    const auto hero = config::WonderHero(player.info.wonderhero());
    // This summon is counted too. If he is certain at 50 and 49 went before, this is the one that
    // brings him.
    const int32_t times = player.info.wondertimes() + 1;
    const auto award = config::WonderAward(SomeWonder(), *hero);
    const bool isHe =
        times >= config::WonderSummonsFor(*hero) || award.objtype() == Msg::EObject_Hero;
    // The count starts anew whether he came by luck or because he was due.
    player.info.set_wondertimes(isHe ? 0 : times);
    // When he is due, the prize that was drawn is dropped and he comes in its place.
    if (isHe)
        *answer.add_herolist() = Recruit(player, hero->id());
    else
        Purse(player).Give({award}, answer.mutable_awardlist());
}

// ---------------------------------------------------------------- the starter's cards

Msg::HeroIdList& CardOf(Player& player, int32_t index) {
    auto& script = LuaFunc::instance();
    auto& info = player.info;
    auto& cards = *player.data.mutable_startersummoninfo();
    const auto card = proto::EntryOf(*cards.mutable_result(), index);
    // The player must be past this stage, not just on it.
    if (info.copy().copyid() <= script.KStarterSummonTenUnlockCopy)
        throw Refusal(Msg::ERR_GameFuncLock);
    // Added in 64 bits, as the sum of two 32-bit numbers could overflow.
    const int64_t end = int64_t{info.createtime()} + script.KStarterSummonTenDuration;
    // One mark serves for all the cards: once one has been received, the others are closed too, as
    // they are after the time has run out.
    if (!card || cards.isrecieved() || engine::Clock::UtcSeconds() >= end)
        throw Refusal(Msg::ERR_LogicErr);
    // The card itself in the player's data, so what the callers add to it is kept.
    return *card->mutable_value();
}

}  // namespace

// The tavern's week begins anew with an empty guest book. A full one is waited for.
CHORE(BeginSummonWeek) {
    constexpr int64_t KSeldom = 4 * KWeek;
    const int64_t now = engine::Clock::UtcSeconds();
    auto& info = player.info;
    // Whoever had no such reset yet has 0 here, and the four weeks then count from the creation of
    // the account.
    const int64_t last = std::max(info.lastactivitysummonat(), info.createtime());
    if (now < last + KSeldom || info.summonscore() >= LuaFunc::instance().KSummonScoreActivity ||
        !IsOpen(player, Msg::EGameFunction_HeroSummon))
        return false;
    // The next span counts from now and not from the end of the last one, so a late run doesn't
    // make the following reset come sooner.
    info.set_lastactivitysummonat(static_cast<int32_t>(now));
    info.set_summonscore(0);
    info.set_isactivitysummonscore(false);
    Msg::NotifySummonActivityReset push;
    push.set_lastactivitysummonat(info.lastactivitysummonat());
    player.Push(push);
    return true;
}

ANSWER(SummonHeroR, SummonHeroA) {
    const int count = request.isoneorten() ? 1 : KTen;
    const auto type = request.summontype();
    NeedOpen(player, Msg::EGameFunction_HeroSummon);
    // Stands before the payment, so that a lack of room costs nothing.
    NeedRoomForHeroes(player, count);
    Guests guests(player);
    answer.set_consumenum(type == Msg::ESummonType_Score ? PayWithTheBook(player)
                                                         : Pay(player, request));
    player.info.set_isactivitysummon10(true);
    // The guest book calls one legend, whatever number was asked for. Types other than the book
    // and the heroic one are served as friendly summons.
    for (int32_t hero : type == Msg::ESummonType_Score    ? std::vector{SomeLegend(5)}
                        : type == Msg::ESummonType_Heroic ? guests.Heroic(count)
                                                          : guests.Friendly(count))
        *answer.add_herolist() = Recruit(player, hero);
    // Has to come before the score is written into the answer, which then includes these heroes.
    if (type == Msg::ESummonType_Heroic) CountHeroic(player, count);
    if (type == Msg::ESummonType_Friend)
        Quests(player).Did(Deed::FriendsSummoned, {.count = count});
    answer.set_summontype(type);
    answer.set_consumetype(request.consumetype());
    answer.set_summonscore(player.info.summonscore());
    answer.set_isactivitysummon10(player.info.isactivitysummon10());
    answer.set_isactivitysummonscore(player.info.isactivitysummonscore());
}

ANSWER(WonderSummonHeroR, WonderSummonHeroA) {
    const int count = request.isoneorten() ? 1 : KTen;
    if (!IsWonderOpen(player)) throw Refusal(Msg::ERR_GameFuncLock);
    if (request.summontype() != Msg::ESummonType_Wonder) throw Refusal(Msg::ERR_LogicErr);
    NeedRoomForHeroes(player, count);
    answer.set_consumenum(Pay(player, request));
    // One after another, since each moves the count for the next. If the hero is certain at 50 and
    // the count is 45, he comes with the fifth at the latest. If luck doesn't bring him earlier or
    // again, the other five leave the count at 5.
    for (int i = 0; i < count; ++i) SummonWonder(player, answer);
    answer.set_summontype(request.summontype());
    answer.set_consumetype(request.consumetype());
    // For wonders, this field carries the count of summons since the hero last came, not the guest
    // book's score.
    answer.set_summonscore(player.info.wondertimes());
    answer.set_isactivitysummon10(player.info.isactivitysummon10());
    answer.set_isactivitysummonscore(player.info.isactivitysummonscore());
}

ANSWER(WonderHeroSelectR, WonderHeroSelectA) {
    if (!IsWonderOpen(player)) throw Refusal(Msg::ERR_GameFuncLock);
    const auto heroes = config::WonderHeroes();
    if (std::ranges::none_of(heroes, [&](auto& one) { return one->id() == request.wonderhero(); }))
        throw Refusal(Msg::ERR_StaticDataHero);
    // The count of wonder summons is not reset, so it carries over to the newly chosen hero.
    player.info.set_wonderhero(request.wonderhero());
    answer.set_wondergem(player.info.wondergem());
    answer.set_wonderhero(player.info.wonderhero());
    answer.set_wondertimes(player.info.wondertimes());
}

// Ten to look at; they come when the player chooses this card.
ANSWER(StarterSummonTenR, StarterSummonTenA) {
    auto& card = CardOf(player, request.index());
    // A card is drawn once. After that its heroes stay as they are, and asking again for better
    // ones is refused.
    if (!card.heroidlist().empty()) throw Refusal(Msg::ERR_LogicErr);
    for (int32_t hero : Guests(player).WithALegend(KTen)) card.add_heroidlist(hero);
    answer.set_index(request.index());
    *answer.mutable_heroidlist() = card.heroidlist();
}

ANSWER(GetStarterSummonTenAwardR, GetStarterSummonTenAwardA) {
    auto& card = CardOf(player, request.index());
    // The card must have been drawn first, and the account must be at least a day old.
    if (card.heroidlist().empty() || DaysSince(player.info.createtime()) < 1)
        throw Refusal(Msg::ERR_LogicErr);
    NeedRoomForHeroes(player, card.heroidlist_size());
    for (int64_t hero : card.heroidlist())
        *answer.add_herolist() = Recruit(player, static_cast<int32_t>(hero), 1, Counts::None);
    // Closes all the cards, since CardOf refuses from now on.
    player.data.mutable_startersummoninfo()->set_isrecieved(true);
    answer.set_index(request.index());
}

}  // namespace server
