// New stars of heroes.
#include "config/HeroReturns.h"
#include "player/Deeds.h"
#include "player/HeroReports.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/HeroBook.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"

namespace player {
namespace {

// By one star, whatever number the answer names.
void Raise(int64_t id) {
    auto& player = PlayerData::instance();
    auto hero = player.HeroesList().Get(id);
    // An id that isn't in the list is passed over without a notice; the callers still pay with the
    // materials.
    if (!hero) return;
    // This must come first, because the book, the deed and the report below read the hero as he is
    // after the new star.
    hero->StarUp();
    player.heroBook->AddHeroBook(hero->StaticID());
    Did(Deed::HeroRose, {.grade = hero->Star(), .camp = hero->Camp()});
    ReportNewStar(hero->Star());
    Post(NotificationMsg::HeroModelChange, framework::EventOneLong(id));
}

// Both answers use the same field names for what is spent and returned, so one template serves
// them. The material heroes leave the list, the experience is consumed, and then the returns are
// booked.
template <class Answer>
void PayWithHeroes(const Answer& answer) {
    auto& player = PlayerData::instance();
    player.heroes->DeleteHeroes(
        {answer.materialheroidlist().begin(), answer.materialheroidlist().end()});
    player.bag->ConsumeObject(Msg::EObject_AdvanceExp, answer.advanceexpconsume(),
                              Msg::EObjectConsumeType_HeroStarUp);
    player.bag->TakeBack(config::ReturnsIn(answer), Msg::EObjectSourceType_HeroStarupRetrun,
                         Msg::EMoneyAddType_HeroStarupReturn);
}

}  // namespace

// The hero rises while the list is still whole, and the materials leave it afterwards. The general
// notice comes last, when both are done.
ACCEPTED(HeroStarUpA) {
    Raise(msg.heroid());
    PayWithHeroes(msg);
    ReportStarUp(msg);
    Post(NotificationMsg::HeroInfoDataChange);
}

// Each entry raises its hero by one star, and only the key is read. The payment covers all of them
// at once: three entries mean three calls of Raise but one of PayWithHeroes.
ACCEPTED(HeroStarUpMultiA) {
    for (auto& hero : msg.heronewstar()) Raise(hero.key());
    PayWithHeroes(msg);
    Post(NotificationMsg::HeroInfoDataChange);
}

}  // namespace player
