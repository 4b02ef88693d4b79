// The list to choose one piece of equipment from.
#include "engine/ui/RecyclingList.h"
#include "player/parts/Bag.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/equipment/SelectEquipUI.h"

struct SelectEquipTest : GameTest {};

TEST_F(SelectEquipTest, ItTellsThePieceAndCloses) {
    // Without this, pieces the player already had would change the count of 15 below.
    player().bag->EquipBagList.Clear();
    for (int id = 1; id <= 60; ++id) Have(Thing(Msg::EObject_Equip, 1, id));
    auto form = Show<ui::SelectEquipUI>();
    int32_t chosen = 0;
    form->OnItemEquipClicked = {&*form, [&](int32_t id) { chosen = id; }};
    form->SetType(Msg::EEquipLocationType_Weapon);
    Settle();
    Look("select-equip");
    auto pieces = form->Need<engine::RecyclingList>("GridContainer");
    EXPECT_EQ(pieces->Count(), 15);
    // Row 14 is the last of the 15, as rows count from 0. The best come first, so the end of the
    // list holds the piece with id 1, the lowest of the 60.
    pieces->RowOf(14)->Need<engine::Button>("")->OnClick({});
    Settle();
    EXPECT_EQ(chosen, 1);  // the best ones come first
    EXPECT_FALSE(IsOpen<ui::SelectEquipUI>());
}
