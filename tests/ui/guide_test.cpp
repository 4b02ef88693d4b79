// What the guide looks like over the screens that he points at.
#include "player/parts/Guide.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guide_text.pb.h"
#include "engine/core/Assets.h"
#include "engine/ui/Finger.h"
#include "engine/ui/InputField.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/formation/TeamUI.h"
#include "ui/guide/GuideUI.h"
#include "ui/guide/LessonParts.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/settings/ChangeNameUI.h"

using namespace engine;
using namespace ui;

namespace {

// Each test begins on the hub with the guide created under trans_Guide. Speak and PointAt settle
// before they return, so that a tap or a picture that follows meets the finished guide.
struct GuideTest : GameTest {
    GuideTest() : GameTest("veteran") {
        fight->Assume(player::FightState::CampaignFightingMobs);
        Forms().ui_guide = Assets::Create("BootScene/Guide", Forms().trans_Guide);
        Show<MainUIForm_New>();
    }
    GuideUI& Guide() { return *GuideUI::Get(); }
    void Speak(int32_t text) {
        // The callback runs when the whole speech is over, not at each line; ends counts its runs.
        Guide().OpenGuideOnlyText(config::CfgMgr::GetRecordById<Config::guide_text>(text),
                                  {&Guide(), [this] { ++ends; }}, true, true);
        Settle();
    }
    void PointAt(std::string_view node) {
        // Hidden nodes are left out of the search, so a hidden namesake can't become the target.
        Guide().OpenGuideOnlyArrow(engine.Root().Find(node, Search::ShownOnly), false, true);
        Settle();
    }
    int ends = 0;
};

}  // namespace

TEST_F(GuideTest, SomebodySpeaksFromEitherSideAndEachTapGoesOn) {
    Speak(101);
    Look("guide-player", [this] { Speak(101); });
    // Speech 101 takes two taps. The first brings the line at NodeRight and leaves ends at 0; the
    // second makes it 1 and hides the guide.
    Finger().Click(Vec2(540, 900));
    Settle();
    EXPECT_TRUE(Sees("NodeRight"));
    EXPECT_EQ(ends, 0);
    Finger().Click(Vec2(540, 900));
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(Guide().Host().IsShown());
    Know([](Msg::PlayerInfo& info) {
        info.set_name("Willa of the Long Name");
        info.set_ischangename(true);
    });
    Look("guide-own-name", [this] { Speak(101); });
}

TEST_F(GuideTest, OnlyWhatHePointsAtTakesTaps) {
    PointAt("btnRoles");
    Look("guide-hub");
    // The arrow is still on btnRoles, so this tap must get lost: had it passed, the hub would have
    // a half page open.
    Click("btnPackage");
    Settle();
    EXPECT_EQ(Forms().Get<MainUIForm_New>()->HalfPage(), "") << "it lies in the dark";
    Click("btnRoles");
    Settle();
    EXPECT_TRUE(IsOpen<TeamUI>());
    PointAt("BtnFormation");
    Look("guide-half-page");
    Click("BtnFormation");
    Settle();
    Guide().OpenGuideDrag(engine.Root().Find("Scene", Search::ShownOnly),
                          engine.Root().Find("Scene/Grid1", Search::ShownOnly),
                          engine.Root().Find("Scene/Grid5", Search::ShownOnly));
    // Half a second runs instead of Settle, so that the picture catches the drag at a fixed
    // moment.
    engine.RunFor(0.5);
    Look("guide-drag");
}

TEST_F(GuideTest, HePointsAtTheEmptyFieldBeforeTheButton) {
    auto form = Show<ChangeNameUI>();
    const auto field = form->Need<InputField>("IFNewName");
    field->SetText("");
    PointAt("ChangeNameUI/ObjectBg");
    const auto hand = Guide().Need<Node>("NodeArrow");
    const float button = form->Need<Widget>("BtnConfirm")->ScreenArea().Top();
    // y grows upwards: above the top edge of the button means at the field, below it means at the
    // button.
    EXPECT_GT(hand->Position().y, button);
    Look("guide-name");
    // PointAt isn't called again: the hand has to move by itself once the field holds text.
    field->SetText("Willa");
    Settle();
    EXPECT_LT(hand->Position().y, button);
}

// The town hears the taps on its signs itself.
TEST_F(GuideTest, HePointsAtWhatLiesOutOfSightOnceItIsThere) {
    Forms().city3D = Assets::Create("City3D/City3D_新", &engine.Root());
    Click("battleOrCityButton");
    Settle();
    const auto sign = lessons::Building("UI_HeroMission", -20, "HeroMissionUI").target;
    // The node from this call is dropped; the target is asked again after Settle, and that later
    // node must be reachable.
    sign();
    Settle();
    ASSERT_TRUE(Guide().IsReachable(*sign()));
    Guide().OpenGuideOnlyArrow(sign(), false, true);
    Look("guide-town");
    // An open guide keeps taps from whatever lies beside its target, so it has to close before the
    // next click.
    Guide().CloseGuide();
    Click("battleOrCityButton");
    Know([](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(10101); });
    const auto row = Show<CopyExtraAwardUI>()->ReadyButton(310);
    ASSERT_TRUE(row && Guide().IsReachable(*row));
    Guide().OpenGuideOnlyArrow(row, false, true);
    Look("guide-row");
}

TEST_F(GuideTest, TheLongestSpeechesFitTheirBubble) {
    for (int32_t line : {2903, 3301}) Look("guide-long", [&] { Speak(line); });
}

TEST_F(GuideTest, ABossWhoHasWonWaitsForAStrongerTeam) {
    auto& lessons = *player().guide;
    lessons.PutOff(Msg::EGuideStep_BossBattle1);
    EXPECT_TRUE(lessons.IsPutOff(Msg::EGuideStep_BossBattle1));
    EXPECT_FALSE(lessons.IsPutOff(Msg::EGuideStep_BossBattle2));
    const auto team = player().formations->HeroesOf(player().CurrentFormationIndex());
    // One more level for one hero of the current team is enough to end the delay.
    team.front()->SetLevel(team.front()->Level() + 1);
    EXPECT_FALSE(lessons.IsPutOff(Msg::EGuideStep_BossBattle1));
}
