/*
 * Plays a whole visit to the arena through the screen: login, choice of an opponent, fight,
 * result, replay and the way back to the campaign. Taps press buttons by name, and each needs the
 * window that the one before it opened, so their order can't change. Between them the test waits
 * for the state of the fight or for a window, as a fight has no fixed length.
 */
#include "battle/FightManager.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "tests/boot/support/LoginTest.h"

using battle::FightManager;
using engine::Finger;
using player::FightState;

namespace {

// A player who only taps.
struct ArenaJourney : LoginTest {
    ArenaJourney() : LoginTest(FreshFolder(), "veteran") {}
    void Tap(const char* button) {
        Finger().Click(button);
        // Gives the window that the tap opens time to appear before the next one.
        Run(1.5);
    }
    // Read anew at each call, so the waits below see the state change.
    FightState State() { return FightManager::instance().fs; }
};

}  // namespace

TEST_F(ArenaJourney, LeadsFromTheTownToAFightItsReplayAndHome) {
    LogIn();
    Run(2);
    // Left open, it would lie over the buttons that are tapped next.
    framework::UIManager::instance().CloseUIForms("NoticeBoardUI");  // the day's news
    Run(1);
    Tap("battleOrCityButton");
    Tap("UI_Arena");
    Tap("BtnScorePVP");
    Tap("GridPlayers/Content/ItemPVPPlayer/BtnStartBattle");
    Tap("OtherPlayerInfoUI/Counter/BtnBattle");
    Tap("ChangeFormationUI_New/Counter/BtnBattle");
    WaitUntil("the fight", [&] {
        return State() == FightState{Msg::EBattleType_PVP, player::FightPhase::Fighting};
    });
    Run(2);
    // Brings the foes down by hand, so the result doesn't hang on who is stronger.
    Fell(FightManager::instance().right);
    WaitUntil("the result", [&] { return IsOpen("BattleSettlementNewUI"); });
    Run(2);
    Tap("ItemPVPReward");
    Run(3);
    Tap("BtnRight");
    EXPECT_TRUE(IsOpen("ArenaUI")) << "over the field";
    Tap("BtnBattleRecord");
    Tap("ItemPVPBattleRecord/RecordBtn");
    // The replay has a state of its own, so this can't be satisfied by the fight that has just
    // ended.
    WaitUntil("the replay", [&] { return State() == FightState::Replay; });
    WaitUntil("its result", [&] { return IsOpen("BattleSettlementNewUI"); });
    Run(1);
    Tap("BtnOne");
    // Leaving the replay leads back to the campaign, with the arena still open over it.
    WaitUntil("home", [&] { return State() == FightState::CampaignFightingMobs; });
    Run(1);
    EXPECT_TRUE(IsOpen("ArenaUI"));
    Tap("ArenaUI/ObjectBg/BtnClose");
    AnswerUntilPlaying();
}
