/*
 * Checks what the main scene starts when it is loaded, depending on the state the fight is in. A
 * director that only takes notes stands in for the real work, so each case sets a state, loads the
 * scene, lets it run and compares the notes.
 */
#include "battle/FightManager.h"
#include "engine/core/Scenes.h"
#include "player/Screens.h"
#include "proto/Enums.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace battle;
using player::FightState;

namespace {

struct Ears : Director {
    void SetUpCampaign() override { notes += "campaign "; }
    void AdvanceIdleProgress() override { notes += "catches up "; }
    void SetUpFight(Msg::TBattleType type) override { notes += Msg::TBattleType_Name(type) + " "; }
    // Calls are joined in the order they come, so the comparison checks their order too.
    std::string notes;
};

struct NoScreens : player::Screens {
    void Show(std::string_view) override {}
};

struct MainSceneTest : FormTest {
    MainSceneTest() {
        FightManager::SetInstance(&fight);
        fight.director = &ears;
        player::Screens::SetCurrent(&screens);
    }
    ~MainSceneTest() override {
        // This body runs before the members are destroyed, so nobody can reach them through the
        // global pointers afterwards.
        FightManager::SetInstance(nullptr);
        player::Screens::SetCurrent(nullptr);
    }
    // Declared before the fight, which points to it, and therefore destroyed after it.
    Ears ears;
    FightManager fight;
    NoScreens screens;
};

struct Arrival {
    FightState state;
    std::string begins;
};

}  // namespace

TEST_F(MainSceneTest, EachPlaceBeginsWhatThePlayerHasComeFor) {
    const Arrival arrivals[] = {
        {FightState::None, "campaign "},
        {FightState{Msg::EBattleType_Trail, player::FightPhase::Going}, "EBattleType_Trail "},
        {FightState{Msg::EBattleType_Trail, player::FightPhase::Returning}, "campaign catches up "},
        {FightState{Msg::EBattleType_Event, player::FightPhase::Going}, "EBattleType_Event "},
        {FightState{Msg::EBattleType_PVP, player::FightPhase::Going}, "EBattleType_PVP "},
        {FightState::CampaignFightingBoss, ""},
    };
    for (auto& [state, begins] : arrivals) {
        fight.Assume(state);
        // Cleared after Assume, so that only what the loading causes is compared.
        ears.notes.clear();
        Scenes::Load("FrostPass");
        engine.RunFor(2);
        EXPECT_EQ(ears.notes, begins) << static_cast<int>(state.phase);
    }
}
