/*
 * Plays the wheel of fortune through its forms and compares what is shown with what is booked. A
 * spin is booked as soon as its answer comes, while the wheel still turns, so the tests read chips
 * and won places at once and then wait for the result form or skip to it. The normal wheel's
 * places, chips and lucky coins all come from the player's data on the client.
 */
#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "engine/ui/Finger.h"
#include "framework/DialogPromptUI.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "server/Chores.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/PlayerText.h"
#include "ui/shop/ShopUI.h"
#include "ui/wheel/WheelRetUI.h"
#include "ui/wheel/WheelUI.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

struct WheelTest : GameTest {
    WheelTest() : GameTest("veteran") {}

    int32_t Chips() { return player().PlayerInfo->normalchip(); }
    int32_t Coins() { return player().PlayerInfo->luckycoin(); }
    // Counts the places already won on the normal wheel; the golden one has no part in it.
    int WonPlaces() {
        return static_cast<int>(
            std::ranges::count_if(player().welfare->NormalWheelList,
                                  [](auto& place) { return place.second->isrecieved(); }));
    }
};

}  // namespace

// Covers single spins, the repeat from the result form, ten at once, and the ways on when chips
// run short.
TEST_F(WheelTest, AChipTurnsItOnceAndTenChipsTenTimes) {
    Show<WheelUI>();
    Look("wheel");
    const int32_t chips = Chips(), coins = Coins();
    Click("BtnOne");
    EXPECT_EQ(Chips(), chips - 1) << "booked with the answer";
    EXPECT_EQ(WonPlaces(), 1);
    EXPECT_FALSE(IsOpen<WheelRetUI>());
    Look("wheel-turns");
    engine.RunFor(5);
    ASSERT_TRUE(IsOpen<WheelRetUI>());
    engine.RunFor(2);
    Look("wheel-one");
    Click("BtnContinue");  // the same again
    engine.RunFor(1);
    Click("OnBtnSkip");
    EXPECT_EQ(Chips(), chips - 2);
    // Each spin brings four lucky coins, so two make eight.
    EXPECT_EQ(Coins(), coins + 8);
    engine.RunFor(2);
    Click("BtnConfirm");
    engine.RunFor(2);
    EXPECT_TRUE(IsOpen<WheelUI>() && !IsOpen<WheelRetUI>());

    // Cleared so that an empty list afterwards proves the click on ten sent nothing.
    heard.clear();
    Click("BtnTen");
    EXPECT_THAT(heard, ElementsAre()) << "too few chips";
    Know([](auto& info) { info.set_normalchip(12); });
    Click("BtnTen");
    Look("wheel-ten-turns");
    engine.RunFor(5);
    Click("BtnSkip");
    Look("wheel-ten");
    // Ten spins cost this player nine chips, and 12 - 9 leaves 3. That is too few for another ten,
    // hence the prompt after BtnContinue.
    EXPECT_EQ(Chips(), 3) << "nine for a VIP";
    Click("BtnContinue");
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>()) << "too few for ten more";
    Forms().CloseUIForms("DialogPromptUI");
    Settle();
    Click("BtnConfirm");
    engine.RunFor(2);
    Look("wheel-half");
    Click("BtnShop");
    EXPECT_EQ(Forms().Get<ShopUI>()->GetCurShopType(), Msg::EShopType_Lucky);
    ExpectTheSameAfterALogin();
}

// Nobody pays for new ones to get a coloured wheel again.
TEST_F(WheelTest, TheEighthPrizeBringsAllBack) {
    Know([](auto& info) { info.set_normalchip(50); });
    Show<WheelUI>();
    for (int spin = 1; spin <= 8; ++spin) {
        Click("BtnOne");
        // Spins one to seven leave as many places won. The eighth gives 8 % 8 = 0, since the full
        // wheel is cleared with the same answer.
        EXPECT_EQ(WonPlaces(), spin % 8);
        Click("OnBtnSkip");
        engine.RunFor(2);
        Click("BtnConfirm");
        engine.RunFor(1.2);
    }
    Look("wheel-full-again");
    ExpectTheSameAfterALogin();
}

TEST_F(WheelTest, ItSwaysUntilASpinAndAgainWhenItIsOpenedAnew) {
    // Measures the disc's angle twice, two seconds apart, and calls more than one degree a
    // movement. The disc is looked up on each call because the form is closed and opened in
    // between.
    const auto sways = [this] {
        const auto disc = Forms().Get<WheelUI>()->Need<Node>("NodeWheelInner");
        const float before = disc->LocalAngles().z;
        engine.RunFor(2);
        return std::abs(disc->LocalAngles().z - before) > 1;
    };
    Show<WheelUI>();
    EXPECT_TRUE(sways());
    Click("BtnOne");
    engine.RunFor(7);
    Click("BtnConfirm");
    engine.RunFor(1);
    EXPECT_FALSE(sways()) << "what was won stays below the pointer";
    Look("wheel-stopped");
    Forms().CloseUIForms("WheelUI");
    Settle();
    Show<WheelUI>();
    EXPECT_TRUE(sways());
}

TEST_F(WheelTest, ATapBesideTheResultIsNoAnswerAndTheBackKeyShowsItAllFirst) {
    Show<WheelUI>();
    Click("BtnOne");
    Click("OnBtnSkip");
    // Short enough that the result is still being unfolded when the tap and the back key come.
    engine.RunFor(0.4);
    ASSERT_TRUE(IsOpen<WheelRetUI>());
    engine::Finger().Click({20, 20});
    engine.RunFor(0.1);
    EXPECT_TRUE(IsOpen<WheelRetUI>());
    Forms().OnEscapeClicked();
    engine.RunFor(0.1);
    EXPECT_TRUE(IsOpen<WheelRetUI>());
    // The first press of the back key finishes the unfolding, seen by the button at its full size;
    // the second closes the form.
    EXPECT_EQ(Forms().Get<WheelRetUI>()->Need<Node>("BtnConfirm")->LocalScale().x, 1);
    Forms().OnEscapeClicked();
    engine.RunFor(1);
    EXPECT_FALSE(IsOpen<WheelRetUI>());
    EXPECT_TRUE(IsOpen<WheelUI>());
}

TEST_F(WheelTest, WhoLeavesAtOnceHasWonAllTheSame) {
    Show<WheelUI>();
    const int32_t coins = Coins();
    // The button is pressed directly and the form closed on the next line, with no engine time
    // between them, so the answer finds the wheel gone.
    Forms().Get<WheelUI>()->Need<Button>("BtnOne")->Click();
    Forms().CloseUIForms("WheelUI");
    engine.RunFor(6);
    // The four coins of the spin must arrive all the same, yet neither form may open again by
    // itself.
    EXPECT_EQ(Coins(), coins + 4);
    EXPECT_FALSE(IsOpen<WheelRetUI>() || IsOpen<WheelUI>());
    Show<WheelUI>();
    Click("BtnOne");
    EXPECT_EQ(Coins(), coins + 8);
    ExpectTheSameAfterALogin();
}

TEST_F(WheelTest, NewPrizesAreFreeOnceADay) {
    Show<WheelUI>();
    const int32_t diamonds = player().PlayerInfo->vrmb();
    Click("BtnOne");
    Click("OnBtnSkip");
    engine.RunFor(2);
    Click("BtnConfirm");
    engine.RunFor(2);
    // Read after the spin, whose prize may itself be diamonds; the price of a refresh is measured
    // from here.
    const int32_t before = player().PlayerInfo->vrmb();
    Click("BtnRefresh");
    EXPECT_EQ(WonPlaces(), 0);
    EXPECT_EQ(player().PlayerInfo->vrmb(), before);
    // The free refresh of the day is used up, so the second one costs 50.
    Click("BtnRefresh");
    EXPECT_EQ(player().PlayerInfo->vrmb(), before - 50);
    EXPECT_GE(before, diamonds);
    ExpectTheSameAfterALogin();
    // A refused refresh must leave the player's text exactly as it was, prizes and diamonds
    // included.
    server->troubles.Add("refuse RefreshWheelA ERR_VRmbNotEnough");
    const auto text = PlayerText(player());
    Click("BtnRefresh");
    EXPECT_TRUE(PlayerText(player()) == text);
}

TEST_F(WheelTest, TheGoldenWheelIsForThoseWhoHaveComeFar) {
    // Level 3 is still too low and the tab answers with a tip; level 4 opens it.
    Know([](auto& info) { info.set_viplevel(3); });
    Show<WheelUI>();
    Click("TabAdvanced");
    EXPECT_THAT(Tip(), testing::HasSubstr("level 50"));
    Know([](auto& info) {
        info.set_viplevel(4);
        info.set_advancedchip(1);
    });
    Click("TabAdvanced");
    engine.RunFor(3);
    Look("wheel-golden");
    Click("BtnOne");
    EXPECT_EQ(player().PlayerInfo->advancedchip(), 0);
    // The spin used up the one golden chip, and the normal wheel's places must be untouched by it.
    EXPECT_EQ(WonPlaces(), 0) << "of the other wheel";
    ExpectTheSameAfterALogin();
}
