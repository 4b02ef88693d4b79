// Hundreds of steps of growth in any order, possible or not: client and server agree about the
// player afterwards.
#include "config/StarUp.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Dice.h"
#include "player/Ask.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/heroes/stars/StarUpPlans.h"

namespace {

struct GrowthSoak : GameTest {
    GrowthSoak() : GameTest("collector") {}

    // The list is fetched for each draw, since earlier steps may have removed heroes. It must not
    // be empty, or there would be no valid index.
    player::HeroRef Anybody() {
        const auto heroes = player().heroes->SortedHeroList();
        return heroes[dice.Below(static_cast<int>(heroes.size()))];
    }
    // Answer stands first so that callers can name it and leave Request to be deduced. Whether the
    // wish was granted isn't looked at, because refusals are part of the mix.
    template <class Answer, class Request>
    void Wish(const Request& wish) {
        player::Ask<Answer>(wish);
        engine.RunFor(0.05);
    }
    template <class Answer, class Request>
    void WishFor(const player::HeroRef& hero) {
        Request wish;
        wish.set_heroid(hero->DyncID());
        Wish<Answer>(wish);
    }

    // With whoever fits, be he locked or in the team.
    void StarUp(const player::HeroRef& hero) {
        const auto wanted = config::MaterialFor(*hero->Record());
        if (!wanted) return;
        Msg::HeroStarUpR wish;
        wish.set_heroid(hero->DyncID());
        auto& materials = *wish.mutable_materialheroids();
        // Draws may repeat, so the list can name one hero twice, and after 300 tries it can still
        // be too short. Such wishes are sent all the same. Only the hero himself is kept out, and
        // no more than starup_num are added.
        for (int tries = 0; tries < 300; ++tries) {
            const auto other = Anybody();
            if (other != hero && config::IsMaterial(*other->Record(), *wanted) &&
                materials.heroidlist_size() < hero->Record()->starup_num())
                materials.add_heroidlist(other->DyncID());
        }
        Wish<Msg::HeroStarUpA>(wish);
    }
    void StarUpSome() {
        Msg::HeroStarUpMultiR wish;
        const auto plan = ui::OneButtonPlan(player().heroes->SortedHeroList());
        for (auto& [id, materials] : plan) {
            // Two heroes at most in one wish, even if the plan has more.
            if (wish.heroandmaterial_size() == 2) break;
            auto one = wish.add_heroandmaterial();
            one->set_key(id);
            one->mutable_value()->mutable_heroidlist()->Assign(materials.begin(), materials.end());
        }
        Wish<Msg::HeroStarUpMultiA>(wish);
    }
    void LetGo(const player::HeroRef& hero) {
        Msg::HeroDecomposeR wish;
        wish.add_heroidlist(hero->DyncID());
        Wish<Msg::HeroDecomposeA>(wish);
    }
    void Convert(const player::HeroRef& hero) {
        Msg::ConvertCrystalR wish;
        wish.set_heroid(hero->DyncID());
        Msg::SaveConvertCrystalR keep;
        // Converting takes two steps: the answer is only an offer, which is copied into keep and
        // takes effect when it is saved. The callback writes to a local variable, so it has to run
        // within the 0.05 seconds below, before this function returns.
        player::Ask<Msg::ConvertCrystalA>(wish, &engine.Root(),
                                          [&](const Msg::ConvertCrystalA& offer) {
                                              keep.set_heroid(offer.heroid());
                                              *keep.mutable_propertylist() = offer.propertylist();
                                          });
        engine.RunFor(0.05);
        // Every second offer or so is dropped. If none came, keep is still empty and may be sent
        // like that.
        if (dice.Below(2)) Wish<Msg::SaveConvertCrystalA>(keep);
    }

    // A fixed seed gives the same row of draws in each run, so a failure can be repeated.
    engine::Dice dice{7};
};

}  // namespace

TEST_F(GrowthSoak, ClientAndServerAgreeAfterAnySteps) {
    // A copy and not a reference, or the comparisons at the end would hold the player against
    // himself.
    const auto before = there().info;
    for (int step = 0; step < 300; ++step) {
        const auto hero = Anybody();
        // Nine equal chances from 0 to 8: starring up has two of them, and so has upgrading a
        // crystal, which takes 7 and 8 by default.
        switch (dice.Below(9)) {
            case 0:
            case 1:
                StarUp(hero);
                break;
            case 2:
                // Only every tenth step may do this. That leaves 30 of the 300, of which about one
                // in nine draws this case, so some three times in a run.
                if (step % 10 == 0) StarUpSome();
                break;
            case 3:
                // Heroes with four stars or more are kept, so that the later steps still have
                // somebody to grow.
                if (hero->Star() < 4) LetGo(hero);
                break;
            case 4:
                WishFor<Msg::HeroResetA, Msg::HeroResetR>(hero);
                break;
            case 5:
                WishFor<Msg::UnlockCrystalA, Msg::UnlockCrystalR>(hero);
                break;
            case 6:
                Convert(hero);
                break;
            default:
                WishFor<Msg::UpgradeCrystalA, Msg::UpgradeCrystalR>(hero);
        }
    }
    // Shows that some wishes were granted. If all 300 had been refused, both sides would agree
    // without having been tested.
    EXPECT_GT(there().info.soulstone(), before.soulstone());
    EXPECT_NE(there().info.heroadvanceexp(), before.heroadvanceexp());
    ExpectTheSameAfterALogin();
}
