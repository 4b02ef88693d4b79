#include "battle/FightManager.h"
#include "battle/MainScene.h"
#include "engine/core/Scenes.h"
#include "player/Screens.h"
#include "proto/Enums.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace battle;
using player::FightState;

namespace {

struct Ears : Director, PVPReplayManager {
    void SetUpCampaign() override { notes += "campaign "; }
    void AdvanceIdleProgress() override { notes += "catches up "; }
    void SetUpFight(Msg::TBattleType type) override { notes += Msg::TBattleType_Name(type) + " "; }
    void Play() override { notes += "replay "; }
    std::string notes;
};

struct NoScreens : player::Screens {
    void Show(std::string_view) override {}
};

struct MainSceneTest : FormTest {
    MainSceneTest() {
        FightManager::SetInstance(&fight);
        fight.director = &ears;
        fight.replay = &ears;
        player::Screens::SetCurrent(&screens);
    }
    ~MainSceneTest() override {
        FightManager::SetInstance(nullptr);
        player::Screens::SetCurrent(nullptr);
    }
    Ears ears;
    FightManager fight;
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
        fight.fs = state;
        fight.journeys.enteringPVPForReplay = isReplay;
        ears.notes.clear();
        Scenes::Load("FrostPass");
        engine.RunFor(2);
        EXPECT_EQ(ears.notes, begins) << static_cast<int>(state);
    }
}
