/*
 * Carries the server's answers about summons, wonders, hero exchange and the starter's cards into
 * the player's data. A summon usually runs through Pay, which takes the price from the bag, and
 * Join, which adds the heroes and leaves them in Newcomers. TellOfNewcomers reads that shared
 * list, so it has to follow Join in the same handler. Scores and counters are taken over from the
 * answers as they stand, not computed here.
 */
#include "player/parts/Summons.h"

#include "config/Wonders.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/HeroBook.h"
#include "player/parts/Heroes.h"
#include "player/parts/Welfare.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Summons.pb.h"

namespace player {
namespace {

PlayerData& ThePlayer() {
    return PlayerData::instance();
}

// When two kinds pay, the server names one number for both, and what is short ends at 0.
void Pay(Msg::TSummonType type, Msg::TSummonConsumeType consumed, int32_t num) {
    // Built once, at the first payment. It names the heroic scroll for every payment by scroll;
    // the loop below swaps it where needed.
    static const std::map<Msg::TSummonConsumeType, std::vector<Msg::TObjectType>> kinds = {
        {Msg::ESummonConsumeType_Scroll, {Msg::EObject_HeroicSummonScroll}},
        {Msg::ESummonConsumeType_Vrmb, {Msg::EObject_VRmb}},
        {Msg::ESummonConsumeType_ScrollVrmb, {Msg::EObject_HeroicSummonScroll, Msg::EObject_VRmb}},
        {Msg::ESummonConsumeType_FriendGift, {Msg::EObject_FriendGift}},
        {Msg::ESummonConsumeType_Wonder, {Msg::EObject_WonderGem}},
        {Msg::ESummonConsumeType_WonderVrmb, {Msg::EObject_WonderGem, Msg::EObject_VRmb}}};
    const auto paid = kinds.find(consumed);
    // A way of paying that isn't listed takes nothing from the bag.
    if (paid == kinds.end()) return;
    for (auto kind : paid->second) {
        // A basic summon costs basic scrolls. The loop variable is a copy, so the change doesn't
        // reach the shared table, and a later heroic summon still finds its own scroll.
        if (type == Msg::ESummonType_Basic && kind == Msg::EObject_HeroicSummonScroll)
            kind = Msg::EObject_BaseSummonScroll;
        ThePlayer().bag->ConsumeObject(kind, num, Msg::EObjectConsumeType_HeroSummon);
    }
}

// Each call replaces the former newcomers, so the list holds just the heroes of the latest answer.
template <class Heroes>
void Join(const Heroes& heroes) {
    ThePlayer().summons->Newcomers =
        ThePlayer().heroes->AddHeroesToUnBattle({heroes.begin(), heroes.end()});
}

// Works on what Join has just stored; called earlier, it would tell of the previous heroes again.
// Each hero must have a record, since it is dereferenced unchecked.
void TellOfNewcomers(const std::string& source, bool isAchievement = true) {
    for (auto& hero : ThePlayer().summons->Newcomers)
        ThePlayer().heroes->TellOfNewHero(*hero->Record(), source, isAchievement);
}

}  // namespace

// The flag set to true means that the half price is used up. The reset of the summon activity
// turns it back to false.
void Summons::EndHalfPrice() {
    Change(ThePlayer().PlayerInfo).set_isactivitysummon10(true);
}

// Looks up the hero whose id WonderHeroSelectA stored in the player's info.
config::HeroRecord Summons::WonderHero() const {
    return config::WonderHero(ThePlayer().PlayerInfo->wonderhero());
}

// ---------------------------------------------------------------- at the tavern's door

ACCEPTED(SummonHeroA) {
    auto& player = ThePlayer();
    Pay(msg.summontype(), msg.consumetype(), msg.consumenum());
    Join(msg.herolist());
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Summon);
    auto& info = Change(player.PlayerInfo);
    info.set_summonscore(msg.summonscore());
    // Only a guest who comes for friendship leaves the tavern at half price.
    info.set_isactivitysummon10(msg.isactivitysummon10() ||
                                msg.summontype() != Msg::ESummonType_Friend);
    info.set_isactivitysummonscore(msg.isactivitysummonscore());

    // Deeds count the heroes that came, not the summons: an answer with 10 heroes counts 10. Only
    // friendship and heroic summons have a deed here, a basic one has none.
    const int32_t count = msg.herolist_size();
    if (msg.summontype() == Msg::ESummonType_Friend) Did(Deed::FriendsSummoned, {.count = count});
    if (msg.summontype() == Msg::ESummonType_Heroic) Did(Deed::HeroesSummoned, {.count = count});
    TellOfNewcomers("TSummonType:" + Reports::NameOf(Msg::TSummonType_Name(msg.summontype())));
    Post(NotificationMsg::PlayerInfoChange);
}

// A new round begins: the score returns to 0 and both flags to false, so the half price can be had
// again. Only the time of the round comes from the message.
PUSH(NotifySummonActivityReset) {
    auto& info = Change(ThePlayer().PlayerInfo);
    info.set_lastactivitysummonat(msg.lastactivitysummonat());
    info.set_summonscore(0);
    info.set_isactivitysummon10(false);
    info.set_isactivitysummonscore(false);
    Post(NotificationMsg::RefreshSummonInfo);
}

// ---------------------------------------------------------------- wonders

ACCEPTED(WonderSummonHeroA) {
    Pay(msg.summontype(), msg.consumetype(), msg.consumenum());
    Join(msg.herolist());
    ThePlayer().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Summon);
    // In this answer the score field holds the count of wonder summons, so it goes to the wonder
    // counter and leaves the tavern's score alone.
    Change(ThePlayer().PlayerInfo).set_wondertimes(msg.summonscore());
    TellOfNewcomers("WonderSummon");
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(WonderHeroSelectA) {
    auto& info = Change(ThePlayer().PlayerInfo);
    // The answer gives the amount of gems to hold, so it is set directly. Consuming gems through
    // the bag as well would take them twice.
    info.set_wondergem(msg.wondergem());
    info.set_wonderhero(msg.wonderhero());
    info.set_wondertimes(msg.wondertimes());
    Post(NotificationMsg::WonderSelectHeroChange);
}

// ---------------------------------------------------------------- the colossus

ACCEPTED(CampSummonA) {
    auto& player = ThePlayer();
    player.bag->GainObjects(msg.newfragment(), Msg::EObjectSourceType_CampSummon);
    player.bag->GainObject(Msg::EObject_MiracleShard, msg.miracleshard(),
                           Msg::EObjectSourceType_CampSummon);
    // Each call costs one gem, so 10 calls take 10.
    player.bag->ConsumeObject(Msg::EObject_MiracleGem, msg.times(),
                              Msg::EObjectConsumeType_CampSummon);
    Join(msg.herolist());
    // Calls are counted here and not heroes, because a call may also bring fragments or shards.
    Did(Deed::ColossusCalled, {.count = msg.times()});
    // The false is handed on to TellOfNewHero; the summons at the tavern and for wonders leave it
    // at true.
    TellOfNewcomers("CampSummon", false);
}

// A proposal costs, whether the player takes it or not.
ACCEPTED(ClassesExchangeA) {
    ThePlayer().bag->ConsumeObject(Msg::EObject_MiracleShard, msg.consumemiracleshard(),
                                   Msg::EObjectConsumeType_HeroExchange);
    // The deed belongs to the proposal, like its price. The confirmation below neither charges nor
    // counts again.
    Did(Deed::HeroExchanged);
}

// The hero keeps his id and place in the list, and only his static id changes. If he is no longer
// there, the book isn't touched either and no notice goes out.
ACCEPTED(ClassesExchangeConfirmA) {
    auto& exchange = msg.exchangeinfo();
    auto hero = ThePlayer().HeroesList().Get(exchange.heroid());
    if (!hero) return;
    hero->ClassesExchange(exchange.newherostaticid());
    ThePlayer().heroBook->AddHeroBook(exchange.newherostaticid());
    Post(NotificationMsg::HeroModelChange, framework::EventOneLong(exchange.heroid()));
}

// ---------------------------------------------------------------- the starter's cards

ACCEPTED(StarterSummonTenA) {
    auto& cards = ThePlayer().welfare->StarterSummonInfo;
    // With no cards loaded or an unknown index the entry is null, and the answer has no effect.
    auto card = cards ? proto::EntryOf(*Change(cards).mutable_result(), msg.index()) : nullptr;
    // MergeFrom appends to a repeated field, so heroes already on the card stay and the new ones
    // follow them.
    if (card) card->mutable_value()->mutable_heroidlist()->MergeFrom(msg.heroidlist());
}

// The heroes of one card come, and all cards are closed.
ACCEPTED(GetStarterSummonTenAwardA) {
    Join(msg.herolist());
    // The heroes have joined by now, even if no card info is there to be marked.
    if (auto& cards = ThePlayer().welfare->StarterSummonInfo) Change(cards).set_isrecieved(true);
}

}  // namespace player
