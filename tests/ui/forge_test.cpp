// Three pieces of equipment become a better one.
#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "framework/GetString.h"
#include "player/Post.h"
#include "player/parts/Bag.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/equipment/EquipComposeUI.h"
#include "ui/equipment/EquipMultiUI.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/PriceLabel.h"

using namespace engine;
using namespace ui;
using testing::IsEmpty;

namespace {

struct ForgeTest : GameTest {
    ForgeTest() : GameTest("veteran") {}
};

}  // namespace

TEST_F(ForgeTest, TheForgeShowsWhatItCanMake) {
    player::Change(player().PlayerInfo).set_money(0);
    player().bag->EquipBagList.Clear();
    Show<EquipComposeUI>();
    Look("forge-empty");
    player::Change(player().PlayerInfo).set_money(1'234'567);
    // Gives between one and five pieces of each kind: id 5 gets one, id 4 gets five. So some kinds
    // are enough for a forging of three and others are not.
    for (int id = 1; id <= 60; ++id) Have(Thing(Msg::EObject_Equip, id % 5 + 1, id));
    // The bag was filled while the form stood open, so the form is told before the pictures are
    // taken.
    player::TellForms();
    Click("Chest");
    Look("forge-full");
    Click("BtnOneCompound");
    Look("forge-all");
}

TEST_F(ForgeTest, ThreeBecomeOneAtOnceAndTheDialogFollows) {
    // Seven pieces at three each make two forgings and leave one over, which is where the 2
    // offered and the 1 left in the bag come from.
    Have(Thing(Msg::EObject_Equip, 7, 1));
    Have(Thing(Msg::EObject_Money, 1000));
    const auto money = player().PlayerInfo->money();
    Show<EquipComposeUI>();
    auto form = Forms().Get<EquipComposeUI>();
    auto count = form->Need<CountEntry>("TextComposeNum");
    auto button = form->Need<Button>("BtnCompose");
    EXPECT_EQ(count->Count(), 2);
    // One press more than there is to take away: the count stops at 0 and doesn't go below.
    for (int i = 0; i < 3; ++i) count->Need<Button>("BtnLess")->Click();
    EXPECT_EQ(count->Count(), 0);
    count->SetCount(2);
    Finger().Click("EquipComposeUI/ObjectBg/Detail/BtnCompose");
    while (player().bag->GetEquipBagNum(1) == 7) engine.Frame(0.01);
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 1);
    // Two forgings of piece 1 give two of piece 5, on top of the four this player has from the
    // start.
    EXPECT_EQ(player().bag->GetEquipBagNum(5), 4 + 2);
    EXPECT_LT(player().PlayerInfo->money(), money);
    // The bag changes as soon as the answer is there, but the dialog waits a while. The test stops
    // at the very frame of the change to see the two apart.
    EXPECT_FALSE(IsOpen<GainObjectOneUI>());
    engine.RunFor(1.2);
    EXPECT_TRUE(IsOpen<GainObjectOneUI>());
    // The one piece left is too few for another forging, so the form falls back to 0 and its
    // button is off.
    EXPECT_EQ(count->Count(), 0);
    EXPECT_FALSE(button->IsInteractable());
    ExpectTheSameAfterALogin();
}

TEST_F(ForgeTest, WhatIsForgedUnderOneHammerIsShownTogether) {
    Have(Thing(Msg::EObject_Equip, 6, 1));
    Have(Thing(Msg::EObject_Money, 1000));
    auto form = Show<EquipComposeUI>();
    for (int i = 0; i < 2; ++i) {
        form->Need<CountEntry>("TextComposeNum")->SetCount(1);
        form->Need<Button>("BtnCompose")->Click();
        // The second press comes 0.2 seconds after the first, before the dialog for the first has
        // opened. That is what makes the two share one dialog.
        engine.RunFor(0.2);
    }
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
    engine.RunFor(1);
    // One dialog with two entries is expected, not two dialogs with one entry each.
    ASSERT_TRUE(IsOpen<GainObjectMultipleUI>());
    EXPECT_EQ(Forms().Get<GainObjectMultipleUI>()->Need<RecyclingList>("GridContainer")->Count(),
              2);
}

// By the back key, a tap outside, or a fight that begins.
TEST_F(ForgeTest, AFormThatWasClosedLosesNothingAndOpensNothing) {
    auto& forms = Forms();
    const std::function<void()> closings[] = {[&] { forms.OnEscapeClicked(); },
                                              [] { Finger().Click(Vec2(540, 1900)); },
                                              [&] { forms.CloseAllPopUpClearReverseUIStack(); }};
    for (auto& close : closings) {
        // Nine pieces make three forgings and leave nothing. Each half of a round ends with none
        // of piece 1, so the next can start with nine again.
        Have(Thing(Msg::EObject_Equip, 9, 1));
        Show<EquipComposeUI>();
        Finger().Click("EquipComposeUI/ObjectBg/Detail/BtnCompose");
        // Closed right after the press, before any dialog is due: the forging still has to go
        // through.
        forms.CloseUIForms("EquipComposeUI");
        engine.RunFor(2);
        EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
        Have(Thing(Msg::EObject_Equip, 9, 1));
        Show<EquipMultiUI>()->SetData(Msg::EEquipLocationType_Weapon);
        Settle();
        Finger().Click("EquipMultiUI/ObjectBg/BtnCompose");
        close();
        // Longer than the dialog takes to appear when the form stays open, so a late one would be
        // caught below.
        engine.RunFor(2);
        EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
        EXPECT_FALSE(IsOpen<GainObjectOneUI>() || IsOpen<GainObjectMultipleUI>());
    }
    ExpectTheSameAfterALogin();
}

TEST_F(ForgeTest, OnePressForgesTheWholeChain) {
    // Fifteen pieces make five better ones, and five are enough to go on with. A single press is
    // to do these further steps as well.
    Have(Thing(Msg::EObject_Equip, 15, 1));
    Have(Thing(Msg::EObject_Money, 100'000));
    Show<EquipComposeUI>();
    Click("BtnOneCompound");
    Click("EquipMultiUI/ObjectBg/BtnCompose");
    EXPECT_FALSE(IsOpen<EquipMultiUI>());
    // How many kinds are left at the end isn't fixed here, so either of the two dialogs will do.
    EXPECT_TRUE(IsOpen<GainObjectOneUI>() || IsOpen<GainObjectMultipleUI>());
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
    ExpectTheSameAfterALogin();
}

// Count times price doesn't wrap around and look cheap.
TEST_F(ForgeTest, WhatIsTooDearStaysTooDear) {
    // 900,000 pieces at three each allow 300,000 forgings. Multiplied by the price, that can pass
    // the range of a 32-bit number, and a wrapped product could look like a sum the player has.
    player().bag->EquipBagList = {{73, 900'000}};
    Show<EquipComposeUI>();
    // Forgets what was asked while the form opened, so that the check at the end sees only what
    // the button causes.
    heard.clear();
    auto form = Forms().Get<EquipComposeUI>();
    auto pieces = form->Need<RecyclingList>("Pieces");
    // The row has to be scrolled into view before it can be asked for and tapped.
    pieces->ShowIndex(pieces->Count() - 1);
    Settle();
    pieces->RowOf(pieces->Count() - 1)->Need<Button>("")->OnClick({});
    Settle();
    EXPECT_EQ(form->Need<CountEntry>("TextComposeNum")->Count(), 300'000);
    EXPECT_TRUE(form->Need<PriceLabel>("Cost")->IsShort());
    Click("BtnCompose");
    // The client itself must stop a forging it knows to be too dear, without asking the server.
    EXPECT_THAT(heard, IsEmpty());
}

// The formulas tell how many pieces become one. They may be older than the client.
TEST_F(ForgeTest, WithoutItsRuleTheForgeMakesNothing) {
    Have(Thing(Msg::EObject_Equip, 9, 1));
    // With 0 pieces for a forging the form can't work out a count by dividing, nor may it offer
    // something for nothing. So the button is off and the way to forge all opens no dialog.
    config::LuaFunc::instance().KEquipComposeMaterialNum = 0;
    Show<EquipComposeUI>();
    EXPECT_FALSE(
        Forms().Get<EquipComposeUI>()->Need<Button>("Detail/BtnCompose")->IsInteractable());
    Click("BtnOneCompound");
    EXPECT_FALSE(IsOpen<EquipMultiUI>());
}
