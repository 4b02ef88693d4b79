// Whatever the store offers with a live price can be bought, also by who has let it wait.
#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Button.h"
#include "player/parts/Purchases.h"
#include "server/Chores.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/activities/ActivityUI.h"
#include "ui/offers/Offer.h"
#include "ui/offers/OfferBoard.h"
#include "ui/packs/BeginnerUI.h"
#include "ui/shop/RechargeNewUI.h"
#include "ui/welfare/TriggerActivityUI.h"
#include "ui/welfare/WelfareHallUI.h"
#include "ui/widgets/BuyButton.h"

using namespace testing;
using namespace ui;

namespace {

// One start for the test: a stored situation and how far the clock is moved on from it.
struct Case {
    std::string situation;
    int days;  // that he buys nothing
};

struct BuyingTest : GameTest, WithParamInterface<Case> {
    BuyingTest() : GameTest(GetParam().situation) {
        engine::Screen::SetSize({1080, 4200});  // all rows are in sight
        // The time is reckoned once, when the function is made, so the wall clock stands still
        // afterwards and no offer runs out during the test. 8 days are 691,200 seconds ahead. The
        // chores come after this, so that they see the new day.
        engine::Clock::SetWallClock(
            [to = engine::Clock::UtcNow() + GetParam().days * 86400] { return to; });
        server::Chore::DoAll(there());
        engine.RunFor(1);
    }

    std::vector<engine::Ref<engine::Button>> LiveButtons() {
        std::vector<engine::Ref<engine::Button>> live;
        for (auto& price : engine.Root().AllBelow<BuyButton>(engine::Search::ShownOnly))
            if (const auto button = price->Host().Get<engine::Button>(); button->IsInteractable())
                live.push_back(button);
        return live;
    }
    int Purchases() {
        int times = 0;
        // The sum over all ids, so buying the same thing twice counts as two.
        for (auto& [id, purchase] : player().purchases->IapInfoMap) times += purchase->times();
        return times;
    }
    // One after the other: a button that is live again after its purchase is left alone.
    void BuyAllOn(const std::function<void()>& open) {
        // Next is the index of the first button not yet tried. If a bought button disappears, the
        // following one moves to its index and next stays; if the list keeps its length, the
        // button is live again and is stepped over. With A that stays and B that goes, next runs
        // 0, 1, 1 and ends as one button is left.
        for (size_t next = 0;;) {
            // The form is opened afresh each time, so the buttons never come from one that is
            // closed.
            const auto show = [&] {
                Forms().CloseAllPopUpClearReverseUIStack();
                Settle();
                open();
                Settle();
                return LiveButtons();
            };
            const auto live = show();
            if (next >= live.size()) return;
            const int before = Purchases();
            live[next]->Click();
            Settle();
            ++tapped;
            EXPECT_EQ(Purchases(), before + 1) << store.bought.back();
            if (show().size() == live.size()) ++next;
        }
    }
    template <class Form>
    void BuyAllOf(OfferList (*offers)()) {
        for (auto& offer : offers())
            BuyAllOn([&] {
                // Decided for each form at compile time: one whose SetData takes an offer's id
                // gets it directly, the others choose it on their board.
                if constexpr (requires(Form form) { form.SetData(offer.id); })
                    Show<Form>()->SetData(offer.id);
                else
                    Show<Form>()->template Need<OfferBoard>("Offers")->Choose(offer.id);
            });
    }

    TestStore store;
    int tapped = 0;
};

}  // namespace

TEST_P(BuyingTest, EveryLivePriceIsSold) {
    BuyAllOf<WelfareHallUI>(&LimitedOffers);
    BuyAllOf<WelfareHallUI>(&LastingOffers);
    BuyAllOf<TriggerActivityUI>(&TriggerPacks);
    BuyAllOf<ActivityUI>(&RookieOffers);
    BuyAllOf<ActivityUI>(&EventOffers);
    BuyAllOn([&] { Show<BeginnerUI>(); });
    BuyAllOn([&] { Show<RechargeNewUI>(); });
    // Without this a situation that shows no live button at all would pass.
    EXPECT_GT(tapped, 5);
}

INSTANTIATE_TEST_SUITE_P(Situations, BuyingTest,
                         Values(Case{"newcomer", 0}, Case{"team", 8}, Case{"veteran", 0},
                                Case{"veteran", 8}, Case{"collector", 0}, Case{"collector", 8}),
                         [](auto& info) {
                             // The days are part of the name because names must differ within a
                             // suite and a situation may appear twice, as in veteran0 and
                             // veteran8.
                             return info.param.situation + std::to_string(info.param.days);
                         });
