// Equipment: what a piece is, its sale, the forge, and what heroes wear.
#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/Finger.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "player/Post.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/bag/BagNewUI.h"
#include "ui/bag/GainObjectMultipleUI.h"
#include "ui/bag/GainObjectOneUI.h"
#include "ui/equipment/ChangeEquipUI.h"
#include "ui/equipment/EquipComposeUI.h"
#include "ui/equipment/EquipInfoUI.h"
#include "ui/equipment/EquipMultiUI.h"
#include "ui/equipment/EquipSellUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/PriceLabel.h"

using namespace engine;
using namespace ui;
using framework::GetString;
using testing::IsEmpty;

namespace {

struct EquipmentTest : GameTest {
    EquipmentTest() : GameTest("veteran") {}
    std::string TextOf(const std::string& path) {
        return engine.Root().Find(path)->Need<Text>("")->GetText();
    }
};

}  // namespace

TEST_F(EquipmentTest, APieceTellsWhatItIs) {
    const std::pair<const char*, std::function<void()>> cards[] = {
        {"equip-plain",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_FromBag, 1, 7); }},
        {"equip-suit",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_Compose, 44, 0); }},
        {"equip-random",
         [&] {
             Forms().OnItemClicked(Thing(Msg::EObject_Equip, 1, 0, 5, 3));
             EXPECT_EQ(TextOf("EquipInfoUI/ObjectBg/Details/Head/Name"),
                       GetString("UI_RandomEquip"))
                 << "and not the piece before";
         }},
        {"equip-sale", [&] { Show<EquipSellUI>()->SetData(11, 1234); }}};
    for (auto& [name, show] : cards) {
        show();
        Settle();
        Look(name, show);
        for (auto form : {"EquipInfoUI", "EquipSellUI"}) Forms().CloseUIForms(form);
        Settle();
    }
}

TEST_F(EquipmentTest, ASuitCountsFromItsSecondPieceOn) {
    auto hero = player().GetHeroByID(1);
    player::Change(hero->HeroInfo()).clear_equiponlist();
    for (int32_t worn : {0, 1, 2}) {
        if (worn) player::Change(hero->HeroInfo()).add_equiponlist(8 + worn);
        hero->SetHeroInfo(hero->HeroInfo());
        Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_Compose, 9, 0, &*hero);
        EXPECT_EQ(TextOf("EquipInfoUI/ObjectBg/Details/Suit/Name"),
                  worn > 1 ? "Gardener's Set (2/4)" : "Gardener's Set (0/4)");
    }
}

// ---------------------------------------------------------------- the forge

TEST_F(EquipmentTest, TheForgeShowsWhatItCanMake) {
    player::Change(player().PlayerInfo).set_money(0);
    player().bag->EquipBagList.Clear();
    Show<EquipComposeUI>();
    Look("forge-empty");
    player::Change(player().PlayerInfo).set_money(1'234'567);
    for (int id = 1; id <= 60; ++id) Have(Thing(Msg::EObject_Equip, id % 5 + 1, id));
    player::Post(framework::NotificationMsg::BagEquipChange);
    Click("Chest");
    Look("forge-full");
    Click("BtnOneCompound");
    Look("forge-all");
}

TEST_F(EquipmentTest, ThreeBecomeOneAtOnceAndTheDialogFollows) {
    Have(Thing(Msg::EObject_Equip, 7, 1));
    Have(Thing(Msg::EObject_Money, 1000));
    const auto money = player().PlayerInfo->money();
    Show<EquipComposeUI>();
    auto form = Forms().Get<EquipComposeUI>();
    auto count = form->Need<CountEntry>("TextComposeNum");
    auto button = form->Need<Button>("BtnCompose");
    EXPECT_EQ(count->Count(), 2);
    Finger().Click("EquipComposeUI/ObjectBg/Detail/BtnCompose");
    while (player().bag->GetEquipBagNum(1) == 7) engine.Frame(0.01);
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 1);
    EXPECT_EQ(player().bag->GetEquipBagNum(5), 4 + 2);
    EXPECT_LT(player().PlayerInfo->money(), money);
    EXPECT_FALSE(IsOpen<GainObjectOneUI>());
    engine.RunFor(1.2);
    EXPECT_TRUE(IsOpen<GainObjectOneUI>());
    EXPECT_EQ(count->Count(), 0);
    EXPECT_FALSE(button->IsInteractable());
    ExpectTheSameAfterALogin();
}

TEST_F(EquipmentTest, WhatIsForgedUnderOneHammerIsShownTogether) {
    Have(Thing(Msg::EObject_Equip, 6, 1));
    Have(Thing(Msg::EObject_Money, 1000));
    auto form = Show<EquipComposeUI>();
    for (int i = 0; i < 2; ++i) {
        form->Need<CountEntry>("TextComposeNum")->SetCount(1);
        form->Need<Button>("BtnCompose")->Click();
        engine.RunFor(0.2);
    }
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
    engine.RunFor(1);
    ASSERT_TRUE(IsOpen<GainObjectMultipleUI>());
    EXPECT_EQ(Forms().Get<GainObjectMultipleUI>()->Need<RecyclingList>("GridContainer")->Count(),
              2);
}

// By the back key, a tap outside, or a fight that begins.
TEST_F(EquipmentTest, AFormThatWasClosedLosesNothingAndOpensNothing) {
    auto& forms = Forms();
    const std::function<void()> closings[] = {[&] { forms.OnEscapeClicked(); },
                                              [] { Finger().Click(Vec2(540, 1900)); },
                                              [&] { forms.CloseAllPopUpClearReverseUIStack(); }};
    for (auto& close : closings) {
        Have(Thing(Msg::EObject_Equip, 9, 1));
        Show<EquipComposeUI>();
        Finger().Click("EquipComposeUI/ObjectBg/Detail/BtnCompose");
        forms.CloseUIForms("EquipComposeUI");
        engine.RunFor(2);
        EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
        Have(Thing(Msg::EObject_Equip, 9, 1));
        Show<EquipMultiUI>()->SetData(Msg::EEquipLocationType_Weapon);
        Settle();
        Finger().Click("EquipMultiUI/ObjectBg/BtnCompose");
        close();
        engine.RunFor(2);
        EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
        EXPECT_FALSE(IsOpen<GainObjectOneUI>() || IsOpen<GainObjectMultipleUI>());
    }
    ExpectTheSameAfterALogin();
}

TEST_F(EquipmentTest, OnePressForgesTheWholeChain) {
    Have(Thing(Msg::EObject_Equip, 15, 1));
    Have(Thing(Msg::EObject_Money, 100'000));
    Show<EquipComposeUI>();
    Click("BtnOneCompound");
    Click("EquipMultiUI/ObjectBg/BtnCompose");
    EXPECT_FALSE(IsOpen<EquipMultiUI>());
    EXPECT_TRUE(IsOpen<GainObjectOneUI>() || IsOpen<GainObjectMultipleUI>());
    EXPECT_EQ(player().bag->GetEquipBagNum(1), 0);
    ExpectTheSameAfterALogin();
}

// Count times price doesn't wrap around and look cheap.
TEST_F(EquipmentTest, WhatIsTooDearStaysTooDear) {
    player().bag->EquipBagList = {{73, 900'000}};
    Show<EquipComposeUI>();
    heard.clear();
    auto form = Forms().Get<EquipComposeUI>();
    auto pieces = form->Need<RecyclingList>("Pieces");
    pieces->ShowIndex(pieces->Count() - 1);
    Settle();
    pieces->RowOf(pieces->Count() - 1)->Need<Button>("")->OnClick({});
    Settle();
    EXPECT_EQ(form->Need<CountEntry>("TextComposeNum")->Count(), 300'000);
    EXPECT_TRUE(form->Need<PriceLabel>("Cost")->IsShort());
    Click("BtnCompose");
    EXPECT_THAT(heard, IsEmpty());
}

// The formulas tell how many pieces become one. They may be older than the client.
TEST_F(EquipmentTest, WithoutItsRuleTheForgeMakesNothing) {
    Have(Thing(Msg::EObject_Equip, 9, 1));
    config::LuaFunc::instance().KEquipComposeMaterialNum = 0;
    Show<EquipComposeUI>();
    EXPECT_FALSE(
        Forms().Get<EquipComposeUI>()->Need<Button>("Detail/BtnCompose")->IsInteractable());
    Click("BtnOneCompound");
    EXPECT_FALSE(IsOpen<EquipMultiUI>());
}

// ---------------------------------------------------------------- sale

TEST_F(EquipmentTest, PiecesOfTheBagAreSold) {
    Have(Thing(Msg::EObject_Equip, 5, 9));
    Show<BagNewUI>();
    Click("TabEquip");
    const auto owned = player().bag->GetEquipBagNum(9);
    const auto money = player().PlayerInfo->money();
    auto cells = Forms().Get<BagNewUI>()->Need<RecyclingList>("GridEquip");
    for (int i = 0; i < cells->Count(); ++i)
        if (cells->RowOf(i)->Need<ItemEquip>("")->EquipID() == 9)
            cells->RowOf(i)->Need<Button>("")->OnClick({});
    Settle();
    Click("EquipInfoUI/ObjectBg/BtnSell");
    auto count = Forms().Get<EquipSellUI>()->Need<CountEntry>("CurNum");
    EXPECT_EQ(count->Count(), owned);
    count->SetCount(0);
    heard.clear();
    Click("EquipSellUI/ObjectBg/BtnSell");
    EXPECT_THAT(heard, IsEmpty());
    count->Need<InputField>("Field")->SetText("000");
    EXPECT_EQ(count->Count(), owned);
    count->SetCount(2);
    Click("EquipSellUI/ObjectBg/BtnSell");
    EXPECT_FALSE(IsOpen<EquipSellUI>());
    EXPECT_EQ(player().bag->GetEquipBagNum(9), owned - 2);
    EXPECT_EQ(player().PlayerInfo->money(),
              money + 2 * config::CfgMgr::NeedRecordById<Config::equip>(9)->price());
    ExpectTheSameAfterALogin();
}

// ---------------------------------------------------------------- what a hero wears

TEST_F(EquipmentTest, APieceIsComparedWithWhatTheHeroWears) {
    auto hero = player().GetHeroByID(1);
    auto open = [&] { Show<ChangeEquipUI>()->SetData(9, Msg::EEquipLocationType_Weapon, hero); };
    player().bag->EquipBagList.Clear();
    open();
    Look("change-none", open);
    for (int id = 1; id <= 76; ++id) Have(Thing(Msg::EObject_Equip, 1, id));
    auto choose = [&] {
        open();
        Settle();
        auto bag = Forms().Get<ChangeEquipUI>()->Need<RecyclingList>("GridEquipBag");
        EXPECT_EQ(bag->RowOf(0)->Need<ItemEquip>("")->EquipID(), 73);
        bag->RowOf(0)->Need<Button>("")->OnClick({});
        Settle();
    };
    Look("change-compared", choose);
    auto empty = [&] { Show<ChangeEquipUI>()->SetData(0, Msg::EEquipLocationType_Chest, hero); };
    Look("change-empty", empty);
}

// A choice that is still on its way doesn't land in the next hero's panel.
TEST_F(EquipmentTest, APieceIsPutOnAndTakenOff) {
    Have(Thing(Msg::EObject_Equip, 1, 73));
    auto hero = player().GetHeroByID(1);
    auto form = Show<ChangeEquipUI>();
    auto choose = [&] {
        form->SetData(9, Msg::EEquipLocationType_Weapon, hero);
        Settle();
        form->Need<RecyclingList>("GridEquipBag")->RowOf(0)->Need<Button>("")->OnClick({});
    };
    choose();
    form->SetData(9, Msg::EEquipLocationType_Weapon, hero);
    engine.RunFor(1);
    EXPECT_TRUE(Sees("NodeUnselected"));
    choose();
    Settle();
    Click("ChangeEquipUI/ObjectBg/BtnEquip");
    EXPECT_FALSE(IsOpen<ChangeEquipUI>());
    EXPECT_EQ(hero->EquipOnList().Get(Msg::EEquipLocationType_Weapon)->id(), 73);
    EXPECT_EQ(player().bag->GetEquipBagNum(73), 0);
    EXPECT_EQ(player().bag->GetEquipBagNum(9), 3 + 1);
    Show<ChangeEquipUI>()->SetData(73, Msg::EEquipLocationType_Weapon, hero);
    Settle();
    Click("BtnUnequip");
    EXPECT_FALSE(hero->EquipOnList().Has(Msg::EEquipLocationType_Weapon));
    ExpectTheSameAfterALogin();
}
