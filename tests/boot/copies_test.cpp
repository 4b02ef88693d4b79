/*
 * Goes through one kind of copy after another by its screens: starts the hardest open entry, wins,
 * steps back from the result to the screen it came from, and from there to the campaign. The same
 * test runs once for each Way, which names the screen, its list and the button in a row. The
 * fights are decided by the test and not by the team.
 */
#include "battle/director/CopyManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "framework/UIManager.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using battle::FightManager;
using framework::UIManager;

namespace {

struct Way {
    const char *screen, *list, *button;
};

struct CopiesInPlay : LoginTest, testing::WithParamInterface<Way> {
    CopiesInPlay() : LoginTest(FreshFolder(), "veteran") {
        LogIn();
        auto& player = player::PlayerData::instance();
        constexpr int32_t KFloorToFightFor = 60;  // the team doesn't win it at once
        // The floor is written to client and server alike; otherwise they would disagree about
        // which one is open.
        player::Change(player.PlayerInfo).set_challengecopyid(KFloorToFightFor);
        server->players.Find(player.PlayerInfo->id())->info.set_challengecopyid(KFloorToFightFor);
    }
    // The hardest one that is open.
    Ref<Button> LastOpen() {
        auto list =
            UIManager::instance().InSight(GetParam().screen)->Need<RecyclingList>(GetParam().list);
        Ref<Button> last;
        // A row without an object gives null and is passed over; a later open button replaces an
        // earlier one. With rows 0 to 4 there and 3 and 4 locked, the button of row 2 is returned,
        // and null if none is open.
        for (int i = 0; i < list->Count(); ++i) {
            const auto row = list->RowOf(i);
            auto button = row ? row->Need<Button>(GetParam().button) : nullptr;
            if (button && button->Host().IsShown() && button->IsInteractable()) last = button;
        }
        return last;
    }
    void GoBackAfter(double seconds) {
        Run(seconds);
        UIManager::instance().OnEscapeClicked();
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Each, CopiesInPlay,
                         testing::Values(Way{"EventCopyUI", "Copies", "BtnStartCopy"},
                                         Way{"ChallengeCopyUI", "Floors", "BtnStartCopy"},
                                         Way{"MythicalCopyCustomsUI", "Customs", "BtnChallenge"}),
                         [](auto& way) { return way.param.screen; });

TEST_P(CopiesInPlay, TheFightLeadsBackToItsScreenAndThatToTheCampaign) {
    auto& fight = FightManager::instance();
    fight.healthForTest = 1e8f;
    const auto screen = GetParam().screen;
    UIManager::instance().ShowUIForms(screen);
    Run(1);
    LastOpen()->Click();
    Run(1);
    Finger().Click("BtnBattle");
    WaitUntil("the fight", [&] { return fight.IsFighting() && fight.CurrentMode(); });
    EXPECT_FALSE(IsOpen(screen));
    Fell(fight.right);
    WaitUntil("the result", [&] { return IsOpen("BattleSettlementNewUI"); });
    GoBackAfter(1);
    WaitUntil("its screen", [&] { return IsOpen(screen); });
    Run(5);                                           // the clouds are gone
    // The offer lies on top and would take the next step back for itself, leaving the screen open.
    if (IsOpen("TriggerActivityUI")) GoBackAfter(0);  // an offer for the winner
    GoBackAfter(1);
    WaitUntil("the campaign", [&] { return !IsOpen(screen) && IsPlaying(); });
}
