// The leader's armours and their forge.
#include <gmock/gmock.h>

#include <limits>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "net/MainClient.h"
#include "player/Post.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/LeaderTest.h"
#include "ui/role/ArmorPropertyDetailUI.h"
#include "ui/role/RoleArmorLevelUpRetUI.h"
#include "ui/role/RoleArmorLevelUpUI.h"
#include "ui/role/RoleChangeArmorUI.h"

using namespace engine;
using namespace ui;

namespace {

struct ArmourTest : LeaderTest {
    // Who has done so many steps of the forge.
    void Forged(int32_t steps) {
        // Six steps make a stage. So 23 is one step short of the fourth whole stage (24), and 102
        // is the end of the seventeenth, after which the forge has no more to offer.
        Know([&](auto& info) { info.set_armorlevel(steps); });
    }
    void CloseForge() {
        Forms().Get<RoleArmorLevelUpUI>()->CloseUIForm();
        Settle();
    }
};

}  // namespace

// The talent of the armour that he took off doesn't stay in his figures.
TEST_F(ArmourTest, AnotherArmourBringsItsOwnFigures) {
    Show<RoleChangeArmorUI>();
    Look("armour-worn");
    // The armour that he wears can't be chosen again.
    EXPECT_FALSE(CanClick<RoleChangeArmorUI>("SelectBtn"));
    Click("BtnNext");
    Look("armour-other");
    EXPECT_EQ(Info().armorid(), 2) << "only tried on";
    EXPECT_EQ(Role().ArmorID(), 2);
    Click("SelectBtn");
    EXPECT_FALSE(IsOpen<RoleChangeArmorUI>());
    EXPECT_EQ(Info().armorid(), 3);
    // Built from scratch for the armour that he wears now. Any figure left over from the former
    // one in Role() would differ from it.
    const player::HeroData fresh(Role(), nullptr);
    // Goes through the properties as numbers, the last one included, so it relies on their values
    // following one another.
    for (int type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_CampDamage; ++type)
        EXPECT_FLOAT_EQ(Role().GetProperty(type, false), fresh.GetProperty(type, false)) << type;
    ExpectTheSameAfterALogin();
}

TEST_F(ArmourTest, AnArmourThatIsntHisIsShownLocked) {
    Show<RoleChangeArmorUI>();
    // He wears the second armour, so the first step back shows the first, and the next one goes
    // round to the end.
    Click("BtnPrev");
    Click("BtnPrev");
    Look("armour-locked");  // the fifth, before the first
    EXPECT_FALSE(CanClick<RoleChangeArmorUI>("SelectBtn"));
}

TEST_F(ArmourTest, AStepOfTheForgeMakesHimStronger) {
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour");
    const float power = Role().GetFighting();
    const int32_t stones = Info().forgestone();
    Click("ForgeStoneBtn");
    // He starts with 18 steps, so one click makes 19.
    EXPECT_EQ(Info().armorlevel(), 19);
    EXPECT_LT(Info().forgestone(), stones);
    EXPECT_GT(Role().GetFighting(), power);
    Look("forge-of-armour-power");
    Click("BtnInfo");
    EXPECT_TRUE(IsOpen<ArmorPropertyDetailUI>());
    Look("forge-of-armour-bonuses");
    CloseForge();
    ExpectTheSameAfterALogin();
}

TEST_F(ArmourTest, AWholeStageIsCelebratedAndTheNextOneBegins) {
    Forged(23);
    Show<RoleArmorLevelUpUI>();
    Click("ForgeStoneBtn");
    // The celebration comes a while after the answer, so the click alone isn't enough to see it.
    engine.RunFor(1);
    EXPECT_TRUE(IsOpen<RoleArmorLevelUpRetUI>());
    Look("forge-of-armour-whole");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<RoleArmorLevelUpRetUI>());
    EXPECT_TRUE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
    Look("forge-of-armour-next");
    CloseForge();
    ExpectTheSameAfterALogin();
}

TEST_F(ArmourTest, AWildNumberOfStepsLeavesAForgeWithNoneDone) {
    Forged(23);
    const auto forge = Show<RoleArmorLevelUpUI>();
    // Arrives while the forge is open, as a message from the server could. Taken as it stands,
    // this number would leave a negative remainder: -2147483648 % 6 is -2. The text must show none
    // of six instead.
    player::Change(player().PlayerInfo).set_armorlevel(std::numeric_limits<int32_t>::min());
    player::Post(framework::NotificationMsg::PlayerInfoChange);
    Settle();
    EXPECT_THAT(forge->Need<Text>("ArmorNumText")->GetText(), testing::HasSubstr("(0/6)"));
}

// What the celebration would show has no place over another screen.
TEST_F(ArmourTest, AForgeThatIsClosedMeanwhileOpensNothingLater) {
    Forged(23);
    Show<RoleArmorLevelUpUI>();
    // Pressed without waiting, so that the form can be closed before its celebration is due.
    Forms().Get<RoleArmorLevelUpUI>()->Need<Button>("ForgeStoneBtn")->OnClick({});
    engine.RunFor(0.3);
    Forms().Get<RoleArmorLevelUpUI>()->CloseUIForm();
    // Long enough for a celebration that was still to come. The step itself counts all the same,
    // as the 24 below shows.
    engine.RunFor(2);
    EXPECT_FALSE(IsOpen<RoleArmorLevelUpRetUI>());
    EXPECT_EQ(Info().armorlevel(), 24);
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour-again");
    EXPECT_TRUE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
}

TEST_F(ArmourTest, ALostRequestLeavesTheForgeOpen) {
    Forged(23);
    auto forge = Show<RoleArmorLevelUpUI>();
    server->troubles.Add("cut RoleHeroArmorLevelUpA");
    // The loop after this click ends only when the connection is down, so Settle begins with the
    // loss already noticed.
    Click("ForgeStoneBtn");
    while (net::MainClient::instance().Connected()) engine.Frame(0.001);
    Settle();
    // That this button still turns the page shows that the forge stayed open and answers to taps.
    Click("BtnNext");
    EXPECT_EQ(forge->Need<Text>("ArmorLvText/Text")->GetText(), "Lv 5");
}

TEST_F(ArmourTest, AtItsEndTheForgeShowsItsLastStage) {
    Forged(102);
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour-end");
    EXPECT_FALSE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
}

// A lost request locks nothing: the next one goes through.
TEST_F(ArmourTest, AfterARefusalTheForgeGoesOn) {
    Show<RoleArmorLevelUpUI>();
    const int32_t stones = there().info.forgestone();
    // Taken away on the server alone: the game still believes in its stones, so the button works
    // and it's the server that refuses.
    there().info.set_forgestone(0);
    Click("ForgeStoneBtn");
    EXPECT_EQ(Info().armorlevel(), 18);
    there().info.set_forgestone(stones);
    // The refusal's dialog must be closed before the forge can be tapped again.
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Click("ForgeStoneBtn");
    EXPECT_EQ(Info().armorlevel(), 19);
}
