// Screens that nothing opens, in the running game.
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/ui/RecyclingList.h"
#include "player/parts/Bag.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Replay.pb.h"
#include "spare/ItemSummon.h"
#include "spare/PVPPlayerInfo.h"
#include "spare/RoleHeroPromoteRetUI.h"
#include "spare/SelectEquipUI.h"
#include "spare/TrailRecoverUI.h"
#include "tests/spare/SpareTemplates.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"

using namespace spare;
using testing::Contains;
using testing::HasSubstr;

namespace {

struct SpareScreensTest : GameTest {
    SpareScreensTest() : GameTest("veteran") {}
    SpareTemplates templates;

    // Each call makes a HeroData of its own, so the promotion test can raise one and keep the
    // other as it was.
    player::HeroRef Leader() {
        return std::make_shared<player::HeroData>(*player().RoleHero, nullptr);
    }
};

}  // namespace

TEST_F(SpareScreensTest, ItTellsThePieceAndCloses) {
    // The veteran's own pieces would upset the count below.
    player().bag->EquipBagList.Clear();
    // Weapons are every fourth id from 1, so 1, 5, 9 up to 57 make 15 of the 60.
    for (int id = 1; id <= 60; ++id) Have(Thing(Msg::EObject_Equip, 1, id));
    auto form = Show<SelectEquipUI>();
    int32_t chosen = 0;
    // Bound to the form, which closes itself after a choice; the id is kept outside it, so it can
    // still be checked then.
    form->OnItemEquipClicked = {&*form, [&](int32_t id) { chosen = id; }};
    form->SetType(Msg::EEquipLocationType_Weapon);
    Settle();
    Look("select-equip");
    auto pieces = form->Need<engine::RecyclingList>("GridContainer");
    EXPECT_EQ(pieces->Count(), 15);
    // Row 14 is the last of the 15 and so holds the weakest weapon, id 1. An order turned round
    // would give 57.
    pieces->RowOf(14)->Need<engine::Button>("")->OnClick({});
    Settle();
    EXPECT_EQ(chosen, 1);  // the best ones come first
    EXPECT_FALSE(IsOpen<SelectEquipUI>());
}

TEST_F(SpareScreensTest, APromotionShowsWhatHasRisen) {
    const auto before = Leader();
    const auto after = Leader();
    // Two stars are gained before the form is filled, so it has a difference to show.
    after->StarUp();
    after->StarUp();
    Forms().Show<RoleHeroPromoteRetUI>()->SetData(before, after);
    engine.RunFor(2);
    Look("leader-promoted");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<RoleHeroPromoteRetUI>());
}

TEST_F(SpareScreensTest, AFlaskIsOfferedAlone) {
    // The form gets no data from the test and has to fill itself from the player.
    Show<TrailRecoverUI>();
    Look("trial-recover");
    Click("BtnClose");
    EXPECT_FALSE(IsOpen<TrailRecoverUI>());
}

TEST_F(SpareScreensTest, ACardSummonsOneOrTen) {
    // The scroll pays for one summon.
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    auto card = engine::Assets::Create("UIForm/ItemSummon", Forms().trans_PopUp);
    Look("summon-card", [&] { card->Need<ItemSummon>("")->SetData(Msg::ESummonType_Heroic); });
    // Drops what was heard while the card was built, so the request found below must come from the
    // click.
    heard.clear();
    Click("btnSummonOne");
    EXPECT_THAT(heard, Contains(HasSubstr("SummonHeroR")));
}

TEST_F(SpareScreensTest, AReplaysSideHasItsHeroesAndItsPet) {
    auto side = std::make_shared<Msg::PVPPlayerInfo>();
    side->set_star(3);
    side->set_armorid(1);
    side->set_petid(7);
    // The only hero in the list; the side's star and armour are set on the message itself and must
    // not add another.
    auto& hero = *side->add_herolist();
    hero.set_id(1);
    hero.set_staticid(5050011);
    // Made after the message is filled, so it sees the hero and the pet.
    const PVPPlayerInfo replay(side);
    EXPECT_EQ(replay.GetCurFormationHeroesExceptRole().size(), 1u);
    EXPECT_EQ(replay.PetId(), 7);
}
