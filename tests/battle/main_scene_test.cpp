#include "battle/Battlefield.h"
#include "battle/MainScene.h"
#include "engine/core/Scenes.h"
#include "player/Screens.h"
#include "proto/Enums.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace battle;
using player::FightState;

namespace {

struct Fights : Battlefield {
    void StartCampaign() override { notes += "campaign "; }
    void AdvanceIdleProgress() override { notes += "catches up "; }
    void StartSpecialBattle(Msg::TBattleType type) override {
        notes += Msg::TBattleType_Name(type) + " ";
    }
    void WatchReplay() override { notes += "replay "; }
    std::string notes;
};

struct NoScreens : player::Screens {
    void Show(std::string_view) override {}
};

struct MainSceneTest : FormTest {
    MainSceneTest() {
        Battlefield::SetInstance(&fights);
        player::Screens::SetCurrent(&screens);
    }
    ~MainSceneTest() override { Battlefield::SetInstance(nullptr); }
    Fights fights;
    NoScreens screens;
};

struct Arrival {
    FightState state;
    bool isReplay;
    std::string begins;
};

}  // namespace

TEST_F(MainSceneTest, EachPlaceBeginsWhatThePlayerHasComeFor) {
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
        engine.RunFor(0.2);
        EXPECT_EQ(fights.notes, begins) << static_cast<int>(state);
    }
}
