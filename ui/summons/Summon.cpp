/*
 * Turns a wish into a request to the server and shows the answer. Summon checks the price first:
 * it sends at once, tells what is lacking, or asks whether diamonds may fill the gap. Send picks
 * one of three coroutines by camp and type; each waits for its answer and fills a result form. The
 * coroutines and the dialog's callback belong to UIManager rather than to the form that asked, and
 * they hold their own copy of the wish.
 */
#include "ui/summons/Summon.h"

#include "config/Thing.h"
#include "config/tables/heroes.pb.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Summons.h"
#include "proto/Summons.pb.h"
#include "ui/summons/CampSummonRetUI.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/widgets/CanPay.h"

namespace ui {

using namespace framework;
using player::Answer;

namespace {

using Loots = std::vector<Msg::LootObject>;

const player::HeroList& Newcomers() {
    return player::PlayerData::instance().summons->Newcomers;
}

template <class Request>
Request RequestFor(const SummonWish& wish) {
    Request request;
    request.set_summontype(wish.type);
    request.set_consumetype(wish.pays);
    request.set_isoneorten(wish.isOne);
    return request;
}

// The wish comes by value, since the coroutine goes on after the caller's reference may be gone.
engine::Routine SummonAtTheDoor(SummonWish wish) {
    auto end = co_await Answer<Msg::SummonHeroA>(RequestFor<Msg::SummonHeroR>(wish));
    // Without an answer no form is opened.
    if (!end) co_return;
    // Whoever summons again finds the tavern as it is when it opens.
    const bool isAgain = bool(UIManager::instance().Get<HeroSummonRetUI>());
    // Type and payment come from the answer, not from the wish, so the button to repeat follows
    // what the server reports.
    UIManager::instance().Show<HeroSummonRetUI>()->SetData(
        Newcomers(), {end->summontype(), end->consumetype(), wish.isOne},
        {end->awardlist().begin(), end->awardlist().end()});
    // This has to be asked before Show, which would make the form present in either case.
    if (isAgain) player::Post(NotificationMsg::RefreshSummonInfo);
}

engine::Routine SummonFromCamp(SummonWish wish) {
    Msg::CampSummonR request;
    request.set_camp(wish.camp);
    request.set_times(wish.isOne ? 1 : 10);
    auto end = co_await Answer<Msg::CampSummonA>(request);
    if (!end) co_return;
    Loots loots(end->newfragment().begin(), end->newfragment().end());
    // The shards arrive as a bare number and are made into an object to be shown among the other
    // loots.
    if (end->miracleshard() > 0)
        loots.push_back(config::Thing(Msg::EObject_MiracleShard, end->miracleshard()));
    // The wish is passed on whole, as the answer isn't used for the camp. Its type is null, so
    // SetData leaves its payment alone and the price is found again.
    UIManager::instance().Show<HeroSummonRetUI>()->SetData(Newcomers(), wish, loots);
}

// Heroes and things lie side by side here, also heroes whom the player had.
engine::Routine SummonWonders(SummonWish wish) {
    auto end = co_await Answer<Msg::WonderSummonHeroA>(RequestFor<Msg::WonderSummonHeroR>(wish));
    if (!end) co_return;
    Loots loots(end->awardlist().begin(), end->awardlist().end());
    // Heroes arrive in a list of their own and follow the things, keeping their level and tier.
    for (auto& hero : end->herolist())
        loots.push_back(
            config::Thing(Msg::EObject_Hero, 0, hero.staticid(), hero.level(), hero.tier()));
    const auto chosen = player::PlayerData::instance().summons->WonderHero();
    UIManager::instance().Show<CampSummonRetUI>()->SetData(chosen->camp(), loots);
}

void Send(const SummonWish& wish) {
    // The camp is asked first, because a camp's wish has no type and would otherwise go to the
    // door.
    const auto routine = wish.camp != Msg::ECampType_NULL       ? &SummonFromCamp
                         : wish.type == Msg::ESummonType_Wonder ? &SummonWonders
                                                                : &SummonAtTheDoor;
    engine::Routines::Start(&UIManager::instance(), routine(wish));
}

// He may have more or fewer scrolls by now, even enough of them or none.
void SummonWithTopUp(const SummonWish& wish) {
    const auto topUp = wish.GetTopUp();
    // If he got all ten scrolls or lost the last while the question stood, the old offer is void,
    // and a new one goes through Summon from the start.
    if (!topUp)
        Summon(SummonWish::Offered(wish.type, wish.isOne));
    else if (topUp->IsShort())
        TellOfLack(Msg::EObject_VRmb);
    else
        Send(topUp->wish);
}

}  // namespace

void Summon(const SummonWish& wish, Complaint complaint) {
    const auto price = wish.GetPrice();
    // Whoever can pay in full is asked nothing.
    if (!price.IsShort()) return Send(wish);
    const auto topUp = wish.GetTopUp();
    // A summon for one ends here, because only ten can be topped up.
    if (!topUp) return TellOfLack(price.kind, complaint);
    const auto question =
        wish.type == Msg::ESummonType_Wonder ? "UI_BuyWonderSummon" : "UI_BuySummonScroll";
    // With 7 scrolls for a summon of ten, 3 are named as missing. The callback copies the wish,
    // since the reference won't outlast the dialog.
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"),
                              GetString(question, topUp->Price(), topUp->missing, topUp->each),
                              false, {&UIManager::instance(), [wish](bool yes) {
                                          if (yes) SummonWithTopUp(wish);
                                      }});
}

}  // namespace ui
