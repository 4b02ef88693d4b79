/*
 * Logs a player in, loads one place again and again with a different fight state each time, and
 * checks which start the entry picks. Fights takes the place of the shared battlefield and writes
 * a word into notes for each call it overrides; the table of arrivals holds the notes expected.
 * The second test flips a toggle on the news board and looks for the result in the server's record
 * of the player, not in the client's.
 */
#include "boot/Battlefield.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using player::FightState;

namespace {

struct Fights : boot::Battlefield {
    void StartCampaign() override { notes += "campaign "; }
    void AdvanceIdleProgress() override { notes += "catches up "; }
    void StartSpecialBattle(Msg::TBattleType type) override {
        notes += Msg::TBattleType_Name(type) + " ";
    }
    void WatchReplay() override { notes += "replay "; }
    std::string notes;
};

struct Arrival {
    FightState state;
    bool isReplay;
    std::string begins;
};

}  // namespace

TEST_F(LoginTest, EachPlaceBeginsWhatThePlayerHasComeFor) {
    LogIn();
    Fights fights;
    boot::Battlefield::SetInstance(&fights);
    const Arrival arrivals[] = {
        {FightState::None, false, "campaign "},
        {FightState::TeleportingToTrial, false, "EBattleType_Trail "},
        {FightState::TeleportingFromTrialToCampaign, false, "campaign catches up "},
        {FightState::TeleportingToEventCopy, true, "EBattleType_Event "},
        {FightState::TeleportingToPVP, false, "EBattleType_PVP "},
        {FightState::TeleportingToPVP, true, "replay "},
        {FightState::TeleportingToLadder, true, "replay "},
        {FightState::CampaignFightingBoss, false, ""},
    };
    for (auto& [state, isReplay, begins] : arrivals) {
        fights.fs = state;
        fights.enteringPVPForReplay = isReplay;
        fights.notes.clear();
        Scenes::Load("FrostPass");
        Run(0.2);
        // The notes keep the order of calls: "campaign catches up " passes only if StartCampaign
        // ran before AdvanceIdleProgress.
        EXPECT_EQ(fights.notes, begins) << static_cast<int>(state);
    }
}

TEST_F(LoginTest, WhoDoesntWantNewsTellsTheServer) {
    LogIn();
    framework::UIManager::instance().ShowUIForms("NoticeBoardUI");
    Run(1);
    Finger().Click("NoticeBoardUI/ObjectBg/EjectTog");
    Run(0.5);
    EXPECT_TRUE(server->players.Find(100001)->info.isnonoticeboard());
}
