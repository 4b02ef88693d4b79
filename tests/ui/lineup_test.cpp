// Who fights where: the editor, the page of the player's heroes, and what their camps give them.
#include <gmock/gmock.h>

#include <set>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/mythical_copy.pb.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/DialogPromptUI.h"
#include "framework/UINotificationCenter.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "server/answers/Dragon.h"
#include "server/answers/Trail.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/AuraListUI.h"
#include "ui/formation/CampAdvantageUI.h"
#include "ui/formation/CampRestrainUI.h"
#include "ui/formation/ChangeFormationUI_Dragon.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/formation/ChangeFormationUI_Trail.h"
#include "ui/formation/HeroAssistInBattleForDragon.h"
#include "ui/formation/TeamUI.h"

using namespace engine;
using namespace ui;
using Editor = ChangeFormationUI_New;
using player::Formation;
using testing::UnorderedElementsAre;

namespace {

// His first team: the leader on 5, heroes 1 to 5 on 2, 1, 7, 8 and 9. Hero 6 and more wait.
struct LineUpTest : GameTest {
    LineUpTest() : GameTest("collector") { fight->fs = player::FightState::CampaignFightingMobs; }

    Ref<Editor> Open(Editor::TFormationUIType type = Editor::EFormationUIType_Normal) {
        auto editor = Forms().Show<Editor>();
        editor->SetType(type);
        Settle();
        return editor;
    }
    Formation Saved(int32_t index = 1) { return *player().formations->GetFormation(index); }
    // The card of a hero, wherever he stands in the list.
    void TapCard(int64_t id) {
        auto cards = Forms().Get<Editor>()->Need<HeroPicker>("ObjectBg");
        cards->tapped.Post(player().GetHeroByID(id));
        engine.RunFor(0.05);
    }
    void ChoosePet(int32_t id) {
        framework::EventPetID chosen;
        chosen.petID = id;
        framework::UINotificationCenter::Instance().PostNotification(
            framework::NotificationMsg::RefreshPetSelect, nullptr, chosen);
    }
};

int32_t PlaceOf(const Formation& formation, int64_t id) {
    return formation.Get(id);
}

}  // namespace

// ---------------------------------------------------------------- the board

TEST_F(LineUpTest, WhoeverIsDraggedAnywhereStandsExactlyOnce) {
    struct Case {
        const char *from, *to;
        int32_t role, first;  // where the leader and hero 1 stand then
    };
    for (auto [from, to, role, first] :
         {Case{"Grid2", "Grid3", 5, 3}, Case{"Grid2", "Grid5", 2, 5}, Case{"Grid5", "Grid4", 4, 2},
          Case{"Grid5", "Grid2", 2, 5}, Case{"Grid2", "Grid2", 5, 2},
          Case{"Grid2", "BtnMain", 5, 2}, Case{"Grid3", "Grid2", 5, 2}}) {
        SCOPED_TRACE(std::string(from) + " to " + to);
        auto editor = Open();
        Finger finger;
        finger.Press(Finger::MiddleOf(from));
        finger.Move(Finger::MiddleOf("Grid6"));
        finger.Move(Finger::MiddleOf(to));
        finger.Release();
        engine.RunFor(0.05);
        std::set<int32_t> places;
        for (auto [id, place] : editor->LineUp()) places.insert(place);
        EXPECT_EQ(places.size(), 6u);
        EXPECT_EQ(PlaceOf(editor->LineUp(), 0), role);
        EXPECT_EQ(PlaceOf(editor->LineUp(), 1), first);
        Click("BtnClose");  // a change of places asks nothing
        Settle();
        EXPECT_FALSE(IsOpen<Editor>());
        EXPECT_EQ(PlaceOf(Saved(), 1), 2);
    }
}

TEST_F(LineUpTest, AFormThatClosesUnderADragLosesNobody) {
    Open();
    Finger finger;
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

TEST_F(LineUpTest, TheGuideHearsWhoIsTappedAndWhoIsDragged) {
    struct Guide : Tracked {
        int steps = 0;
        void Hear(const framework::Event&) { ++steps; }
    } guide;
    Open();
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::RefreshGuide, &guide, &Guide::Hear);
    TapCard(1);  // away, and back
    TapCard(1);
    EXPECT_EQ(guide.steps, 2);
    Finger finger;
    finger.Press(Finger::MiddleOf("Grid2"));
    finger.Move(Finger::MiddleOf("Grid3"));
    finger.Release();
    EXPECT_EQ(guide.steps, 3);
}

// ---------------------------------------------------------------- saving

TEST_F(LineUpTest, ASavedTeamIsTheOneThatFights) {
    auto editor = Open();
    Click("Grid2");
    Click("Grid5");  // the leader stays
    EXPECT_TRUE(Sees("Tip"));
    EXPECT_FALSE(editor->LineUp().Has(1));
    TapCard(6);  // the first free place is that of hero 1
    EXPECT_EQ(PlaceOf(editor->LineUp(), 6), 2);
    TapCard(7);
    EXPECT_FALSE(editor->LineUp().Has(7)) << "a sixth one";
    ChoosePet(1);
    const auto pet = editor->PetID();
    const auto edited = editor->LineUp();
    EXPECT_NE(Saved(), edited);
    Click("BtnMain");
    Settle();
    EXPECT_FALSE(IsOpen<Editor>());
    EXPECT_EQ(Saved(), edited);
    EXPECT_EQ(player().formations->PetFormation.Get(1), pet);
    ExpectTheSameAfterALogin();
}

TEST_F(LineUpTest, AnotherTeamFightsOnlyOnceTheServerAgrees) {
    auto editor = Open();
    Click("BtnNext");
    engine.RunFor(0.05);
    EXPECT_EQ(editor->LineUp(), (Formation{{0, 5}}));
    there().heroes.clear_herolist();
    TapCard(6);
    Click("BtnMain");
    Settle();
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>()) << "the server knows no such hero";
    EXPECT_EQ(player().CurrentFormationIndex(), 1);
    Click("BtnConfirm");
    Settle();
    TapCard(6);
    Click("BtnMain");
    Settle();
    EXPECT_EQ(player().CurrentFormationIndex(), 2);
    EXPECT_EQ(player().PlayerInfo->idleformation(), 2);
}

TEST_F(LineUpTest, ClosingAsksWhetherToKeepAnEdit) {
    for (bool keeps : {false, true}) {
        Open();
        Click("Grid2");
        Click("BtnClose");
        Settle();
        Click(keeps ? "BtnConfirm" : "BtnCancel");
        Settle();
        EXPECT_FALSE(IsOpen<Editor>());
        EXPECT_EQ(Saved().Has(1), !keeps);
    }
}

// ---------------------------------------------------------------- other fights

TEST_F(LineUpTest, EachFightHasItsOwnTeamAndPet) {
    const auto petOf = [this](Editor::TFormationUIType type) { return Open(type)->PetID(); };
    auto& formations = *player().formations;
    formations.PetFormation.Clear();
    formations.PetFormation.Set(7, 1);
    formations.PetFormation.Set(0, 999);  // is gone
    EXPECT_EQ(petOf(Editor::EFormationUIType_Normal), 0);
    EXPECT_EQ(petOf(Editor::EFormationUIType_Ladder), 1);
    EXPECT_EQ(petOf(Editor::EFormationUIType_Mythical), 0);
    EXPECT_EQ(petOf(Editor::EFormationUIType_PVP), 0);
}

TEST_F(LineUpTest, AMythicalCopyBeginsWithTheUsualTeamWithoutThoseItKeepsOut) {
    const auto copies = config::CfgMgr::GetTable<Config::mythical_copy>();
    const auto barred = std::ranges::find_if(
        copies->records(), [](auto& copy) { return copy.forbidden_camp(0) != 0; });
    auto& formations = *player().formations;
    formations.FormationList.Set(6, {{0, 5}});
    Msg::FormationInfo chosen;
    auto editor = Forms().Show<Editor>();
    editor->SetType(Editor::EFormationUIType_Mythical,
                    {editor.Get(), [&](const Msg::FormationInfo& team, int32_t) { chosen = team; }},
                    barred->id());
    Settle();
    Look("editor-mythical");
    Click("BtnBattle");
    EXPECT_EQ(chosen.index(), 6);
    const auto team = proto::ToMap(chosen.formation());
    for (auto [id, place] : Saved()) {
        const auto hero = player().HeroesList.Get(id);
        const bool isOut =
            hero && (std::ranges::count(barred->forbidden_camp(), hero->Camp()) ||
                     std::ranges::count(barred->forbidden_classes(), hero->Classes()));
        EXPECT_EQ(team.Get(id), isOut ? 0 : place) << id;
    }
    EXPECT_EQ(formations.GetFormation(6)->Size(), 1u) << "nothing is saved by looking";
}

TEST_F(LineUpTest, AFightHasTheCampSkillOfItsOwnTeam) {
    EXPECT_EQ(player().roleUnit->GodSkill(), 200);
    battle::FightStart start;
    start.mode = Msg::EBattleType_Challenge;
    start.stage = 1;
    auto team = std::make_shared<Msg::FormationInfo>();
    for (auto& [id, hero] : player().HeroesList)
        if (hero->Camp() == Msg::ECampType_Dark && team->formation_size() < 3)
            proto::EntryFor(team->mutable_formation(), id)->set_value(team->formation_size() + 1);
    start.formation = team;
    fight.director.StartFight(start);
    EXPECT_EQ(player().roleUnit->GodSkill(), 205);
    EXPECT_EQ(player().GetCurrentActiveAura().size(), 1u);
}

TEST_F(LineUpTest, HelpersStrengthenTheHuntWithoutFighting) {
    player().huntingBoss->RequestHuntingInfo();
    Settle();
    auto editor = Show<ChangeFormationUI_Dragon>();
    Look("editor-dragon-empty");
    const auto power = editor->Need<Text>("Power/Text")->GetText();
    Click("Helper1");
    Settle();
    auto helpers = Forms().Get<HeroAssistInBattleForDragon>()->Need<HeroPicker>("ObjectBg");
    for (int64_t id : {1, 6, 7, 8, 9, 10, 11, 12}) helpers->tapped.Post(player().GetHeroByID(id));
    engine.RunFor(0.05);
    Look("dragon-helpers");
    Click("HeroAssistInBattleForDragon/ObjectBg/BtnConfirm");
    Settle();
    Look("editor-dragon");
    EXPECT_NE(editor->Need<Text>("Power/Text")->GetText(), power);
    heard.clear();
    Click("BtnMain");
    Settle();
    EXPECT_THAT(heard, testing::Contains("StartHuntingBossBattleR"));
    const auto& hunt = *player().huntingBoss->HuntingInfo;
    EXPECT_EQ(hunt.heroeslocationadd_size(), 3);
    for (auto& helper : hunt.heroeslocationadd())
        EXPECT_FALSE(proto::EntryOf(hunt.heroeslocation(), helper.key())) << helper.key();
}

TEST_F(LineUpTest, TheFallenStayOutOfTheTrial) {
    auto& run = *server::trail(there()).mutable_ti();
    for (auto [id, health] : {std::pair(1, 0), {2, 500}}) {
        auto& hero = *proto::EntryFor(run.mutable_selfheroes(), id)->mutable_value();
        hero.set_heroid(id);
        hero.set_curhp(health);
        hero.set_location(id);
    }
    player().trail->SetTrailInfo(run);
    auto editor = Show<ChangeFormationUI_Trail>();
    EXPECT_EQ(editor->LineUp(), (Formation{{2, 2}}));
    auto cards = editor->Need<HeroPicker>("ObjectBg");
    for (int64_t id : {1, 3, 4, 5, 6, 7, 8, 9, 10}) cards->tapped.Post(player().GetHeroByID(id));
    engine.RunFor(0.05);
    EXPECT_EQ(editor->LineUp().Size(), 6u);
    EXPECT_FALSE(editor->LineUp().Has(1));
    Look("editor-trial");
    heard.clear();
    Click("BtnMain");
    Settle();
    EXPECT_THAT(heard, testing::Contains("StartTrailBattleR"));
    EXPECT_EQ(player().trail->TrailSelfFormation.Size(), 6u);
}

// ---------------------------------------------------------------- the player's heroes

TEST_F(LineUpTest, RoomForHeroesIsBoughtUntilThereIsNoMore) {
    Show<TeamUI>();
    Click("TabHeroes");
    const int32_t most = config::LuaFunc::instance().KBuyHeroBagMaxTimes;
    there().info.set_vrmb(1000000);
    for (int i = 0; i < most; ++i) {
        Click("BagNum/BtnMore");
        Settle();
        Click("BtnConfirm");
        Settle();
    }
    EXPECT_EQ(player().PlayerInfo->boughtbagtimes(), most);
    heard.clear();
    Click("BagNum/BtnMore");
    Settle();
    EXPECT_TRUE(heard.empty());
    EXPECT_FALSE(IsOpen<framework::DialogPromptUI>());
}

TEST_F(LineUpTest, WhoeverHasGrownStandsAheadOfThoseWhoWait) {
    player::Change(player().GetHeroByID(12)->HeroInfo()).set_level(99);
    Show<TeamUI>();
    Click("TabHeroes");
    EXPECT_EQ(player().heroes->SortedHeroList()[5]->DyncID(), 12) << "behind the five who fight";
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
