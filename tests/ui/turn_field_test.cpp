/*
 * Lets two fingers drag across the screen at once and checks how much turning reaches the fight's
 * camera, which is replaced by one that merely adds the drags up.
 */
#include "engine/core/Assets.h"
#include "engine/ui/Finger.h"
#include "tests/framework/support/FormTest.h"
#include "tests/ui/support/TestFight.h"

using namespace engine;
using player::FightState;

struct TurnFieldTest : FormTest {
    struct Eye : battle::CameraController {
        void Turn(float drag) override { turned += drag; }
        float turned = 0;
    } eye;
    TestFight fight;
};

TEST_F(TurnFieldTest, OneFingerTurnsTheCampaignAndNothingElse) {
    fight->cc = &eye;
    Assets::Create("UIForm/OverUnits", Forms().trans_Hp);
    const auto drag = [&](FightState state) {
        fight->Assume(state);
        // The same eye serves both calls, so the sum starts from zero each time.
        eye.turned = 0;
        Finger first(1), second(2);
        first.Press({300, 900});
        second.Press({500, 900});
        first.Move({420, 980});
        second.Move({900, 900});
        first.Release();
        second.Release();
        return eye.turned;
    };
    // The first finger goes from x 300 to 420, which makes 120; the 400 of the second finger must
    // not be added.
    EXPECT_FLOAT_EQ(drag(FightState::CampaignFightingMobs), 120);
    EXPECT_FLOAT_EQ(drag(FightState{Msg::EBattleType_PVP, player::FightPhase::Fighting}), 0);
}
