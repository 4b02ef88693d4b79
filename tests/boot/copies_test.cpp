#include "battle/director/CopyManager.h"
#include "framework/UIManager.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/NextCopies.h"

using namespace engine;
using battle::FightManager;

namespace {

struct Way {
    const char* name;
    Routine (*fight)();
    const char* screen;
};

struct CopiesInPlay : LoginTest, testing::WithParamInterface<Way> {
    CopiesInPlay() : LoginTest(FreshFolder(), "veteran") {}
    void GoBackAfter(double seconds) {
        Run(seconds);
        framework::UIManager::instance().OnEscapeClicked();
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(
    Each, CopiesInPlay,
    testing::Values(Way{"EventCopy", &NextCopies::EventCopy, "EventCopyUI"},
                    Way{"Tower", &NextCopies::ChallengeTower, "ChallengeCopyUI"},
                    Way{"MythicalCopy", &NextCopies::MythicalCopy, "MythicalCopyCustomsUI"}),
    [](auto& way) { return way.param.name; });

TEST_P(CopiesInPlay, TheFightLeadsBackToItsScreenAndThatToTheCampaign) {
    LogIn();
    auto& fight = FightManager::instance();
    fight.healthForTest = 1e8f;
    Routines::Start(&battle::CopyManager::instance(), GetParam().fight());
    WaitUntil("the fight", [&] { return fight.IsFighting() && fight.CurrentMode(); });
    Fell(fight.right);
    WaitUntil("the result", [&] { return IsOpen("BattleSettlementNewUI"); });
    GoBackAfter(1);
    WaitUntil("its screen", [&] { return IsOpen(GetParam().screen); });
    GoBackAfter(5);  // the clouds are gone
    WaitUntil("the campaign", [&] { return !IsOpen(GetParam().screen) && IsPlaying(); });
}
