// Who fights where: the editor, the page of the player's heroes, and what their camps give them.
#include <gmock/gmock.h>

#include <set>

#include "config/LuaFunc.h"
#include "engine/ui/Finger.h"
#include "framework/DialogPromptUI.h"
#include "framework/UINotificationCenter.h"
#include "framework/XConsts.h"
#include "player/Post.h"
#include "player/parts/Heroes.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/LineUpTest.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/AuraListUI.h"
#include "ui/formation/CampAdvantageUI.h"
#include "ui/formation/CampRestrainUI.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/formation/TeamUI.h"
#include "ui/widgets/TabBar.h"

using namespace engine;
using namespace ui;
using player::Formation;

// ---------------------------------------------------------------- the board

TEST_F(LineUpTest, WhoeverIsDraggedAnywhereStandsExactlyOnce) {
    struct Case {
        const char *from, *to;
        int32_t role, first;  // where the leader and hero 1 stand then
    };
    // Before a drag the leader stands on 5 and hero 1 on 2. From Grid2 to Grid5 they change
    // places, so the row expects 2 and 5; let go over BtnMain, which is no place, hero 1 falls
    // back to 2.
    for (auto [from, to, role, first] :
         {Case{"Grid2", "Grid3", 5, 3}, Case{"Grid2", "Grid5", 2, 5}, Case{"Grid5", "Grid4", 4, 2},
          Case{"Grid5", "Grid2", 2, 5}, Case{"Grid2", "Grid2", 5, 2},
          Case{"Grid2", "BtnMain", 5, 2}, Case{"Grid3", "Grid2", 5, 2}}) {
        SCOPED_TRACE(std::string(from) + " to " + to);
        auto editor = Open();
        Finger finger;
        finger.Press(Finger::MiddleOf(from));
        // The way leads over another place, where the forms are told to refresh while somebody is
        // still lifted; that must not end the drag.
        finger.Move(Finger::MiddleOf("Grid6"));
        player::TellForms();  // messages come meanwhile
        engine.RunFor(0.05);
        finger.Move(Finger::MiddleOf(to));
        finger.Release();
        engine.RunFor(0.05);
        // A set, so two on one place count once: fewer than six places means that somebody shares
        // one or is gone.
        std::set<int32_t> places;
        for (auto [id, place] : editor->LineUp()) places.insert(place);
        EXPECT_EQ(places.size(), 6u);
        EXPECT_EQ(editor->LineUp().Get(0), role);
        EXPECT_EQ(editor->LineUp().Get(1), first);
        Click("BtnClose");  // a change of places asks nothing
        Settle();
        EXPECT_FALSE(IsOpen<Editor>());
        // The change went with the editor: without a save hero 1 is still on 2.
        EXPECT_EQ(Saved().Get(1), 2);
    }
}

// An answer that comes late takes him away while the editor is open.
TEST_F(LineUpTest, WhoeverLeavesThePlayerLeavesBoardAndCardsAtOnce) {
    auto editor = Open();
    // Hero 1 stands on the board and hero 6 waits among the cards, so both parts of the editor
    // have to give somebody up.
    player().heroes->DeleteHeroes({1, 6});
    player::TellForms();
    Settle();
    EXPECT_FALSE(editor->LineUp().Has(1));
    for (auto& hero : editor->Need<HeroPicker>("ObjectBg")->Shown())
        EXPECT_TRUE(player().GetHeroByID(hero->DyncID()));
    // A card that is left after the loss must still take a tap and find a free place.
    const auto next = editor->Need<HeroPicker>("ObjectBg")->Shown().back()->DyncID();
    TapCard(next);
    EXPECT_TRUE(editor->LineUp().Has(next));
}

TEST_F(LineUpTest, AFormThatClosesUnderADragLosesNobody) {
    Open();
    Finger finger;
    // Look is handed the drag to set up: it lets go and lifts hero 1 anew. The finger is left
    // down, so the editor closes below in the middle of a drag.
    Look("editor-drag", [&] {
        finger.Release();
        engine.RunFor(0.1);
        finger.Press(Finger::MiddleOf("Grid2"));
        finger.Move(Finger::MiddleOf("Grid3"));
    });
    Forms().CloseUIForms("ChangeFormationUI_New");
    Settle();
    finger.Release();
    auto editor = Open();
    EXPECT_EQ(editor->LineUp(), Saved());
    EXPECT_FALSE(Sees("Lifted"));
}

// ---------------------------------------------------------------- saving

TEST_F(LineUpTest, ASavedTeamIsTheOneThatFights) {
    auto editor = Open();
    Click("Grid2");
    Click("Grid5");  // the leader stays
    EXPECT_TRUE(Sees("Tip"));
    EXPECT_FALSE(editor->LineUp().Has(1));
    TapCard(6);  // the first free place is that of hero 1
    EXPECT_EQ(editor->LineUp().Get(6), 2);
    TapCard(7);
    EXPECT_FALSE(editor->LineUp().Has(7)) << "a sixth one";
    framework::EventPetID chosen;
    chosen.petID = 1;
    // The editor learns of the pet by this message and not by a call. What it made of it is read
    // back below and compared with what is saved.
    framework::UINotificationCenter::Instance().PostNotification(
        framework::NotificationMsg::RefreshPetSelect, nullptr, chosen);
    const auto pet = editor->PetID();
    const auto edited = editor->LineUp();
    EXPECT_NE(Saved(), edited);
    Click("BtnMain");
    Settle();
    EXPECT_FALSE(IsOpen<Editor>());
    EXPECT_EQ(Saved(), edited);
    EXPECT_EQ(player().pets->PetFormation().Get(1), pet);
    ExpectTheSameAfterALogin();
}

TEST_F(LineUpTest, AnotherTeamFightsOnlyOnceTheServerAgrees) {
    auto editor = Open();
    Click("BtnNext");
    engine.RunFor(0.05);
    EXPECT_EQ(editor->LineUp(), (Formation{{0, 5}}));
    // The server loses its heroes while the player's side keeps them, so a team with hero 6 can be
    // put together here and is refused there.
    there().heroes.clear_herolist();
    TapCard(6);
    Click("BtnMain");
    Settle();
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>()) << "the server knows no such hero";
    EXPECT_EQ(player().CurrentFormationIndex(), 1);
    Click("BtnConfirm");
    Settle();
    // The second tap takes him off again. The leader alone is sent, and the server, which still
    // has no heroes, agrees.
    TapCard(6);
    Click("BtnMain");
    Settle();
    EXPECT_EQ(player().CurrentFormationIndex(), 2);
    EXPECT_EQ(player().PlayerInfo->idleformation(), 2);
}

// A server may tell any number.
TEST_F(LineUpTest, ATeamThatDoesntExistIsTakenForTheNearestOne) {
    // 99 is past the last team and gives tab 4; -7 lies before the first and gives tab 0.
    for (auto [told, tab] : {std::pair(99, 4), {-7, 0}}) {
        player().SetCurrentFormationIndex(told);
        EXPECT_EQ(Open()->Need<TabBar>("Teams")->Chosen(), tab);
    }
}

TEST_F(LineUpTest, ClosingAsksWhetherToKeepAnEdit) {
    const std::pair<Editor::TFormationUIType, int32_t> teams[] = {
        {Editor::EFormationUIType_Normal, 1},
        {Editor::EFormationUIType_PVP, framework::XConsts::KPVPFormationIndex},
        {Editor::EFormationUIType_Ladder, framework::XConsts::KLadderFormationIndex}};
    // BtnCancel has its turn first, because keeping the edit changes the saved team for good. Each
    // kind has its team under its own index, so one doesn't disturb the next.
    for (auto [type, index] : teams)
        for (bool keeps : {false, true}) {
            auto editor = Open(type);
            const auto before = Saved(index);
            const auto somebody = editor->Fighters().front()->DyncID();
            // He fights, so a tap on his card takes him off. After BtnConfirm he is missing from
            // the saved team, after BtnCancel he is still in it.
            TapCard(somebody);
            Click("BtnClose");
            Settle();
            Click(keeps ? "BtnConfirm" : "BtnCancel");
            Settle();
            EXPECT_FALSE(IsOpen<Editor>());
            EXPECT_EQ(Saved(index).Has(somebody), !keeps) << index;
        }
}

// ---------------------------------------------------------------- the player's heroes

TEST_F(LineUpTest, RoomForHeroesIsBoughtUntilThereIsNoMore) {
    Show<TeamUI>();
    Click("TabHeroes");
    const int32_t most = config::LuaFunc::instance().KBuyHeroBagMaxTimes;
    // Plenty, so that the price doesn't end the buying before the limit does.
    there().info.set_vrmb(1000000);
    for (int i = 0; i < most; ++i) {
        Click("BagNum/BtnMore");
        Settle();
        Click("BtnConfirm");
        Settle();
    }
    EXPECT_EQ(player().PlayerInfo->boughtbagtimes(), most);
    // One tap more than can be bought: it must neither ask the server nor open the question.
    heard.clear();
    Click("BagNum/BtnMore");
    Settle();
    EXPECT_TRUE(heard.empty());
    EXPECT_FALSE(IsOpen<framework::DialogPromptUI>());
}

TEST_F(LineUpTest, WhoeverHasGrownStandsAheadOfThoseWhoWait) {
    player().GetHeroByID(12)->SetLevel(99);
    auto& cards = *Show<TeamUI>()->Need<HeroPicker>("PanelHeroes");
    Click("TabHeroes");
    // Index 5 is the sixth card: 0 to 4 belong to those who fight, and even level 99 doesn't carry
    // him past them.
    EXPECT_EQ(cards.Shown()[5]->DyncID(), 12) << "behind the five who fight";
}

// ---------------------------------------------------------------- looks

TEST_F(LineUpTest, EveryPageFitsInAllLanguages) {
    Show<AuraListUI>()->SetData(player().GetCurrentActiveAura(), true);
    Look("auras");
    Click("TabCampSkill");
    Look("camp-skills");
    Click("BtnClose");
    Show<AuraEnemyListUI>()->SetData({});
    Look("auras-enemy");
    Click("BtnClose");
    Show<CampRestrainUI>()->SetData(3030021, false);
    Look("camp-restrain");
    // The same form gets other data without a close in between, so one tap on BtnClose ends it.
    Show<CampRestrainUI>()->SetData(3030021, true);
    Look("camp-class");
    Click("BtnClose");
    Show<CampAdvantageUI>();
    Look("camps");
    Click("BtnClose");
    Show<TeamUI>();
    Look("team");
    Click("TabHeroes");
    Look("heroes");
    Open();
    Look("editor");
    Open(Editor::EFormationUIType_PVP);
    Look("editor-pvp");
}
