#include "config/GameConfigManager.h"
#include "player/parts/Activities.h"
#include "proto/Maps.h"
#include "server/answers/Activities.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/activities/ActivityUI.h"
#include "ui/offers/OfferBoard.h"

using namespace testing;
using namespace ui;

namespace {

struct EventsTest : GameTest {
    explicit EventsTest(const std::string& situation = "veteran") : GameTest(situation) {}
    ~EventsTest() override {
        config::GameConfigManager::instance().Channel = config::GameConfigManager::KesTova;
    }
    TestStore store;
    void LookAtAll(const std::string& name, OfferList (*offers)()) {
        auto form = Show<ActivityUI>();
        for (auto& offer : offers()) {
            form->Need<OfferBoard>("Offers")->Choose(offer.id);
            Settle();
            Look((name + "-" + offer.id).c_str());
        }
    }
};
struct WeekTest : EventsTest {
    WeekTest() : EventsTest("collector") {}
};

}  // namespace

TEST_F(EventsTest, FirstDaysLookRight) {
    LookAtAll("rookies", &RookieOffers);
}

TEST_F(WeekTest, LooksRight) {
    LookAtAll("week", &EventOffers);
    config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
    LookAtAll("week-tarn", &EventOffers);
}
