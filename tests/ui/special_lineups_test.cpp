// The teams of the fights beside the campaign.
#include <gmock/gmock.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/mythical_copy.pb.h"
#include "engine/ui/Text.h"
#include "player/parts/Formations.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pets.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "server/answers/Dragon.h"
#include "server/answers/Trail.h"
#include "tests/ui/support/LineUpTest.h"
#include "ui/formation/ChangeFormationUI_Dragon.h"
#include "ui/formation/ChangeFormationUI_Trail.h"
#include "ui/formation/HeroAssistInBattleForDragon.h"

using namespace engine;
using namespace ui;
using player::Formation;

TEST_F(LineUpTest, EachFightHasItsOwnTeamAndPet) {
    const auto petOf = [this](Editor::TFormationUIType type) { return Open(type)->PetID(); };
    auto& pets = *player().pets;
    // Teams 1 to 8 have no pet, which is 0, except team 7 with pet 1. Only the ladder's editor is
    // expected to find it.
    for (int index = 1; index < 9; ++index) pets.Join(index, index == 7 ? 1 : 0);
    // None of the editors below may come up with 999.
    pets.Join(0, 999);  // is gone
    EXPECT_EQ(petOf(Editor::EFormationUIType_Normal), 0);
    EXPECT_EQ(petOf(Editor::EFormationUIType_Ladder), 1);
    EXPECT_EQ(petOf(Editor::EFormationUIType_Mythical), 0);
    EXPECT_EQ(petOf(Editor::EFormationUIType_PVP), 0);
}

TEST_F(LineUpTest, AMythicalCopyBeginsWithTheUsualTeamWithoutThoseItKeepsOut) {
    // Takes the first copy that keeps a camp out. The table must have one, as the result is used
    // without a check, and every record looked at needs at least one entry in forbidden_camp.
    const auto copies = config::CfgMgr::GetTable<Config::mythical_copy>();
    const auto barred = std::ranges::find_if(
        copies->records(), [](auto& copy) { return copy.forbidden_camp(0) != 0; });
    auto& formations = *player().formations;
    // Team 6 belongs to the mythical copies. It gets a single entry for id 0, who is no hero, so
    // the editor has to fall back on the usual team. That one entry also shows at the end whether
    // anything was saved.
    formations.SetFormation(6, {{0, 5}});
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
        const auto hero = player().HeroesList().Get(id);
        // A hero is out if either his camp or his class is barred. His place must then read as 0,
        // while the others keep the place they have in the saved team.
        const bool isOut =
            hero && (std::ranges::count(barred->forbidden_camp(), hero->Camp()) ||
                     std::ranges::count(barred->forbidden_classes(), hero->Classes()));
        EXPECT_EQ(team.Get(id), isOut ? 0 : place) << id;
    }
    EXPECT_EQ(formations.GetFormation(6)->Size(), 1u) << "nothing is saved by looking";
}

TEST_F(LineUpTest, AFightHasTheCampSkillOfItsOwnTeam) {
    // The skill of the usual team, so that the 205 below can only come from the team of the fight.
    EXPECT_EQ(player().roleUnit->GodSkill(), 200);
    battle::FightStart start;
    start.mode = Msg::EBattleType_Challenge;
    start.stage = 1;
    auto team = std::make_shared<Msg::FormationInfo>();
    // Takes the first three dark heroes. EntryFor adds the entry before the size is read for its
    // value, so they get the places 2, 3 and 4, not 1 to 3.
    for (auto& [id, hero] : player().HeroesList())
        if (hero->Camp() == Msg::ECampType_Dark && team->formation_size() < 3)
            proto::EntryFor(team->mutable_formation(), id)->set_value(team->formation_size() + 1);
    start.formation = team;
    fight.director.StartFight(start);
    EXPECT_EQ(player().roleUnit->GodSkill(), 205);
    EXPECT_EQ(player().GetCurrentActiveAura().size(), 1u);
}

TEST_F(LineUpTest, HelpersStrengthenTheHuntWithoutFighting) {
    // The hunt has to be known before its editor opens, and HuntingInfo is read without a check
    // further down.
    player().huntingBoss->RequestHuntingInfo();
    Settle();
    auto editor = Show<ChangeFormationUI_Dragon>();
    Look("editor-dragon-empty");
    // Kept as text, since the test only asks whether the helpers change it.
    const auto power = editor->Need<Text>("Power/Text")->GetText();
    Click("Helper1");
    Settle();
    auto helpers = Forms().Get<HeroAssistInBattleForDragon>()->Need<HeroPicker>("ObjectBg");
    // Eight are tapped although only three can help. The checks at the end want exactly three, and
    // none of them in the fighting team.
    for (int64_t id : {1, 6, 7, 8, 9, 10, 11, 12}) helpers->tapped.Post(player().GetHeroByID(id));
    engine.RunFor(0.05);
    Look("dragon-helpers");
    Click("HeroAssistInBattleForDragon/ObjectBg/BtnConfirm");
    Settle();
    Look("editor-dragon");
    EXPECT_NE(editor->Need<Text>("Power/Text")->GetText(), power);
    // Forgets the requests made so far, so that the one found below comes from BtnMain.
    heard.clear();
    Click("BtnMain");
    Settle();
    EXPECT_THAT(heard, testing::Contains("StartHuntingBossBattleR"));
    const auto& hunt = *player().huntingBoss->HuntingInfo;
    EXPECT_EQ(hunt.heroeslocationadd_size(), 3);
    // EntryOf gives nothing for an id that is absent, so each helper must be missing among those
    // who fight.
    for (auto& helper : hunt.heroeslocationadd())
        EXPECT_FALSE(proto::EntryOf(hunt.heroeslocation(), helper.key())) << helper.key();
}

TEST_F(LineUpTest, TheFallenStayOutOfTheTrial) {
    // A reference into the server's own state: what is written here is what the server knows when
    // the fight starts. The same run is then handed to the player, so both sides agree.
    auto& run = *server::trail(there()).mutable_ti();
    // Hero 1 has fallen with no health left, hero 2 still has 500. Each stood at the place with
    // his own number.
    for (auto [id, health] : {std::pair(1, 0), {2, 500}}) {
        auto& hero = *proto::EntryFor(run.mutable_selfheroes(), id)->mutable_value();
        hero.set_heroid(id);
        hero.set_curhp(health);
        hero.set_location(id);
    }
    player().trail->SetTrailInfo(run);
    auto editor = Show<ChangeFormationUI_Trail>();
    // Hero 2 keeps place 2, and the place of the fallen one is left free.
    EXPECT_EQ(editor->LineUp(), (Formation{{2, 2}}));
    auto cards = editor->Need<HeroPicker>("ObjectBg");
    // Nine are tapped for the five places left beside hero 2. The fallen one comes first, so he
    // would surely get in if his health were not looked at.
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
