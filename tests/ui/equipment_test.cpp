// Equipment: what a piece is, its sale, and what heroes wear.
#include <gmock/gmock.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/bag/BagNewUI.h"
#include "ui/equipment/ChangeEquipUI.h"
#include "ui/equipment/EquipInfoUI.h"
#include "ui/equipment/EquipSellUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemEquip.h"

using namespace engine;
using namespace ui;
using framework::GetString;
using testing::IsEmpty;

namespace {

// Starts from the veteran's account. TextOf searches from the root with the form's name in the
// path, so equally named texts of two forms can't be mixed up.
struct EquipmentTest : GameTest {
    EquipmentTest() : GameTest("veteran") {}
    std::string TextOf(const std::string& path) {
        return engine.Root().Find(path)->Need<Text>("")->GetText();
    }
};

}  // namespace

TEST_F(EquipmentTest, APieceTellsWhatItIs) {
    // Each picture's name goes with the function that opens its form. The same function is handed
    // to Look too, so the form can be opened again there.
    const std::pair<const char*, std::function<void()>> cards[] = {
        {"equip-plain",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_FromBag, 1, 7); }},
        {"equip-suit",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_Compose, 44, 0); }},
        {"equip-random",
         [&] {
             // A random piece is opened by a tap on an item, in a form that earlier cards have
             // already filled. Its name must replace the one from before.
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
        // Closes both forms, whichever of them was open, so that the next card starts from the
        // same state.
        for (auto form : {"EquipInfoUI", "EquipSellUI"}) Forms().CloseUIForms(form);
        Settle();
    }
}

TEST_F(EquipmentTest, ASuitCountsFromItsSecondPieceOn) {
    auto hero = player().GetHeroByID(1);
    player::Change(hero->HeroInfo()).clear_equiponlist();
    // The pieces add up over the rounds: none, then 9, then 9 and 10. A single piece still reads 0
    // of 4, and two read 2 of 4.
    for (int32_t worn : {0, 1, 2}) {
        if (worn) player::Change(hero->HeroInfo()).add_equiponlist(8 + worn);
        // Hands the hero his own changed record again, so that he takes in the new equipment
        // before the form asks for it.
        hero->SetHeroInfo(hero->HeroInfo());
        Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_Compose, 9, 0, &*hero);
        EXPECT_EQ(TextOf("EquipInfoUI/ObjectBg/Details/Suit/Name"),
                  worn > 1 ? "Gardener's Set (2/4)" : "Gardener's Set (0/4)");
    }
}

// ---------------------------------------------------------------- sale

TEST_F(EquipmentTest, PiecesOfTheBagAreSold) {
    Have(Thing(Msg::EObject_Equip, 5, 9));
    Show<BagNewUI>();
    Click("TabEquip");
    // Read after the five pieces were added, so the checks don't depend on how many the account
    // had before.
    const auto owned = player().bag->GetEquipBagNum(9);
    const auto money = player().PlayerInfo->money();
    auto cells = Forms().Get<BagNewUI>()->Need<RecyclingList>("GridEquip");
    // The order of the cells isn't taken for granted; the cell to tap is found by the piece it
    // shows.
    for (int i = 0; i < cells->Count(); ++i)
        if (cells->RowOf(i)->Need<ItemEquip>("")->EquipID() == 9)
            cells->RowOf(i)->Need<Button>("")->OnClick({});
    Settle();
    Click("EquipInfoUI/ObjectBg/BtnSell");
    auto count = Forms().Get<EquipSellUI>()->Need<CountEntry>("CurNum");
    // The sale starts with the whole stock as its count.
    EXPECT_EQ(count->Count(), owned);
    // With a count of zero, a tap on the sale must pass without anything being heard.
    count->SetCount(0);
    heard.clear();
    Click("EquipSellUI/ObjectBg/BtnSell");
    EXPECT_THAT(heard, IsEmpty());
    count->Need<InputField>("Field")->SetText("000");
    // Zeros written by hand bring the count back to the whole stock.
    EXPECT_EQ(count->Count(), owned);
    count->SetCount(2);
    Click("EquipSellUI/ObjectBg/BtnSell");
    EXPECT_FALSE(IsOpen<EquipSellUI>());
    EXPECT_EQ(player().bag->GetEquipBagNum(9), owned - 2);
    // The price comes from the table: two pieces must bring exactly twice that, on top of the
    // money from before.
    EXPECT_EQ(player().PlayerInfo->money(),
              money + 2 * config::CfgMgr::NeedRecordById<Config::equip>(9)->price());
    ExpectTheSameAfterALogin();
}

// ---------------------------------------------------------------- what a hero wears

TEST_F(EquipmentTest, APieceIsComparedWithWhatTheHeroWears) {
    auto hero = player().GetHeroByID(1);
    auto open = [&] { Show<ChangeEquipUI>()->SetData(9, Msg::EEquipLocationType_Weapon, hero); };
    // With an empty bag there is nothing to compare, which is the first picture.
    player().bag->EquipBagList.Clear();
    open();
    Look("change-none", open);
    // One of each piece from 1 to 76, so the list has to pick the fitting ones itself. For the
    // weapon it must put 73 on top.
    for (int id = 1; id <= 76; ++id) Have(Thing(Msg::EObject_Equip, 1, id));
    // Opens the form afresh and picks the first piece, so Look can repeat the whole way to the
    // comparison and not just the opening.
    auto choose = [&] {
        open();
        Settle();
        auto bag = Forms().Get<ChangeEquipUI>()->Need<RecyclingList>("GridEquipBag");
        EXPECT_EQ(bag->RowOf(0)->Need<ItemEquip>("")->EquipID(), 73);
        bag->RowOf(0)->Need<Button>("")->OnClick({});
        Settle();
    };
    Look("change-compared", choose);
    // The hero wears nothing here, so the form gets 0 in place of a piece.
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
        // Taps without waiting afterwards. The caller decides whether the choice may land or is
        // overtaken by new data.
        form->Need<RecyclingList>("GridEquipBag")->RowOf(0)->Need<Button>("")->OnClick({});
    };
    choose();
    // New data comes while the choice is still under way. After a second the panel must show no
    // piece as chosen.
    form->SetData(9, Msg::EEquipLocationType_Weapon, hero);
    engine.RunFor(1);
    EXPECT_TRUE(Sees("NodeUnselected"));
    choose();
    Settle();
    Click("ChangeEquipUI/ObjectBg/BtnEquip");
    EXPECT_FALSE(IsOpen<ChangeEquipUI>());
    EXPECT_EQ(hero->EquipOnList().Get(Msg::EEquipLocationType_Weapon)->id(), 73);
    EXPECT_EQ(player().bag->GetEquipBagNum(73), 0);
    // The account has three of piece 9 in the bag, and the one the hero wore comes back to them
    // when 73 takes its place.
    EXPECT_EQ(player().bag->GetEquipBagNum(9), 3 + 1);
    Show<ChangeEquipUI>()->SetData(73, Msg::EEquipLocationType_Weapon, hero);
    Settle();
    Click("BtnUnequip");
    // Taking a piece off must remove the entry for that place, not leave an empty one behind.
    EXPECT_FALSE(hero->EquipOnList().Has(Msg::EEquipLocationType_Weapon));
    ExpectTheSameAfterALogin();
}
